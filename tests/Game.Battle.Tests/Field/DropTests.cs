/*
 * Follows drops from spawning to payment: what is collected by reach, what magnets pull, and what
 * chests, potions and bombs do. Most tests spawn at s_Near, where the hero collects by himself, or
 * at s_Far, where a drop stays until something fetches it. DropValuables lays out one drop of each
 * of four kinds and Paid reads the four matching totals, so a tuple shows at once which kinds were
 * paid. The constructor disarms the hero and puts the next level out of reach.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class DropTests : BattleTest
{
    static readonly Vector2 s_Near = new(0.6f, 0.4f), s_Far = new(0, 25);

    public DropTests()
    {
        Disarm();
        // Experience starts from zero with 100,000 needed, so even 2500 gems cause no level-up,
        // which would disturb the totals.
        RunData.m_InGameEXP = 0;
        RunData.m_EXPToLevelUp = 100_000;
    }

    [Fact]
    public void WhatLiesWithinReachPaysOnceAndTheRestWaitsWithoutTakingFrames()
    {
        DropValuables(s_Near);
        DropValuables(s_Far);
        // Kept from the near set, so that it can be collected a second time after it has been
        // paid.
        var collected = Scene.m_ListItemDrops.First();
        Seconds(1);
        collected.DoCollected();

        // Only the near set counts, and only once. Its ruby drop is worth 2.7 but pays 2 whole
        // rubies.
        Assert.Equal((3f, 7f, 2L, 4f), Paid());
        Assert.Equal((1, 3f), (Scene.m_ExpDropCount, Scene.m_EXPValueDropped));
        // The four far drops remain in the list but are disabled, which is how waiting costs no
        // frames.
        Assert.Equal([false, false, false, false], Scene.m_ListItemDrops.Select(drop => drop.Enabled));
    }

    [Theory]
    [InlineData(RewardType.magnet, 0)]
    [InlineData(RewardType.gold_magnet, 7)]
    [InlineData(RewardType.stamina, 0)]
    public void AMagnetPullsItsKindsFromAnywhere(RewardType magnet, float gold)
    {
        DropValuables(s_Far);
        Scene.SpawnItemDrop(new(magnet), s_Near);
        Seconds(4);
        // All three kinds bring the gems, gold_magnet the gold as well; rubies and tokens stay
        // where they are.
        Assert.Equal((3f, gold, 0L, 0f), Paid());
    }

    [Fact]
    public void ASecondMagnetDoesNotThrowBackWhatFliesAlready()
    {
        DropValuables(s_Far);
        // Uses the magnet anew in every frame. If each use restarted the flight, the gems would
        // never arrive.
        for (int frame = 0; frame < 180; frame++)
        {
            Scene.UseMagnet();
            Frames();
        }
        Assert.Equal(3, RunData.m_InGameEXP);
    }

    [Fact]
    public void AFieldFullOfGemsFliesInWithoutLosingOne()
    {
        for (int i = 0; i < 2500; i++) Scene.SpawnEXPDrop(EXPItem.Green, new(RewardType.exp, value: 1), Dice.InDisc * 30);
        Seconds(1);
        Scene.UseMagnet();
        // The time limit matters as much as the count: gems from up to 30 units away must all
        // arrive within four seconds.
        PlayUntil(() => Scene.m_ListItemDrops.Count == 0, mostSeconds: 4);
        Assert.Equal((2500, 0), (RunData.m_InGameEXP, Scene.m_ExpDropCount));
    }

    [Fact]
    public void APotionHealsAndIsExplainedOnce()
    {
        Hero.m_HeroDataCurrent.m_HP = 1;
        RunData.m_TutPotionCompleted = false;
        Scene.SpawnItemDrop(new(RewardType.health_kit), s_Near);
        Seconds(1);
        Assert.True(Health > 1);
        Assert.True(RunData.m_TutPotionCompleted && UserData.GetIsFinishTutItem(TutorialItem.HealingPotion));
    }

    [Theory]
    [InlineData(RewardType.perk_chest)]
    [InlineData(RewardType.gold_chest)]
    public void AChestIsPointedAtWhileOutOfViewAndOpensTheWheel(RewardType chest)
    {
        Scene.SpawnItemDrop(new(chest), s_Far);
        Frames(2);
        var pointer = Assert.Single(SceneObject.FindAll<ItemDropNavigation>());
        Assert.True(pointer.IsPointing);

        var fence = Footing.Map!.m_BossFence;
        // A raised fence silences the pointer although the chest is still out of view; lowering it
        // brings the pointer back.
        fence.ShowFence();
        Frames(1);
        Assert.False(pointer.IsPointing);

        fence.HideFence();
        Frames(1);
        Assert.True(pointer.IsPointing);

        Hero.Position = s_Far;
        PlayUntil(() => PopupLuckyWheel.IsOpen, mostSeconds: 4);
    }

    [Fact]
    public void TheWheelOfABossDoesNotCoverHisFall()
    {
        var boss = Ranked(EnemyRank.Boss, s_Near);
        Seconds(0.6f);
        boss.ForceDie();
        PlayUntil(() => PopupLuckyWheel.IsOpen, mostSeconds: 6);
        // By the time the wheel opens, the fallen boss must have left the scene.
        Assert.False(boss.Object.Active);
    }

    [Fact]
    public void AnItemLandsBeforeItIsCollectedForTheRunsReward()
    {
        Scene.SpawnItemRewardDrop(new() { tag = "FirstDrop" }, s_Near);
        Assert.NotEmpty(Scene.m_ListItemDrops);
        // After 0.4 seconds the items are still landing, so none may be pulled yet; one second
        // later all are collected.
        Seconds(0.4f);
        Assert.All(Scene.m_ListItemDrops, drop => Assert.False(drop.m_IsMagnetEffect));
        Seconds(1);
        Assert.Empty(Scene.m_ListItemDrops);
        Assert.False(RunData.m_GameReward.IsEmpty());
    }

    [Fact]
    public void WrongRequestsAreRefusedAndClearingPaysNothing()
    {
        // Both requests contradict themselves: a gem that carries gold, and gold of the kind None.
        // Neither may leave a drop.
        Scene.SpawnEXPDrop(EXPItem.Green, new(RewardType.gold, value: 1), s_Near);
        Scene.SpawnGoldDrop(GoldDropType.None, new(RewardType.gold, value: 1), s_Near);
        Assert.Empty(Scene.m_ListItemDrops);

        DropValuables(s_Near);
        // Five frames let the drops appear but not yet pay, so the clearing catches them on the
        // ground.
        Frames(5);
        Scene.ClearAllMapItems();
        Seconds(1);
        Assert.Equal((0f, 0f, 0L, 0f), Paid());
    }

    [Fact]
    public void APileOfGoldKnowsItsSizeForTheSavedRun()
    {
        Scene.SpawnGoldDrop(GoldDropType.Gold2, new(RewardType.gold, value: 5), s_Far);
        Assert.Equal((int)GoldDropType.Gold2, Assert.Single(Scene.m_ListItemDrops).m_ItemNumType);
    }

    [Theory]
    [InlineData(true, 450)]
    [InlineData(false, 500)]
    public void ABombKillsTheMobsInViewAndWoundsTheStrong(bool pickedUp, float bossHealth)
    {
        // The first orc is in view and the second too far to the side. The elite is as far out on
        // the left, which shows that being out of view does not spare the strong.
        var (seen, unseen) = (Place(EnemyNameCode.act1_orc1, new(2, 4)), Place(EnemyNameCode.act1_orc1, new(7, 0)));
        var (elite, boss) = (Ranked(EnemyRank.Elite, new(-7, 0)), Ranked(EnemyRank.Boss, new(-2, 4)));
        var proof = Place(EnemyNameCode.act1_orc1, new(0, -4));
        proof.m_ZombieData.m_CanBeDamagedByBomb = false;
        Seconds(0.6f);

        if (pickedUp) Scene.SpawnItemDrop(new(RewardType.bomb), s_Near);
        else Scene.UseBombWhenRevive();
        // The bright flash marks the moment at which the bomb has struck.
        PlayUntil(() => Scene.mainGameUI.m_FlashScreen.Opacity > 0.9f, mostSeconds: 1);
        Assert.Equal((false, true, true), (seen.IS_ALIVE, unseen.IS_ALIVE, proof.IS_ALIVE));
        // The elite loses 50 of 500 either way, the boss only to a bomb that was picked up.
        Assert.Equal((450, bossHealth), (elite.m_HP, boss.m_HP));

        Scene.ForceKillAllMob();
        // This kill ignores the view and takes the elite too, but still spares the boss and the
        // bomb-proof orc.
        Assert.Equal((false, false, true, true), (unseen.IS_ALIVE, elite.IS_ALIVE, boss.IS_ALIVE, proof.IS_ALIVE));
        Seconds(0.4f);
        Assert.Equal(0, Scene.mainGameUI.m_FlashScreen.Opacity);
    }

    static EnemyController Ranked(EnemyRank rank, Vector2 place)
    {
        var enemy = Place(EnemyNameCode.act1_orc1, place, health: 500);
        enemy.m_ZombieData.m_EnemyRank = rank;
        enemy.m_ZombieData.m_HP = 500;
        return enemy;
    }

    /// <summary>
    /// The amounts all differ, so a payment credited to the wrong total cannot go unnoticed.
    /// </summary>
    static void DropValuables(Vector2 place)
    {
        Scene.SpawnEXPDrop(EXPItem.Blue, new(RewardType.exp, value: 3), place);
        Scene.SpawnGoldDrop(GoldDropType.Gold2, new(RewardType.gold, value: 7), place);
        Scene.SpawnRubyDrop(RubyDropType.Ruby, new(RewardType.ruby, value: 2.7f), place);
        Scene.SpawnItemDrop(new(RewardType.season_event_token, value: 4), place);
    }

    static (float EXP, float Gold, long Ruby, float Tokens) Paid() =>
        (RunData.m_InGameEXP, RunData.m_CoinCollected, RunData.m_GameReward.ruby, RunData._EventItemCollected);
}
