/*
 * Combines the day's one advantage for the hero with its one handicap, both read from RunData.
 * ScaleHero applies the advantage, while HasHandicap is the single test behind the enemy
 * properties and DeathEffect. A run costs stamina and a try, and Report sends the mission and the
 * round reached along with the reward.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>The challenge of the day: one advantage, and one handicap.</summary>
public sealed class DailyChallengeRules : ModeRules
{
    public override RoundScale BossScale => RoundScale.Enduring(Tuning.CF_DAILY_CHALLENGE_BOSS_ENDURANCE);

    public override bool AllowsEmergencyBlessings => true;

    public override bool SpendsTry => true;

    public override int Stamina => APIHelper.DailyChallengeStamina;

    public override int ChestsAtEnd => DailyChallengeUtils.CountNewChests(RunData.m_CurRound);

    public override bool TemptsNearEnd => true;

    /// <summary>
    /// The three properties lean on each other, so harder handicaps include the milder ones:
    /// Challenge3 gives dual bosses, stronger and faster enemies, Challenge2 the last two, and
    /// Challenge1 only speed. ExplosiveDeath sets none of them.
    /// </summary>
    public override bool HasFasterEnemies => HasHandicap(DailyChallengeDisadvantage.Challenge1) || HasStrongerEnemies;

    public override bool HasStrongerEnemies => HasHandicap(DailyChallengeDisadvantage.Challenge2) || HasDualBosses;

    public override bool HasDualBosses => HasHandicap(DailyChallengeDisadvantage.Challenge3);

    public override string Title(int world) => Texts.Of("GameFeatures/DailyChallenge");

    public override MapFile? LoadMap() => GameUtils.LoadMapDailyChallenge(RunData.m_CurWorld);

    public override void Brief(InGameBase battle, Action start) =>
        Later.Call(BriefingDelay, () => PopupDailyChallengeRule.getInstance().ShowPopup(start), battle.Object);

    /// <summary>
    /// Works on the model in place, so it must run once per hero. DoubleHP leaves damage alone, and
    /// ATKUp adds a share to it: a tuning of 0.2 would multiply damage by 1.2.
    /// </summary>
    public override void ScaleHero(HeroModel hero)
    {
        var advantage = RunData.m_DailyChallengeAdvantage;
        if (advantage == DailyChallengeAdvantage.DoubleHP) hero.m_HP *= 2;
        if (advantage == DailyChallengeAdvantage.ATKUp) hero.m_Dmg *= 1 + Tuning.CF_DAILY_CHALLENGE_HERO_ATK_UP;
    }

    /// <summary>
    /// Compares for the exact handicap. Challenge1 is therefore not reported under Challenge3,
    /// though its effect is in force; ask HasFasterEnemies for that.
    /// </summary>
    public override bool HasHandicap(DailyChallengeDisadvantage handicap) => RunData.m_DailyChallengeDisadvantage == handicap;

    /// <summary>
    /// The same fire effect for every kind of enemy, or null on days without that handicap.
    /// </summary>
    public override DamEffectModel? DeathEffect(ZombieModel kind) => HasHandicap(DailyChallengeDisadvantage.ExplosiveDeath)
        ? new() { m_Type = DamEffect.Fire, m_EffectValue = Tuning.CF_DAILY_CHALLENGE_ENEMY_EXPLODE }
        : null;

    /// <summary>
    /// The deed and the offer trigger count each recorded run, lost ones too.
    /// </summary>
    public override void RecordRun(bool isWin)
    {
        Deeds.Record(Deed.PlayDailyChallenge);
        LimitedOfferUtils.RecordTrigger(DBHelper.GetGameData(), LimitedOfferUtils.TriggerType.PlayDailyChallenge, 1);
    }

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishDailyChallenge(isWin, battle.m_CurMission, battle.m_MissionController.currentRound, reward);

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_STORY_MODE, HomeTarget.DailyChallenge);
}
