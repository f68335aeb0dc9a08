using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>What is to be known of a rival before a match, and how often new ones come for an ad.</summary>
public static class ArenaRivalUtils
{
    public const string AdPlace = "refresh_arena_ads";

    public static int MostAds => DBHelper.GetConfigInt("arena_max_ads_refresh", 2);

    public static int AdsLeft => Math.Max(0, MostAds - DBHelper.State.arena_refresh_ads_count);

    /// <summary>Whether the game knows a hero of his.</summary>
    public static bool CanFight(ArenaCompetitorData rival) => LeadOf(rival) is not null;

    /// <summary>Of those still to be beaten, the one whose power is nearest to the player's; null when there is none.</summary>
    public static ArenaCompetitorData? MostEven(List<ArenaCompetitorData> rivals) => rivals
        .Where(rival => rival.is_fought == 0 && CanFight(rival))
        .MinBy(rival => Math.Abs(rival.total_power - DBHelper.CurrentGameData.total_power));

    /// <summary>The hero who fights for him, without gear.</summary>
    public static HeroModel? LeadOf(ArenaCompetitorData rival) =>
        GameUtils.GetListPlayerHeroFromString(rival.arena_heros) is [var first, ..] ? DBHelper.GetHeroFromPlayerHero(first) : null;
}
