/*
 * Checks that the saved data is whole after the game's process is killed. Each test starts another
 * process on one of the static methods below, which changes the data and reports over its console.
 * The test reads those lines to know how far the process has come, kills it and then reads the
 * data itself. Everything turns the state into one text, so both sides can be compared.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Tests;

public sealed class KilledProcessTests : GameTest
{
    const int Purse = 1_000_000, Price = 7;

    static DBGameData Game => DBHelper.CurrentGameData;

    [Fact]
    public void AGuestsWholeStateIsFoundAgain()
    {
        using var game = new OtherProcess(GatherEverything);
        string before = game.ReadLine();
        game.Kill();

        // The comparison comes before MakeReady, so it shows what was on disk; the checks after it
        // show that the game also starts from it.
        Assert.Equal(before, Everything());
        Await(StartUp.MakeReady());
        // The starting 500 plus 5,000,000,000 less 120.
        Assert.Equal((5_000_000_380, 4), (Game.gold, UserData.GetBestWorld()));
        Assert.Equal([1, 5], DBHelper.GetListUnlockedHero().Select(hero => hero.m_Level));
        Assert.Equal("""[{"name_code":"Crossbow","level":3,"rarity":2}]""", DBHelper.GetPlayerEquipData().weapons);
        Assert.NotNull(DBHelper.GetPetModelByUid("pet"));
        Assert.Contains(TaskConstant.TASK_ADD_PLAYER_PET_ITEM, before);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(450)]
    public void InTheMiddleOfBuyingEachItemIsPaidForAndEachPaymentHasItsItem(int confirmed)
    {
        using var game = new OtherProcess(BuyOnAndOn);
        // Waits for the given number of confirmed purchases, so the kill can fall anywhere in a
        // later one.
        for (int purchase = 0; purchase < confirmed; purchase++) game.ReadLine();
        game.Kill();

        int items = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
        // The process goes on buying until it is killed, so there may be more items than confirmed
        // ones, but not more than the purse can pay for.
        Assert.InRange(items, confirmed, Purse / Price);
        // With 450 items, for example, 996,850 gold must be left and 3,150 spent.
        Assert.Equal((Purse - items * Price, items * Price), (Game.gold, Game.data.gold_spent));
        Assert.Equal(items, DBService.getInstance().GetPendingUpdateTask(0).Count(task => task.data.Contains("bought")));
    }

    [Fact]
    public void KilledInsideAPurchaseByMoneyThePlayerHasNeitherGoodsNorReceiptNorGift()
    {
        using var game = new OtherProcess(StopInsideTheSecondPurchase);
        // The first line is the state after the first purchase, the second says that the next one
        // is under way. Killing before the second line could miss the moment under test.
        string before = game.ReadLine();
        game.ReadLine();
        game.Kill();

        Assert.Equal(before, Everything());
        // The one purchase and the one shop row are those of the monthly card.
        Assert.Equal((1, 1), (Game.data.purchase_count, DBHelper.GetList<DBPlayerShopItem>().Count));
    }

    static void StopInsideTheSecondPurchase()
    {
        var paid = new PurchaseItemData { iap_id = "product" };
        DBHelper.AddNewItem(DBHelper.GetPlayerEquipment());
        OfflineLogic.PurchaseMonthlyCard(paid, nameof(MonthlyCardType.MonthlyCard));
        Console.WriteLine(Everything());
        // The callback runs after the writes and before the commit. Waiting there for input that
        // does not come holds the purchase open until the kill.
        _ = OfflineLogic.PurchaseShopItem(paid, DBHelper.GetShopByNameCode("Hero_Ninja")!, markBought: gameData =>
        {
            GameTracking.TrackPurchase(gameData, 1, "shop", paid, 1);
            Console.WriteLine("All is written, and nothing committed");
            Console.ReadLine();
        });
    }

    static void GatherEverything()
    {
        DBHelper.Together(() =>
        {
            DBHelper.IncreaseGold(Game, 5_000_000_000, "test");
            DBHelper.DecreaseGold(Game, 120, "test");
            UserData.SetBestWorld(4);
            DBHelper.SetHeroShard("Knight", 12);
            DBHelper.SetChestTime("Silver", MyTimeManager.Now);
            DBHelper.GetSeasonEventData().UpdateQuestPoint(SeasonEventQuestType.KillEnemy, 40);
            Game.data.mini_event_time["mini_event_monopoly"] = (Noon, TimeSpan.FromDays(7));
            Game.data.SetTrait(2, "ATK_F", "pet");
            Game.data.SaveShopDailyItem("deal", new ShopDailyItem { reward_data = { equipments = [new() { rarity = 3 }] } });
            DBHelper.SaveBaseReward(new BaseRewardData
            {
                equipments = [new() { uid = "bow", e_name_code = "Crossbow", rarity = 2, level = 3 }],
                pets = [new() { uid = "pet", name_code = DBHelper.GetListPet()[0].namecode }],
                unlock_heros = [new() { uid = "hero", hero_name_code = DBHelper.GetListHero()[^1].m_NameCode, level = 5 }],
            });
            // The slots refer to the bow by its uid, so the reward that brings it is saved first.
            var slots = DBHelper.GetPlayerEquipment();
            slots.weapon = "bow";
            DBHelper.AddNewItem(slots);
        });
        // Printed after Together has returned, so what the test reads is already committed.
        Console.WriteLine(Everything());
    }

    static void BuyOnAndOn()
    {
        Game.gold = Purse;
        for (int number = 0; Game.gold >= Price; number++)
        {
            // Payment and item must go into one Together; apart, a kill between them would leave
            // gold spent without an item.
            DBHelper.Together(() =>
            {
                DBHelper.DecreaseGold(Game, Price, "test");
                DBHelper.SaveBaseReward(new BaseRewardData { equipments = [new() { uid = $"bought {number}", e_name_code = "Crossbow" }] });
            });
            // The number is written after the commit, which is what lets the test count a line as
            // a finished purchase.
            Console.WriteLine(number);
        }
    }

    /// <summary>
    /// The waiting update tasks are part of the text, so a change that was saved without its task
    /// is noticed too.
    /// </summary>
    static string Everything() => Json.Write(new object?[]
    {
        DBHelper.GetPlayer(), Game.gold, Game.total_gold, Game.daily_reset_time.Ticks, Game.stamina, Game.data,
        DBHelper.GetListPlayerHeros(), DBHelper.GetList<DBPlayerEquipmentItem>(), DBHelper.GetListPlayerPet(),
        DBHelper.GetPlayerEquipment(), DBService.getInstance().GetPendingUpdateTask(0),
    });
}
