using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The arena's day, its leagues, and how long its season still lasts.</summary>
public static class ArenaUtils
{
    /// <summary>The day on which a place was last paid.</summary>
    public const string arena_daily_reward_claim = nameof(arena_daily_reward_claim);

    /// <summary>Which ranking the server is asked for.</summary>
    public const string CurrentRanking = "current";

    const int LongAgo = 5;

    public static string SeasonEnded => Texts.Of("BattlePass/season_ended");

    public static DateTime GetArenaDailyClaimDay() => DBHelper.GetDayStamp(arena_daily_reward_claim, LongAgo);

    public static void SetArenaDailyClaimDay() => DBHelper.StampToday(arena_daily_reward_claim);

    public static bool CheckNewArenaDailyReward() => GetArenaDailyClaimDay().Date != MyTimeManager.Now.Date;

    /// <summary>Whether the ranking has a prize for the player, who takes it by looking in.</summary>
    public static bool IsPrizeDue() => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena)
        && MyTimeManager.Now < DBHelper.State.arena_place_pays_until
        && (CheckNewArenaDailyReward() || MyTimeManager.Now >= DBHelper.State.arena_place_season_end);

    /// <summary>At the day's first visit, renews the tickets and all that is counted by day, and has new rivals come.</summary>
    public static void CheckNewDay()
    {
        var state = DBHelper.State;
        var last = DBHelper.Begun(state.arena_last_access, time => state.arena_last_access = time);
        if (MyTimeManager.Now.Date <= last.Date) return;

        state.arena_last_access = MyTimeManager.Now;
        state.arena_rivals_due = true;
        state.ResetDailyArena();
        DBHelper.SaveGameData();
    }

    /// <summary>Below 0 is none either.</summary>
    public static int ShopBuysLeft(DBArenaShopItem item) =>
        item.max_buy - Math.Max(0, DBHelper.State.list_arena_shop_purchase.GetValueOrDefault(item.item_id));

    public static string RankName(string nameCode) =>
        LanguageUtils.GetLocalizeString($"arena_rank_name_{nameCode}", nameCode, LanguageCategory.Arena);

    /// <summary>Whether one league is lower than another; not if either is unknown.</summary>
    public static bool IsBelow(string league, string other)
    {
        List<string> leagues = [.. DBHelper.GetList<DBArenaRanking>().Select(row => row.name_code)];
        return leagues.IndexOf(league) is >= 0 and var place && place < leagues.IndexOf(other);
    }

    public static string CupPath(string nameCode) => $"Images/Arena/ranking_cup_{nameCode}";

    /// <summary>For a <c>TimeLeft</c>: whole days, and on the last one the time.</summary>
    public static string SeasonLeft(int seconds) => TimeSpan.FromSeconds(seconds).Days switch
    {
        0 when seconds <= 0 => SeasonEnded,
        0 => $"{Texts.Of("Common/time_remain")}: {MyUtils.FormatTimeSecondsSimple(seconds)}",
        int days => Texts.Of("Common/time_left_day_clone", ("x", days)),
    };

    /// <summary>The power that another player's game has told; what is no number is none.</summary>
    public static string PowerText(float power) => GameUtils.GetPowerOfOutsider(power).ToStringScientific();

    /// <summary>0 for who is not ranked.</summary>
    public static int PlaceOf(ArenaPlayerRankingData? player) => int.TryParse(player?.ranking, out int place) ? Math.Max(0, place) : 0;

    public static OfferData RewardsOf(ArenaRewardRow? row) =>
        ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row?.rewards ?? []);

    /// <summary>Keeps what a ranking tells of the player: his points, and the medal of his league once he has won some there.</summary>
    public static void TakeNote(ArenaListRankingData ranking)
    {
        GameConfigManager.ARENA_CURRENT_POINT = ranking.playerRanking.FirstOrDefault()?.total_point ?? 0;
        if (GameConfigManager.ARENA_CURRENT_POINT > 0 && ranking.ranking is [var league, ..]) Medals.Reach(league.name_code);
    }

    /// <summary>Keeps for how long a place of this season brings prizes, so that the doors to the arena know of them.</summary>
    public static void NotePlace(GetArenaSeasonData season, ArenaListRankingData ranking)
    {
        var end = Clock.ToLocal(season.to);
        if (PlaceOf(ranking.playerRanking.FirstOrDefault()) < 1 || DBHelper.State.arena_place_season_end == end) return;

        DBHelper.State.arena_place_season_end = end;
        DBHelper.State.arena_place_pays_until = Clock.ToLocal(season.to + (season.to - season.from));
        DBHelper.SaveGameData();
    }
}
