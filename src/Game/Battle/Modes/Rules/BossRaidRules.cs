using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>One boss after another.</summary>
public sealed class BossRaidRules : ModeRules
{
    public override bool CountsBosses => true;

    public override bool TemptsAtBoss => true;

    public override string Title(int world) => Texts.Of("Ingame/boss_raid");

    public override float Progress(InGameBase battle) =>
        Share(battle.m_MissionController.currentRound, battle.m_MissionController.RoundCount);

    public override void LogQuit() => LogDailyEventQuit(
        BossRaidUtils.GetBossRaidStartCountByType(RunData.m_DailyRunType), BossRaidUtils.GetBossRaidMaxStartCount());

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_BOSS_RAID_MODE, DailyEventsTab);
}
