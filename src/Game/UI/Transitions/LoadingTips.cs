using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>The numbered tips among the texts, in the order in which a player can use them; one more there is one more here.</summary>
public static class LoadingTips
{
    const int ForBeginners = 11;

    public static List<string> All() =>
        [.. Enumerable.InfiniteSequence(1, 1).Select(Term).TakeWhile(term => LanguageUtils.FindTerm(term) is not null)];

    /// <summary>One of those that the player has come far enough for: each level adds one.</summary>
    public static string Any()
    {
        int level = DBHelper.GetGameData()?.level ?? 1;
        return Dice.Pick<string>([.. All().Take(ForBeginners + level)]);
    }

    static string Term(int number) => $"Default/loading_tip_{number}";
}
