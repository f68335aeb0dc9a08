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

    /// <summary>The hero who fights for him, without gear.</summary>
    public static HeroModel? LeadOf(ArenaCompetitorData rival) =>
        GameUtils.GetListPlayerHeroFromString(rival.arena_heros) is [var first, ..] ? DBHelper.GetHeroFromPlayerHero(first) : null;
}
