using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A battle of the season's festival, for its tokens.</summary>
public sealed class EventRules : ModeRules
{
    public override bool AllowsEmergencyBlessings => true;

    public override bool HasTokens => true;

    /// <summary>The worlds with nothing but their boss are open all day, and so is the rest while it asks for no ticket.</summary>
    public override bool SpendsTry =>
        IsByAd || RunData.m_GameplayType != PlayType.BossSlayer && SeasonEventUtils.GetSeasonEventBattleTicketPrice() > 0;

    public override int Stamina =>
        IsByAd ? 0 : RunData.IsDefense ? SeasonEventBattles.StaminaOf(RunData.m_EventDifficult) : Tuning.CF_EVENT_STAMINA;

    static bool IsByAd => RunData.m_DailyRunType == DailyEventRunType.Ad;

    public override float HeroAttackBonus => RunData.m_EventAttackBonus;

    public override string? EnemyTheme =>
        RunData.m_SeasonEventAvailable ? RunData.m_SeasonEventDataConfig?.GetEnemySkinName() : null;

    public override RoundScale BossScale => RoundScale.Enduring(Tuning.CF_EVENT_BOSS_ENDURANCE);

    public override EventDifficult Difficulty => RunData.IsDefense ? RunData.m_EventDifficult : base.Difficulty;

    public override string Title(int world) => Texts.Of("GameFeatures/SeasonEvent");

    public override MapFile? LoadMap() =>
        GameUtils.LoadMapEventSpin(RunData.m_EventName, RunData.m_CurWorld, RunData.m_GameplayType);

    public override void PlayMusic() => SoundConfig.getInstance().PlayMusicEvent();

    public override DefensePlan? DefensePlan(RoomModel room) =>
        RunData.m_SeasonEventDataConfig?.battle_defend_config is { } season && season.Of(RunData.m_EventDifficult) is { } plan
            ? new(plan.hp_scale, (DefenseFormationType)season.defense_formation, season.defense_hp_loss_idle > 0, plan.defend_config)
            : null;

    /// <summary>Whoever has held his targets is paid for the best goal that they have kept.</summary>
    public override OfferData RewardOf(InGameBase battle, bool isWin, int world)
    {
        var reward = base.RewardOf(battle, isWin, world);
        int tokens = isWin && RunData.IsDefense ? battle.DefenseTokens : 0;
        reward.season_event_token += SeasonEventUtils.IsBoughtX2SeasonEventToken() ? 2 * tokens : tokens;
        return reward;
    }

    /// <summary>Targets that were saved below their first goal pay nothing.</summary>
    public override string HintTerm(bool isWin) =>
        isWin && RunData.IsDefense && InGameManager.Battle is { DefenseTokens: 0 } ? "Ingame/no_tokens" : base.HintTerm(isWin);

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishEvent(isWin, battle.m_CurMission, reward, isWin && battle.HasReachedAllDefenseGoals());

    public override void GiveBack() => SeasonEventBattles.GiveBack();

    /// <summary>To the festival's battles.</summary>
    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_STORY_MODE, HomeTarget.Festival);
}
