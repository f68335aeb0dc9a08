/*
 * Rules for a clan stage, and the base on which ClanBossRules builds the dragon fight. RunData
 * holds the stage, the difficulty and the clan, from which the bosses, their endurance and the
 * report are drawn. Nothing is paid on the field: RewardOf is empty, and NoLootTerm tells a winner
 * about the chest. What ClanBossRules does not override, such as the hero's boost, the quit log
 * and the way home, holds for both fights.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A stage of the clan's expedition.</summary>
public class ClanRules : ModeRules
{
    public override bool HasFullPerks => true;

    public override bool HasGems => false;

    public override bool HasGold => false;

    /// <summary>
    /// Matches the empty RewardOf. ClanBossRules turns it on again, because its medals are a reward
    /// of the battle itself.
    /// </summary>
    public override bool HasLootAtStake => false;

    public override bool CountsBosses => true;

    public override bool RoundsClockAtBoss => false;

    public override int PicksAtStart => DBHelper.GetConfigInt("clan_battle_normal_perk", 11);

    /// <summary>The expedition has drawn the bosses and the map of each stage.</summary>
    public override RaidPlan? RaidPlan => ClanStages.At(RunData.m_ClanNormalBattleStage) is { } stage
        ? new(stage.m_CacheNormalBattleList, (MapPartType)stage.m_CacheNormalBattleMap)
        : null;

    /// <summary>
    /// Endurance grows out of both stage and difficulty, so RunData must hold the two before the
    /// bosses are scaled.
    /// </summary>
    public override RoundScale BossScale =>
        RoundScale.Enduring(GameUtils.CalcClanBossEndurance(RunData.m_ClanNormalBattleStage, RunData.m_EventDifficult));

    public override EventDifficult Difficulty => RunData.m_EventDifficult;

    public override string Title(int world) => Texts.Of("Ingame/clan_battle");

    /// <summary>A stage pays by a chest, which its winner opens on the expedition's page, unless he has lost his clan meanwhile.</summary>
    public override string NoLootTerm(bool isWin) =>
        !isWin ? base.NoLootTerm(isWin) : OfflineLogic.IsClanFightLost ? "Clan/fight_in_vain" : "Clan/chest_waits";

    public override MapFile? LoadMap() => GameUtils.LoadMapBossRaid();

    public override float Progress(InGameBase battle) => ShareOfRounds(battle);

    public override void ScaleHero(HeroModel hero) => hero.Boost(RunData.m_ClanBattleStatBuffRatio);

    /// <summary>
    /// A fresh, empty offer on each call, which a caller may fill without touching the run's own
    /// tally.
    /// </summary>
    public override OfferData RewardOf(InGameBase battle, bool isWin, int world) => new();

    /// <summary>
    /// The reward is not passed on; clan and stage are enough to settle a normal battle.
    /// </summary>
    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishBossRaid_ClanBattle(isWin, RunData.m_ClanID, RunData.m_ClanNormalBattleStage);

    public override void LogQuit()
    {
        var state = DBHelper.State;
        // The play type tells the two fights apart, as this method also serves ClanBossRules. A
        // normal stage is logged as free with its play count, while the dragon is logged with the
        // kind of run, the battle's number and the most plays allowed.
        if (RunData.m_GameplayType == PlayType.Standard)
        {
            ClanBattleUtils.LogTrackEndBattleNormal(nameof(DailyEventRunType.Free), state.play_clan_battle_normal_count, Quit);
            return;
        }
        int most = DBHelper.GetMostClanBossPlays();
        ClanBattleUtils.LogTrackEndBattleBoss(
            $"{RunData.m_DailyRunType}", RunData.m_ClanBossBattleNum, most, state.play_clan_battle_boss_count, Quit);
    }

    public override void GoHome() => SceneClan.Open(SceneConfig.SCENE_STORY_MODE);
}
