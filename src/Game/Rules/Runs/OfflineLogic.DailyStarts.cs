using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;

namespace Gildrun.Rules;

// What starts a run at the gold mine or the boss raid: one of the day's chances, and for some of them rubies. The chance is spent
// together with the beginning of the run, or not at all.
public static partial class OfflineLogic
{
    /// <param name="by">Free, or by an ad that the caller has shown.</param>
    public static BaseResponse StartGoldRush(DailyEventRunType by, Action<DailyEventRunType> begin) => Operation(gameData =>
    {
        bool isByAd = by == DailyEventRunType.Ad;
        ref int left = ref isByAd ? ref gameData.data.gold_mine_play_ad_time : ref gameData.data.gold_mine_play_time;
        if (left < 1) return Refuse<BaseResponse>(ErrorCode.NONE);

        // A free start counts itself, one by an ad does not.
        int starts = GoldMineUtils.GetGoldMineStartCountByType(by) + (isByAd ? 0 : 1);
        left--;
        return Begin(GameMode.GoldRush, by, starts, GoldMineUtils.GetGoldMineMaxStartCount(), begin);
    });

    /// <param name="by">Free or for rubies, whichever is next; or by an ad that the caller has shown.</param>
    public static BaseResponse StartBossRaid(DailyEventRunType by, Action<DailyEventRunType> begin) => Operation(gameData =>
    {
        ref int left = ref by == DailyEventRunType.Ad ? ref gameData.data.boss_raid_ad_play_time : ref gameData.data.boss_raid_play_time;
        bool isFreeTaken = by == DailyEventRunType.Free && !BossRaidUtils.IsNextStartFree();
        if (left < 1 || isFreeTaken) return Refuse<BaseResponse>(ErrorCode.NONE);

        if (by == DailyEventRunType.Ruby)
        {
            int price = BossRaidUtils.GetRubyPrice();
            if (LacksRuby<BaseResponse>(gameData, price) is { } refusal) return refusal;
            DBHelper.DecreaseRuby(gameData, price, "play_boss_raid");
        }
        int starts = BossRaidUtils.GetBossRaidStartCountByType(by);
        left--;
        return Begin(GameMode.BossRaid, by, starts, BossRaidUtils.GetBossRaidMaxStartCount(), begin);
    });

    static BaseResponse Begin(GameMode mode, DailyEventRunType by, int starts, int most, Action<DailyEventRunType> begin)
    {
        DailyEventUtils.LogTrackStartEvent(mode, $"{by}", starts, most, starts);
        begin(by);
        return Done<BaseResponse>();
    }
}
