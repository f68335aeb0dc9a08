using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The boss raid's card: the day's free run, and then some for rubies or an ad.</summary>
public sealed class BossRaidMode : DailyStartCard
{
    [Child] SceneObject groupButtonPlay = null!;
    [Child] PriceButton btnPlayRuby = null!;
    [Child] Label txtPlayTimeRuby = null!;

    public override DailyEventCategory? Category => DailyEventCategory.BossRaid;

    public override bool IsOffered => BossRaidUtils.IsOpen;

    protected override void OnCreate()
    {
        Offer(btnStart, Price.Free, () => State.boss_raid_play_time, () => Start(DailyEventRunType.Free));
        Offer(btnPlayRuby, Price.Ruby(BossRaidUtils.GetRubyPrice()), () => State.boss_raid_play_time, () => Start(DailyEventRunType.Ruby));
        Offer(btnPlayAd, Price.Ad("boss_raid_ad"), () => State.boss_raid_ad_play_time, () => Start(DailyEventRunType.Ad));
    }

    protected override void CheckNewDay() => BossRaidUtils.CheckBossRaidTime();

    protected override void UpdateButton()
    {
        btnStart.SetActive(BossRaidUtils.IsNextStartFree());
        groupButtonPlay.SetActive(!BossRaidUtils.IsNextStartFree());
        ShowCounts(State.boss_raid_play_time, State.boss_raid_ad_play_time);
        txtPlayTimeRuby.SetTerm("Common/paid_tries", State.boss_raid_play_time);
        txtPlayTimeStart.SetTerm("Common/free_tries", 1);
    }

    static BaseResponse Start(DailyEventRunType by) => OfflineLogic.StartBossRaid(by, SceneHome.instance!.DoStartBossRaid);
}
