using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.UI;

/// <summary>The numbered tips among the texts; one more there is one more here.</summary>
public static class LoadingTips
{
    /// <summary>The tips that speak of a feature; they are left unsaid in a game that lacks it.</summary>
    static readonly Dictionary<int, GameFeature> s_Subjects = new()
    {
        [5] = GameFeature.Patrol,
        [6] = GameFeature.Patrol,
        [7] = GameFeature.FuseEquipment,
        [8] = GameFeature.Talent,
        [9] = GameFeature.UpgradeHero,
        [13] = GameFeature.Pet,
        [14] = GameFeature.Alchemy,
        [15] = GameFeature.DailyMission,
        [18] = GameFeature.Clan,
        [20] = GameFeature.GoldMine,
    };

    /// <summary>The terms of the tips that are true of this game.</summary>
    public static List<string> All() =>
    [
        .. Enumerable.InfiniteSequence(1, 1)
            .TakeWhile(number => LanguageUtils.FindTerm(Term(number)) is not null)
            .Where(number => !s_Subjects.TryGetValue(number, out var subject) || GameFeaturesUtils.IsBuilt(subject))
            .Select(Term),
    ];

    /// <summary>One of them, drawn by chance.</summary>
    public static string Any() => Dice.Pick(All());

    static string Term(int number) => $"Default/loading_tip_{number}";
}
