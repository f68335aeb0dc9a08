using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using SQLite;

namespace Gildrun.Tests;

public sealed class PurchaseCrashTests : GuestTest
{
    static readonly Dictionary<string, Func<BaseResponse>> s_Purchases = new()
    {
        ["a chest for a key"] = () => OfflineLogic.BuyShopItem(Row("Chest1"), new(1, "key_silver"), watchAds: false),
        ["a chest for an ad"] = () => OfflineLogic.BuyShopItem(Row("Chest2"), new(1, "ruby") { ads_available = true }, watchAds: true),
        ["ten chests"] = () => OfflineLogic.Buy10ShopItem(Row("SpecialChest1"), ShopUtils.GetChestStatus(Row("SpecialChest1")), false),
        ["a daily deal"] = () => OfflineLogic.BuyShopDailyItem(Row("DailyGear"), ShopUtils.GetShopDailyStatus(Row("DailyGear"))),
        ["a hero for money"] = () => ForMoney("HeroPack"),
        ["doing without ads"] = () => ForMoney("RemoveAds", _ => QLAdUtils.SetRemoveAds(true)),
        ["gold for rubies"] = () => OfflineLogic.BuyGoldRubyPopup(ruby: 5, gold: 100),
        ["a selection chest"] = OpenSelectionChest,
        ["gear for tokens"] = () => OfflineLogic.EarnAdOffer(Some(OfferAdUtils.GetCurrentAdOffer()), watchedAd: false),
        ["the gift on coming back"] = () => OfflineLogic.ClaimComebackGift(new OfferData { ruby = 100 }),
    };

    public PurchaseCrashTests()
    {
        Data.level = 30;
        Data.ruby = 10_000;
        State.keys["silver"] = 1;
        State.skip_ads_token = 100;
        State.SetChestSelectByRarity(ChestSelectItemType.Equipment, ItemRarity.Rare, 1);
        State.offer_ad_hero_data.current_ad_hero_offer = "Ad_Weapon";
        ShopUtils.GetDeal(Row("DailyGear"));
        ComebackUtils.IsGiftDue = true;
        DBHelper.PersitGameData();
    }

    public static TheoryData<string> Purchases => [.. s_Purchases.Keys];

    /// <summary>The power fails at the purchase's first write, then at its second, and so on, until it gets through.</summary>
    [Theory]
    [MemberData(nameof(Purchases))]
    public void CutOffAtAnyOfItsWritesAPurchaseLeavesNeitherPriceNorGoods(string purchase)
    {
        const int MostWrites = 100;
        KillAndStart();
        string before = Holdings();
        int writes = 0;
        for (; writes < MostWrites; writes++)
        {
            CutPowerAfter(writes);
            var answer = s_Purchases[purchase]();
            CutPowerAfter(int.MaxValue);
            KillAndStart();
            if (answer.success > 0) break;

            Assert.Equal(ErrorCode.NOT_SAVED, answer.error_code);
            Assert.Equal(before, Holdings());
            ExpectError("Storing");
            ExpectError("Writing");
        }
        Assert.InRange(writes, 1, MostWrites - 1);
        Assert.NotEqual(before, Holdings());
    }

    static DBShopItem Row(string name) => Some(DBHelper.GetShopByNameCode(name));

    static BaseRewardResponse ForMoney(string name, Action<DBGameData>? markBought = null) =>
        OfflineLogic.PurchaseShopItem(new(), Row(name), markBought: markBought).Result;

    static BaseRewardResponse OpenSelectionChest()
    {
        var chest = new ItemRewardData { type = RewardType.equipment, rarity = (int)ItemRarity.Rare };
        return OfflineLogic.OpenSelectionChest(ChestSelectItemType.Equipment, chest, "MagicStaff");
    }

    static string Holdings() => string.Join('\n',
        Json.Write(Data),
        DBHelper.GetList<DBPlayerEquipmentItem>().Count,
        DBHelper.GetList<DBPlayerHero>().Count,
        DBHelper.GetList<DBPlayerShopItem>().Count,
        string.Join(' ', Queued()));

    static void CutPowerAfter(int writes)
    {
        using var file = new SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
        file.RunInTransaction(() =>
        {
            file.Execute("create table if not exists fuse (writes integer)");
            file.Execute("delete from fuse");
            file.Execute("insert into fuse values (?)", writes);
            foreach (string table in file.QueryScalars<string>("select name from sqlite_master where type = 'table' and name like 'DB%'"))
            {
                foreach (string change in new[] { "insert", "update", "delete" })
                {
                    file.Execute($"""
                        create trigger if not exists cut_{change}_{table} before {change} on {table}
                        begin update fuse set writes = writes - 1; select raise(fail, 'power cut') from fuse where writes < 0; end
                        """);
                }
            }
        });
    }
}
