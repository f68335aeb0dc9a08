using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>The numbered tips among the texts; one more there is one more here.</summary>
public static class LoadingTips
{
    public static List<string> All() =>
        [.. Enumerable.InfiniteSequence(1, 1).Select(Term).TakeWhile(term => LanguageUtils.FindTerm(term) is not null)];

    /// <summary>One of them, drawn by chance.</summary>
    public static string Any() => Dice.Pick(All());

    static string Term(int number) => $"Default/loading_tip_{number}";
}
