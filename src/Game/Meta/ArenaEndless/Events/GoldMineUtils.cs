using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The day's starts at the gold mine.</summary>
public static class GoldMineUtils
{
    public const string gold_mine_time = "gold_mine_time";

    public static int GetDailyGoldMinePlay() => DBHelper.GetConfigInt("gold_mine_daily_play", 2);

    public static int GetDailyGoldMineAdPlay() => DBHelper.GetConfigInt("gold_mine_daily_ad_play", 3);

    /// <summary>Whether the player has come far enough, and a free start is left today.</summary>
    public static bool CanPlayGoldMine() =>
        GameFeaturesUtils.CanUnlockFeature(GameFeature.GoldMine) && DBHelper.State.gold_mine_play_time > 0;

    /// <summary>Renews the day's starts the first time in a day; true when it did.</summary>
    public static bool CheckGoldMineTime() => DBHelper.BeginNewDay(gold_mine_time, state => state.ResetGoldMine());

    public static int GetGoldMineMaxStartCount() => GetDailyGoldMinePlay() + GetDailyGoldMineAdPlay();

    /// <summary>The starts of one kind that were made today.</summary>
    public static int GetGoldMineStartCountByType(DailyEventRunType type) => type switch
    {
        DailyEventRunType.Free => GetDailyGoldMinePlay() - DBHelper.State.gold_mine_play_time,
        DailyEventRunType.Ad => GetDailyGoldMineAdPlay() - DBHelper.State.gold_mine_play_ad_time,
        _ => 0,
    };
}
