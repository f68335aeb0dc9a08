using Gildrun.Core.Texts;

namespace Gildrun.UI.Transitions;

/// <summary>The numbered tips among the texts; one more there is one more here.</summary>
public static class LoadingTips
{
    /// <summary>The term of a tip, drawn by chance.</summary>
    public static string Any()
    {
        int count = 1;
        while (LanguageUtils.FindTerm(Term(count + 1)) is not null) count++;
        return Term(Dice.Range(1, count + 1));
    }

    static string Term(int number) => $"Default/loading_tip_{number}";
}
