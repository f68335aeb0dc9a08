using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A battle of the season's festival, for its tokens.</summary>
public sealed class EventRules : ModeRules
{
    public override bool AllowsEmergencyBlessings => true;

    public override bool HasTokens => true;

    public override float HeroAttackBonus => RunData.m_EventAttackBonus;

    public override string? EnemyTheme =>
        RunData.m_SeasonEventAvailable ? RunData.m_SeasonEventDataConfig?.GetEnemySkinName() : null;

    public override EventDifficult Difficulty => RunData.IsDefense ? RunData.m_EventDifficult : base.Difficulty;

    public override string Title(int world) => Texts.Of("GameFeatures/Event");

    public override MapFile? LoadMap() =>
        GameUtils.LoadMapEventSpin(RunData.m_EventName, RunData.m_CurWorld, RunData.m_GameplayType);

    public override void PlayMusic() => SoundConfig.getInstance().PlayMusicEvent();

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishEvent(isWin, battle.m_CurMission, reward, isWin && battle.HasReachedAllDefenseGoals());

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_STORY_MODE, "event");
}
