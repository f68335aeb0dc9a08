/*
 * Checks how RunData turns EXP into levels, queues the popups for them and scales bosses by round.
 * The constructor replaces both level-up hooks: one queues an order, the other writes to m_Opened
 * instead of opening a popup. Nothing then closes the popup by itself, so tests call CloseLevelUp
 * to raise the level and let the next order through.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class ProgressTests : RunStateTest
{
    readonly List<string> m_Opened = [];

    public ProgressTests()
    {
        RunData.m_OnLevelUp = _ => RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        // The level rises when the choice is closed, not when it opens, hence the + 1.
        RunData.m_DoLevelUp = () => m_Opened.Add($"level {RunData.m_Level + 1}");
    }

    [Fact]
    public void ThreeLevelsAtOnceAreThreeChoicesAndTheRestIsCarriedOver()
    {
        // Enough for levels 2, 3 and 4 with 1 left over, which must be the start of the bar
        // towards level 5.
        RunData.CollectInGameEXP(Need(2) + Need(3) + Need(4) + 1);
        Assert.Empty(m_Opened);

        for (int choice = 1; choice <= 3; choice++)
        {
            Seconds(1);
            Assert.Equal(choice, m_Opened.Count);
            CloseLevelUp();
        }

        Seconds(1);
        Assert.Equal(["level 2", "level 3", "level 4"], m_Opened);
        Assert.Equal((4, 1, Need(5), false), (RunData.m_Level, RunData.m_InGameEXP, RunData.m_EXPToLevelUp, RunData.isLevelingUp));
    }

    [Fact]
    public void BonusesAddButNeverTakeAndTheLastLevelTakesNoEXP()
    {
        var stats = Hero.m_HeroDataCurrent;
        stats.m_Stat_BonusEXP = 0.5f;
        stats.m_Stat_BonusGold = 0.1f;
        stats.m_Stat_BonusGoldEquipment = 0.2f;
        RunData.CollectInGameEXP(1);
        RunData.CollectCoin(3);
        // A negative bonus counts as none: 1.5 from the first gain and 1 from this one make 2.5.
        // The coins are 3 * (1 + 0.1 + 0.2) = 3.9, while the reward holds a whole 3.
        stats.m_Stat_BonusEXP = -0.5f;
        RunData.CollectInGameEXP(1);
        Assert.Equal((2.5f, 3), (RunData.m_InGameEXP, RunData.m_GameReward.gold));
        Assert.Equal(3.9f, RunData.m_CoinCollected, 3);

        RunData.m_Level = RunData.m_MaxIngameLevel - 1;
        RunData.DoLevelUp();
        RunData.CollectInGameEXP(1e6f);
        Seconds(1);
        Assert.Empty(m_Opened);
        Assert.Equal(0, RunData.CalcEXPPercent());
    }

    [Fact]
    public void PopupsWaitTheirTurnAndDelayedEXPWaitsForThem()
    {
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        RunData.EnqueueOrder(PopupPerkType.None);
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        RunData.EnqueueOrder(PopupPerkType.PerkChest);
        RunData.CollectInGameEXP(1, delay: 0.1f);
        Seconds(1);
        // The first order has left the queue, so three remain, None among them. The EXP was due
        // after 0.1 seconds but is held back while a popup shows.
        Assert.Equal((1, 3, 0), (m_Opened.Count, RunData.m_PopupPerkOrder.Count, RunData.m_InGameEXP));

        CloseLevelUp();
        // One close passes over None and opens the second level-up, leaving the chest.
        Assert.Equal(2, m_Opened.Count);
        Assert.Equal(PopupPerkType.PerkChest, Assert.Single(RunData.m_PopupPerkOrder).type);

        InGameManager.IS_SHOWING_POPUP_PERK = false;
        Seconds(0.3f);
        Assert.Equal(1, RunData.m_InGameEXP);
    }

    [Fact]
    public void LeavingTheBattleDropsWhatWasDue()
    {
        RunData.CollectInGameEXP(Need(2));
        // Must happen before time passes: the level-up is due but has not opened yet.
        RunData.ClearAllPopupOrder();
        Seconds(1);
        InGameManager.IS_ON_GAME = false;
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);

        Assert.Empty(m_Opened);
        Assert.Empty(RunData.m_PopupPerkOrder);
    }

    [Fact]
    public void EachRoundAndEachBossHasItsOwnNumbers()
    {
        RunData.m_EnemyScaleStat = 1;
        // The factors are indexed by round, so round 1 gives 100 * 1.5 = 150, and round 2, beyond
        // the list, falls back to 1. Asking for two bosses in a row shows that they do not share
        // cached health.
        RunData.SetRoundEnemyScale(new() { data = new() { hp_round_boss = [1, 1.5f] } });
        ZombieModel golem = Boss(BossNameCode.act1_golem1, 100), worm = Boss(BossNameCode.act1_worm1, 300);
        float[] HealthInRound(int round)
        {
            RunData.SetRoundStatScale(round);
            return [RunData.GetEnemyStatCache(golem, 1).cache_hp, RunData.GetEnemyStatCache(worm, 1).cache_hp];
        }

        Assert.Equal([100, 300], HealthInRound(0));
        Assert.Equal([150, 450], HealthInRound(1));
        Assert.Equal([100, 300], HealthInRound(2));
        RunData.GoOnAs(GameMode.DailyChallenge);
        Assert.Equal([100, 300], HealthInRound(1));

        static ZombieModel Boss(BossNameCode code, float hp) => new() { m_EnemyRank = EnemyRank.Boss, m_BossNameCode = code, m_HP = hp };
    }

    /// <summary>
    /// The EXP that leads from the level before to this one.
    /// </summary>
    static float Need(int level) => DBHelper.GetEXPIngameOfLevel(level, is_endless: false);

    static void CloseLevelUp()
    {
        // The flag goes first, since no order opens while a popup shows. The level is raised
        // before CheckLevelUp, so the remaining EXP is measured against the next level.
        InGameManager.IS_SHOWING_POPUP_PERK = false;
        RunData.DoLevelUp();
        RunData.CheckLevelUp();
        RunData.DequeueOrder();
    }
}
