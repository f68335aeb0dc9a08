/*
 * Checks when player data reaches the database and what survives an interruption. DBHelper changes
 * the records in memory and delays game data by about a second, so the tests let frames pass or
 * call Crash and then compare the cached Game with the stored rows. StoredGold and QueuedTasks
 * read DBService directly, past that cache. Together groups several changes so that they are kept
 * or undone as one.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Tests;

public sealed class SavingTests : PlayerTest
{
    static long StoredGold => DBService.getInstance().GetList<DBGameData>().Single().gold;

    static List<string> QueuedTasks => DBService.getInstance().GetList<DBUpdateTask>().ConvertAll(task => task.name_code);

    [Fact]
    public void ABurstOfSavesIsWrittenASecondAfterTheFirst()
    {
        // Saving must go on while game time is stopped.
        Clock.Scale = 0;
        for (int save = 1; save <= 9; save++)
        {
            Game.gold = save;
            DBHelper.SaveGameData();
            Frames(6);
        }
        // After 54 frames nothing is written yet; 8 more complete the second. The last save came
        // at frame 48, so a delay restarted by each save would still be running.
        Assert.Equal(500, StoredGold);

        Frames(8);
        Assert.Equal(9, StoredGold);
        Assert.Empty(QueuedTasks);
    }

    [Fact]
    public void AnotherRecordWithOtherMoneyIsQueuedForTheServer()
    {
        // A copy is not the cached record, so its different gold counts as a change the server
        // must hear of; saving Game itself queues nothing.
        var copy = Json.Clone(Game);
        copy.gold = 7;
        DBHelper.SaveGameData(copy);
        Seconds(1.1f);

        Assert.Equal(7, StoredGold);
        Assert.Equal([TaskConstant.TASK_UPDATE_GAME_DATA], QueuedTasks);
    }

    [Theory]
    [InlineData("save nothing")]
    [InlineData("clear the cache")]
    [InlineData("change the player")]
    public void WhatIsPendingSurvives(string interruption)
    {
        Game.gold = 777;
        DBHelper.SaveGameData();

        if (interruption == "save nothing") DBHelper.SaveGameData(null);
        if (interruption == "clear the cache") DBHelper.ClearCache();
        if (interruption == "change the player")
        {
            GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, "somebody else");
            // The new player has no data, but the pending save still belongs to the former one and
            // must be written.
            Assert.Null(DBHelper.GetGameData());
        }
        Seconds(1.1f);

        Assert.Equal(777, StoredGold);
    }

    [Fact]
    public void ADeletedPlayerIsNotBroughtBackByAPendingSave()
    {
        DBHelper.SaveGameData();
        DBHelper.ClearAllPlayerData();
        // Waiting past the delay shows that deletion also dropped the pending write, which would
        // otherwise recreate the row.
        Seconds(1.1f);

        Assert.Null(DBHelper.GetGameData());
        Assert.Null(DBHelper.GetPlayer());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnItemAndItsPriceAreStoredAtOnceInEitherOrder(bool paysFirst)
    {
        if (paysFirst) DBHelper.DecreaseGold(Game, 100, "test");
        DBHelper.AddNewItem(Gear("bow"));
        if (!paysFirst) DBHelper.DecreaseGold(Game, 100, "test");
        DBHelper.SaveGameData();

        // No time passes before the crash, so item and price must already be stored together, or
        // one could be lost without the other.
        Crash();

        Assert.Equal(400, Game.gold);
        Assert.NotNull(DBHelper.GetDBPlayerEquipmentFromDB("bow"));
    }

    [Fact]
    public void AnOperationThatFailsLeavesNoTraceAndCostsNoEarlierChange()
    {
        DBHelper.AddNewItem(Gear("old"));
        Frames(1);
        // This change is made just before the failing operation, and the rollback must not take it
        // along.
        DBHelper.SetUserProperty("earlier", "kept");

        Assert.Throws<InvalidDataException>(() => DBHelper.Together(() =>
        {
            DBHelper.DecreaseGold(Game, 100, "test");
            DBHelper.DeletePlayerEquipmentId("old");
            DBHelper.SaveBaseReward(new BaseRewardData { equipments = [Gear("new")] });
            throw new InvalidDataException();
        }));
        // Any write left over from the failed operation would land within this time.
        Seconds(1.1f);

        Assert.Equal((500, 500), (Game.gold, StoredGold));
        Assert.Equal("kept", DBHelper.GetUserProperty("earlier"));
        Assert.Equal(["old"], DBHelper.GetList<DBPlayerEquipmentItem>().Select(item => item.uid));
        Assert.Empty(QueuedTasks);
    }

    [Fact]
    public void AWriteBeforeTheFirstReadHidesNoStoredRow()
    {
        DBHelper.AddNewItems([Gear("first"), Gear("second")]);
        DBHelper.SavePlayerHero(Hero("Knight"));
        Crash();

        // After the crash nothing has been read yet, so a write that took the empty cache for the
        // whole table would hide the first two rows.
        DBHelper.AddNewItem(Gear("third"));
        DBHelper.SavePlayerHero(Hero(DBHelper.GetListHeroConfigs()[^1].hero_name_code));

        Assert.Equal(["first", "second", "third"], DBHelper.GetList<DBPlayerEquipmentItem>().Select(item => item.uid));
        Assert.Equal(2, DBHelper.GetAllPlayersHeroModels().Count(hero => hero.m_IsUnlock));
    }

    [Fact]
    public void TheReadsOfEveryFrameMakeNoGarbage()
    {
        static void Read() => _ = Game.gold + DBHelper.GetConfigInt("stamina_max") + GameUtils.CalcStatByTime15(10, 3);

        Assert.Equal(0, GarbageOf(Read));
    }
}
