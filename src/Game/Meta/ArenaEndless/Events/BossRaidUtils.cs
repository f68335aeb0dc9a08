using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The day's starts at the boss raid: the first plain one is free, the others cost rubies.</summary>
public static class BossRaidUtils
{
    public const string boss_raid_time = "boss_raid_time";

    /// <summary>It goes by the player's progress, and does not wait for its announcement.</summary>
    public static bool IsOpen => GameFeaturesUtils.CanUnlockFeature(GameFeature.BossRaid);

    public static int GetDailyBossRaidPlay() => DBHelper.GetConfigInt("boss_raid_daily_play", 3);

    public static int GetDailyBossRaidAdPlay() => DBHelper.GetConfigInt("boss_raid_daily_ad_play", 3);

    public static int GetRubyPrice() => DBHelper.GetConfigInt("boss_raid_ruby_require", 100);

    /// <summary>Whether a plain start is left today, the free one or one for rubies.</summary>
    public static bool CanPlayBossRaid() => IsOpen && DBHelper.State.boss_raid_play_time > 0;

    /// <summary>Whether the next plain start is the day's free one.</summary>
    public static bool IsNextStartFree() => DBHelper.State.boss_raid_play_time == GetDailyBossRaidPlay();

    /// <summary>Renews the day's starts the first time in a day; true when it did.</summary>
    public static bool CheckBossRaidTime() => DBHelper.BeginNewDay(boss_raid_time, state => state.ResetBossRaid());

    public static int GetBossRaidMaxStartCount() => GetDailyBossRaidPlay() + GetDailyBossRaidAdPlay();

    /// <summary>The starts of one kind that were made today.</summary>
    public static int GetBossRaidStartCountByType(DailyEventRunType type)
    {
        int plain = GetDailyBossRaidPlay() - DBHelper.State.boss_raid_play_time;
        int free = plain == 0 ? 0 : 1;
        return type switch
        {
            DailyEventRunType.Free => free,
            DailyEventRunType.Ruby => plain - free,
            _ => GetDailyBossRaidAdPlay() - DBHelper.State.boss_raid_ad_play_time,
        };
    }
}
