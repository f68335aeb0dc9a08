using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The day's starts at the boss raid: the first plain one is free, the others cost rubies.</summary>
public static class BossRaidUtils
{
    public static int GetDailyBossRaidPlay() => DBHelper.GetConfigInt("boss_raid_daily_play", 3);

    public static int GetDailyBossRaidAdPlay() => DBHelper.GetConfigInt("boss_raid_daily_ad_play", 3);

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
