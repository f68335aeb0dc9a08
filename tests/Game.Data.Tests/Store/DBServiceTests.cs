/*
 * Checks the player's local database through Store: transactions, changes by key, kept copies, the
 * outbox and lookups, and at the end MemoryCache. Many tests begin with StoreGuest, which puts
 * known rows in place, among them the gear "bow" and "boots". After a failed change,
 * AssertGuestsPossessions checks that those rows are still there. Where a write is meant to fail
 * and be logged, ExpectError names the message.
 */
using Gildrun.Data;
using SQLite;

namespace Gildrun.Tests;

public sealed class DBServiceTests : StoreTest
{
    [Fact]
    public void ATransactionThatThrowsLeavesNothing()
    {
        var gameData = StoreGuest();
        Assert.Throws<InvalidOperationException>(() => Store.Transaction(() =>
        {
            gameData.gold = 0;
            Store.AddNewItem(gameData);
            // The inner transaction completes normally, but its row must still vanish when the
            // outer one throws.
            Store.Transaction(() => Store.AddNewItem(Gear("bought")));
            Store.ClearAllPlayerData();
            throw new InvalidOperationException();
        }));

        AssertGuestsPossessions();
        // The object in memory keeps its 0; only the stored row must have its old gold.
        Assert.NotEqual(0, StoredGameData.gold);
    }

    [Fact]
    public void OneFailedWriteUndoesTheOthersOfItsTransaction()
    {
        StoreGuest();
        Assert.False(Store.Transaction(() =>
        {
            Store.AddNewItem(Gear("before"));
            // "bow" is already stored, so this insert fails. From then on the transaction refuses
            // further writes: "after" is a new key and is still turned down, and "before" is
            // undone.
            Assert.False(Store.InsertNew(Gear("bow")));
            Assert.False(Store.AddNewItem(Gear("after")));
        }));

        ExpectError("Writing DBPlayerEquipmentItem");
        AssertGuestsPossessions();
        // The failure ends with its transaction, so the next write succeeds.
        Assert.True(Store.AddNewItem(Gear("next time")));
    }

    [Fact]
    public void AReplacementThatFailsKeepsTheOldRows()
    {
        StoreGuest();
        // Two rows with one key cannot both be inserted. ReplaceItems reports this with false and
        // SaveConfigs by throwing, and both must leave the old rows in place.
        Assert.False(Store.ReplaceItems([Gear("twin"), Gear("twin")]));
        Assert.Throws<SQLiteException>(() => Store.SaveConfigs([Gear("twin"), Gear("twin")]));

        ExpectError("Writing DBPlayerEquipmentItem");
        AssertGuestsPossessions();
    }

    [Fact]
    public void RowsAreUpdatedAndDeletedByKeyAndNoListDiffersFromAnEmptyOne()
    {
        StoreGuest();
        // An unknown key neither inserts a row nor fails. Of "bow" and "boots" the delete leaves
        // only "bow", now at level 4, and the null list then changes nothing.
        Store.UpdateItem(Gear("unknown"));
        Store.UpdateItem(new DBPlayerEquipmentItem { uid = "bow", level = 4 });
        Store.DeletePlayerEquipmentIds(["unknown", "boots"]);
        Store.SaveConfigs<DBPlayerEquipmentItem>(null);
        Assert.Equal(4, Assert.Single(Store.GetList<DBPlayerEquipmentItem>()).level);

        // An empty list means different things here: SavePlayerHeros keeps the hero, while
        // SaveConfigs empties its table. SavePlayer leaves only the new player.
        Store.SavePlayerHeros([]);
        Store.SaveConfigs<DBPlayerEquipmentItem>([]);
        Store.SavePlayer(new DBPlayer { uid = "other" });
        Assert.Single(Store.GetPlayerHeros());
        Assert.Empty(GearUids());
        Assert.Equal("other", Assert.Single(Store.GetPlayers()).uid);
    }

    [Fact]
    public void ClearingThePlayerEmptiesFourteenTablesAndNoContent()
    {
        StoreGuest();
        Store.AddOfflineItem(new DBUpdateTask());
        // The copy is made before the clearing, so it must still hold the hero when it is opened
        // below.
        Assert.True(Store.KeepCopy("refused"));
        Store.ClearAllPlayerData();

        // Marking one more table as the player's changes this count, and ClearAllPlayerData is
        // expected to empty such tables while content like hero 1 stays.
        Assert.Equal(14, TableMap.All.Count(table => table.IsPlayers));
        Assert.Null(Store.FindPlayerId());
        Assert.Empty(Store.GetPendingUpdateTask(0));
        Assert.Equal("Knight", Store.GetHeroById(1)?.hero_name_code);
        using var copy = new Database(Assert.Single(Directory.GetFiles(KeptFolder)), readOnly: true);
        Assert.Single(copy.Select<DBPlayerHero>());
    }

    [Fact]
    public void OfEachKindOfThingOnlyTheNewestAreKept()
    {
        StoreGuest();
        Assert.True(Store.KeepCopy("signed-in-elsewhere"));
        // Eight things are set aside under one name and only the last five remain, 4 to 8. The
        // database copy is not pushed out by them.
        foreach (int copy in Enumerable.Range(1, 8)) Store.KeepAside("signed-in", copy);

        var texts = Directory.GetFiles(KeptFolder, "*.json").Select(File.ReadAllText);
        Assert.Equal(["4", "5", "6", "7", "8"], texts.Order());
        Assert.Single(Directory.GetFiles(KeptFolder, "*.db"));
    }

    [Fact]
    public void TheOutboxNumbersItsTasksAndFindsTheWaitingOnesOldestFirst()
    {
        // The apostrophe in the first task's data must survive the search by text below.
        DBUpdateTask[] tasks =
        [
            new() { name_code = "z", type = "override", data = "it's", retry_count = 6 },
            new() { name_code = "a", type = "override", status = 1 },
            new() { name_code = "a", type = "override", retry_count = 5 },
        ];
        Store.AddOfflineItems(tasks);

        // Adding the tasks writes the new ids back into these objects, in list order.
        Assert.Equal([1, 2, 3], tasks.Select(task => task.id));
        // Task 2 is left out for its status of 1. The argument limits retry_count: 0 sets no
        // limit, while 5 still admits the task with 5 retries and drops the one with 6.
        Assert.Equal([1, 3], Store.GetPendingUpdateTask(0).Select(task => task.id));
        Assert.Equal([3], Store.GetPendingUpdateTask(5).Select(task => task.id));
        Assert.NotNull(Store.GetPendingTaskByNameCode("z", "it's", 6));
        Assert.Null(Store.GetPendingTaskByNameCode("z", null, 5));
    }

    [Fact]
    public void TutorialsAndAdPlacesAreFoundInAnyLetterCaseAndGiftCodesAreNot()
    {
        Store.AddNewItem(new DBPlayerGiftCode { uid = "1", name_code = "Gift" });

        Assert.Equal("Loadout", Store.GetTutorialByTrigger("Unlock_Feature_Loadout")?.name_code);
        Assert.NotNull(Store.GetWatchAdReward("SHOP"));
        Assert.NotNull(Store.GetPlayerGiftCode("Gift"));
        // Gift codes must match exactly, unlike the trigger and the place looked up above.
        Assert.Null(Store.GetPlayerGiftCode("gift"));
    }

    [Fact]
    public void ThreadsNeverSeeHalfATransaction()
    {
        var (store, cache) = (Store, new MemoryCache());
        Parallel.For(0, 200, number =>
        {
            // Both halves of a pair are stored in one step, so any count read by any thread must
            // be even. An odd one would mean that half a transaction was visible.
            DBPlayerEquipmentItem[] pair = [Gear($"left {number}"), Gear($"right {number}")];
            cache.AddItems(pair);
            store.Transaction(() => Array.ForEach(pair, item => store.AddNewItem(item)));
            Assert.True(int.IsEvenInteger(store.GetList<DBPlayerEquipmentItem>().Count));
            // A missing list counts as 1, which is odd and fails the test, since this thread has
            // just added its pair.
            Assert.True(int.IsEvenInteger(cache.GetListItems<DBPlayerEquipmentItem>()?.Count ?? 1));
        });
        Assert.Equal(400, GearUids().Count());
    }

    [Fact]
    public void TheCacheKeepsTheOrderOfFirstStoringAlsoAfterADelete()
    {
        var cache = new MemoryCache();
        // A type that was never stored gives null, not an empty list.
        Assert.Null(cache.GetListItems<DBPlayerEquipmentItem>());

        var later = Gear("b");
        // The empty uid is left out, and the second "b" replaces the first object but keeps its
        // place. With "a" deleted and "d" added at the end, the order is b, c, d.
        cache.AddItems([Gear("a"), Gear("b"), Gear("c"), Gear(""), later]);
        cache.DeleteIds<DBPlayerEquipmentItem>(["a", "unknown"]);
        cache.SaveItem(Gear("d"));

        Assert.Equal(["b", "c", "d"], cache.GetListItems<DBPlayerEquipmentItem>()?.Select(item => item.uid));
        Assert.Same(later, cache.GetItem<DBPlayerEquipmentItem>("b"));
    }
}
