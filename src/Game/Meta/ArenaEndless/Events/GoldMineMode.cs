using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The gold mine's card: the day's free runs, and then some for an ad.</summary>
public sealed class GoldMineMode : DailyStartCard
{
    public override DailyEventCategory? Category => DailyEventCategory.GoldRush;

    public override bool IsOffered => GameFeaturesUtils.CanUnlockFeature(GameFeature.GoldMine);

    protected override void OnCreate()
    {
        Offer(btnStart, Price.Free, () => State.gold_mine_play_time, () => Start(DailyEventRunType.Free));
        Offer(btnPlayAd, Price.Ad("gold_mine_ad"), () => State.gold_mine_play_ad_time, () => Start(DailyEventRunType.Ad));
    }

    protected override void CheckNewDay() => GoldMineUtils.CheckGoldMineTime();

    protected override void UpdateButton()
    {
        btnStart.SetActive(GoldMineUtils.CanPlayGoldMine());
        btnPlayAd.SetActive(!GoldMineUtils.CanPlayGoldMine());
        ShowCounts(State.gold_mine_play_time, State.gold_mine_play_ad_time);
    }

    static BaseResponse Start(DailyEventRunType by) => OfflineLogic.StartGoldRush(by, SceneHome.instance!.DoStartGoldRush);
}
