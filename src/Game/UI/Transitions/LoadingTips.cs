using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>The numbered tips among the texts, in the order in which a player needs them; one more there is one more here.</summary>
public static class LoadingTips
{
    const int ForBeginners = 12;

    static string s_Last = "";

    public static List<string> All() =>
        [.. Enumerable.InfiniteSequence(1, 1).Select(Term).TakeWhile(term => LanguageUtils.FindTerm(term) is not null)];

    /// <summary>Those that the player has come far enough for: each level adds one.</summary>
    public static List<string> Known() => [.. All().Take(ForBeginners + (DBHelper.GetGameData()?.level ?? 1))];

    /// <summary>One of them. None comes twice in a row.</summary>
    public static string Any() => s_Last = Dice.Pick(Known().FindAll(tip => tip != s_Last));

    static string Term(int number) => $"Default/loading_tip_{number}";

    [OnReset]
    static void Reset() => s_Last = "";
}
