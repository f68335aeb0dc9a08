/*
 * Rules for a timed daily run in which enemies drop gold and more of it can be offered at the end.
 * It spends a try, allows emergency blessings and may tempt a player who gives up near the end.
 * Report passes on the outcome and the reward.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>The gold mine, where enemies drop gold.</summary>
public sealed class GoldRushRules : ModeRules
{
    public override bool AllowsEmergencyBlessings => true;

    public override bool SpendsTry => true;

    public override bool EnemiesDropGold => true;

    public override bool OffersMoreGold => true;

    public override bool TemptsNearEnd => true;

    public override string Title(int world) => Texts.Of("Ingame/gold_rush");

    public override MapFile? LoadMap() => GameUtils.LoadMapGoldRush(RunData.m_CurWorld);

    public override void RecordRun(bool isWin) => Deeds.Record(Deed.PlayGoldMine);

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishGoldRush(isWin, reward);

    /// <summary>
    /// The starts are counted for the kind of run being played, and logged beside the most that are
    /// allowed.
    /// </summary>
    public override void LogQuit() => LogDailyEventQuit(
        GoldMineUtils.GetGoldMineStartCountByType(RunData.m_DailyRunType), GoldMineUtils.GetGoldMineMaxStartCount());

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_STORY_MODE, nameof(GameFeature.GoldMine));
}
