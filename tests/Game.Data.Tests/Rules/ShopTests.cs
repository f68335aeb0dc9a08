/*
 * Exercises the shop's buying rules against a guest player's saved state: prices, guarantees,
 * limits, refusals and what a restart keeps. A test usually looks up a row, asks ShopUtils for its
 * present status and passes that status to OfflineLogic, which answers with a success flag, an
 * error code and the rewards. Gold, rubies, keys and counters live in the shared Data and State,
 * so each purchase alters what the next status says. Time comes from a fake clock that Pass moves,
 * and the day checks have to be called after a move before renewed daily offers are read.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class ShopTests : GuestTest
{
    public ShopTests()
    {
        // Ample funds keep lack of money from being the reason for a refusal; the test of the row
        // without a box also compares rubies with this exact amount.
        Data.gold = Data.ruby = 100_000_000;
        // Starts at zero so that the runes counted later are the ones a test has earned.
        State.rune = 0;
        // Settles the current day first, so that a later call returns true because a test moved
        // the clock.
        ShopUtils.CheckNewDay();
    }

    /// <summary>
    /// Holds the countdown shown before a purchase against what that purchase yields, over 500
    /// openings singly or in tens. The same bonus goes to the countdown and to the purchase, so a
    /// case with 1.5 fails if the two apply it differently.
    /// </summary>
    [Theory]
    [InlineData("Chest1", ItemRarity.Rare, false, 1)]
    [InlineData("Chest2", ItemRarity.Epic, false, 1)]
    [InlineData("SpecialChest1", ItemRarity.Epic, false, 1)]
    [InlineData("SpecialChest1", ItemRarity.Epic, false, 1.5f)]
    [InlineData("SpecialChest1", ItemRarity.Epic, true, 1)]
    [InlineData("AlchemyChest1", ItemRarity.Rare, false, 1)]
    [InlineData("AlchemyChest1", ItemRarity.Rare, true, 1)]
    public void EachGuaranteeComesNoLaterThanItsLabelSaid(string name, ItemRarity promised, bool byTen, float bonus)
    {
        var chest = Row(name);
        bool isSpecial = chest.Category == ShopCategory.SpecialChest;
        int size = byTen ? 10 : 1;
        for (int opened = 0; opened < 500; opened += size)
        {
            // Both countdowns are read before buying, because the purchase itself moves them on.
            int toMain = ShopUtils.GetOpeningsToPity(chest, bonus), toLesser = ShopUtils.GetOpeningsToAltPity(chest);
            var status = ShopUtils.GetChestStatus(chest);
            var find = Some((byTen ? OfflineLogic.Buy10ShopItem(chest, status, false, bonus) : Buy(chest, bonus: bonus)).data);
            int[] rarities = [.. find.equipments.Select(piece => piece.rarity), .. find.alchemy_stones.Select(stone => stone.rarity)];

            Assert.Equal(size, rarities.Length);
            // A countdown of 0 or less counts as no promise. Otherwise it must fall inside this
            // purchase: 4 openings left binds a pack of ten but not a single chest. One piece of
            // the promised rarity or better is enough.
            if (toMain > 0 && toMain <= size || toLesser > 0 && toLesser <= size) Assert.True(rarities.Max() >= (int)promised);
            if (isSpecial && toMain <= size) Assert.Contains(find.equipments, piece => DBHelper.IsSpecialEquipment(piece.e_name_code));
        }
    }

    /// <summary>
    /// Pays three times in the same currency, then fails on the fourth try: 7 - 2 - 2 - 2 leaves 1,
    /// which is less than the price of 2.
    /// </summary>
    [Theory]
    [InlineData("ruby", RewardType.ruby, "", ErrorCode.SHOP_NOT_ENOUGH_RUBY)]
    [InlineData("gold", RewardType.gold, "", ErrorCode.SHOP_NOT_ENOUGH_GOLD)]
    [InlineData("key_gold", RewardType.key, "gold", ErrorCode.SHOP_NOT_ENOUGH_KEY)]
    [InlineData("key_special", RewardType.key, "special", ErrorCode.SHOP_NOT_ENOUGH_KEY)]
    [InlineData("key_hero_shard", RewardType.key, "hero_shard", ErrorCode.SHOP_NOT_ENOUGH_KEY)]
    [InlineData("skip_ads_token", RewardType.skip_ads_token, "", ErrorCode.SHOP_NOT_ENOUGH_KEY)]
    public void EveryKindOfPurchaseTakesWhatIsNamedAndSurvivesAKill(string unit, RewardType kind, string code, int refusal)
    {
        Data.gold = Data.ruby = State.skip_ads_token = State.keys[code] = 7;
        // The normal and the alternative price are equal, so single and tenfold purchases both
        // take 2.
        var status = new ShopSaleStatus(2, unit) { alt_price = 2, alt_price_unit = unit };
        Assert.Equal(1, OfflineLogic.BuyShopItem(Row("HeroShardChest1"), status, watchAds: false).success);
        Assert.Equal(1, OfflineLogic.Buy10ShopItem(Row("HeroShardChest1"), status, watchAds: false).success);
        Assert.Equal(1, OfflineLogic.BuyShopDailyItem(Row("DailyRune"), new(true, 2, unit)).success);
        Assert.Equal(refusal, OfflineLogic.BuyShopItem(Row("HeroShardChest1"), status, watchAds: false).error_code);

        // Restarting before the checks means the balance and the rune are read from what was
        // stored, not from what the purchases left in memory.
        KillAndStart();
        Assert.Equal((1, 1), (PlayerResourcesUtils.GetCurrentResourceAmount(kind, code), State.rune));
        // A tenfold purchase is recorded under its own code with the prefix 10_, apart from the
        // single one.
        Assert.Equal(["10_HeroShardChest1", "DailyRune", "HeroShardChest1"],
            DBHelper.GetList<DBPlayerShopItem>().Select(row => row.item_code).Order());
    }

    /// <summary>
    /// A price of 0 does not make an unaccepted unit pass. The ad case is refused because watchAds
    /// is false, so naming an ad as the price is not the same as having watched it.
    /// </summary>
    [Theory]
    [InlineData("gems")]
    [InlineData("rune")]
    [InlineData("usd")]
    [InlineData("ad")]
    public void WhatWasNotPaidIsNotSold(string unit) =>
        Assert.Equal(ErrorCode.SHOP_WRONG_TYPE, OfflineLogic.BuyShopItem(Row("Chest1"), new(0, unit), watchAds: false).error_code);

    [Fact]
    public void TheRuleRefusesBeyondARowsLimit()
    {
        var row = Row("Dice_Free");
        // Without its event running the row is refused with the same code as one that has reached
        // its limit.
        Assert.Equal(ErrorCode.SHOP_SOLD_OUT, Buy(row, watchAds: true).error_code);

        MiniEventUtils.SetActiveEvent(MiniEventType.Monopoly);
        for (int count = 0; count < row.data.max_buy; count++) Assert.Equal(1, Buy(row, watchAds: true).success);
        Assert.Equal(ErrorCode.SHOP_SOLD_OUT, Buy(row, watchAds: true).error_code);
    }

    [Fact]
    public void AChestRestsAfterItsAdAndSellsForAKeyOrRubiesMeanwhile()
    {
        var chest = Row("Chest1");
        Assert.True(ShopUtils.GetChestStatus(chest).ads_available);
        Buy(chest, watchAds: true);
        // The ad starts a wait of 240 minutes, during which the chest costs 80 rubies.
        Assert.Equal(new ShopSaleStatus(80, "ruby") { sale_wait = 240 }, ShopUtils.GetChestStatus(chest));

        State.keys["silver"] = 1;
        // Turning the clock back three days must not stretch the wait: it still reads 240, not 240
        // + 4,320 minutes.
        Pass(TimeSpan.FromDays(-3));
        // A held key is preferred to rubies; banKeys below brings the ruby price back although the
        // key is still there.
        Assert.Equal(new ShopSaleStatus(1, "key_silver") { sale_wait = 240 }, ShopUtils.GetChestStatus(chest));
        Assert.Equal("ruby", ShopUtils.GetChestStatus(chest, banKeys: true).price_unit);

        // Undoes the step back and adds one minute more than the wait.
        Pass(TimeSpan.FromDays(3) + TimeSpan.FromMinutes(241));
        Assert.True(ShopUtils.GetChestStatus(chest).ads_available);
    }

    [Theory]
    [InlineData("Chest1", "silver")]
    [InlineData("PetChest1", "pet_silver")]
    public void ARestingChestCallsOnlyWhoHoldsItsKey(string name, string key)
    {
        var chest = Row(name);
        // The ad has to be used up first, or the chest would be free to open without any key.
        Buy(chest, watchAds: true);
        Assert.False(ShopUtils.IsFreeToOpen(chest));
        State.keys[key] = 1;
        Assert.True(ShopUtils.IsFreeToOpen(chest));
    }

    [Fact]
    public void AGoldPackIsFreeOnceThenTwiceForAnAdAndAgainTomorrow()
    {
        var pack = Row("Gold1");
        // The query is lazy: the four purchases happen when ToList runs below, and enumerating it
        // a second time would buy again.
        var units = Enumerable.Range(0, 4).Select(_ =>
        {
            // The price is read before buying, and an ad is reported as watched just when that
            // price asks for one.
            var price = new ShopOrder(pack).Deal.Price;
            Assert.Equal(ShopUtils.GetPackAmount(pack), Some(Buy(pack, price.Kind == PriceKind.Ad).data).gold);
            return price.Unit;
        });
        Assert.Equal(["free", "ad", "ad", "ruby"], units.ToList());

        Pass(TimeSpan.FromDays(1));
        Assert.True(ShopUtils.CheckNewDay());
        Assert.Equal("free", ShopUtils.GetChestStatus(pack).price_unit);
        // A pack's figure is in thousandths of an hour of patrol gold: 4,000,000,000 stands for
        // 4,000,000 hours. The L keeps the expected product out of 32-bit arithmetic.
        Assert.Equal(4_000_000L * DBHelper.GetGoldPatrolHourly(), OfflineLogic.GoldOfPack(4_000_000_000));
    }

    [Fact]
    public void ADailyDealIsPricedByAllThatItGivesAndGoesByItsCountOfTheDay()
    {
        var row = Row("DailyMaterial");
        ShopUtils.GetDeal(row).sale = 0.3f;
        Assert.Equal(new ShopDailyStatus(true, 1050, "gold"), ShopUtils.GetShopDailyStatus(row));

        int held = State.material.Values.Sum();
        // The status is asked for anew on each try, so the fourth answer reflects the three
        // purchases before it.
        int[] answers = [.. Enumerable.Range(0, 4).Select(_ => OfflineLogic.BuyShopDailyItem(row, ShopUtils.GetShopDailyStatus(row)).error_code)];
        Assert.Equal([0, 0, 0, ErrorCode.SHOP_SOLD_OUT], answers);
        // Three sales add 15 materials in total; the refused fourth adds none.
        Assert.Equal(held + 15, State.material.Values.Sum());

        Pass(TimeSpan.FromDays(1));
        ShopUtils.CheckShopDaily();
        Assert.Equal(1, OfflineLogic.BuyShopDailyItem(row, ShopUtils.GetShopDailyStatus(row)).success);
    }

    [Fact]
    public void TheTabBeginsWhereItsMarkCalls()
    {
        State.play_story_mode_count = 3;
        Assert.Equal(ShopCategory.Chest, ShopUtils.FirstSection());
        // Stamping the chests as just opened puts them to rest, which moves the start on to the
        // gold section.
        ShopUtils.GetRows(ShopCategory.Chest).ForEach(chest => DBHelper.SetChestTime(chest.name_code, MyTimeManager.Now));
        Assert.Equal(ShopCategory.Gold, ShopUtils.FirstSection());
        // One use spends the free pack but leaves its ads, so gold still calls; a count of 9 is
        // past those too.
        ShopUtils.GetRows(ShopCategory.Gold).ForEach(pack => DBHelper.SetShopItemFree(pack.name_code, 1));
        Assert.Equal(ShopCategory.Gold, ShopUtils.FirstSection());
        ShopUtils.GetRows(ShopCategory.Gold).ForEach(pack => DBHelper.SetShopItemFree(pack.name_code, 9));
        Assert.Equal(ShopCategory.Daily, ShopUtils.FirstSection());
    }

    [Fact]
    public void ThePetsFreeDealDoesNotLightTheShop()
    {
        State.play_story_mode_count = 3;
        Assert.True(ShopUtils.HasFreeOrAdsDaily());
        // Using up the listed daily rows is enough to put the mark out, whatever GetPetDeals still
        // offers.
        ShopUtils.GetRows(ShopCategory.Daily).ForEach(row => ShopUtils.GetDeal(row).buy_count = 9);
        Assert.False(ShopUtils.HasFreeOrAdsDaily());
        Assert.Equal((6, 3), (ShopUtils.GetRows(ShopCategory.Daily).Count, ShopUtils.GetPetDeals().Count));
    }

    [Fact]
    public void TenChestsPaidWithMoneyAreTen() =>
        Assert.Equal(10, Some(Await(OfflineLogic.PurchaseShopItem(new(), Row("SpecialChest1"), times: 10)).data).equipments.Count);

    [Fact]
    public void ARowWithoutItsBoxIsNeitherShownNorSold()
    {
        var row = Row("SkipAds2");
        // Changes the loaded row in place, which works because the listing and the purchase see
        // the same object.
        row.box = "Gone";
        Assert.Equal(["SkipAds1", "SkipAds3"], ShopUtils.GetRows(ShopCategory.SkipAds).Select(shown => shown.name_code));
        Assert.Equal((0, 100_000_000), (Buy(row).success, Data.ruby));
    }

    [Fact]
    public void ASelectionChestMustBeHeldWhateverItsCellSays()
    {
        const ChestSelectItemType Kind = ChestSelectItemType.Equipment;
        // The cell claims 5 chests while the state below holds 1, so a second opening shows which
        // of the two is believed.
        var chest = new ItemRewardData { type = RewardType.equipment, rarity = (int)ItemRarity.Rare, count = 5 };
        string choice = Some(ChestSelectUtils.GetChoices(Kind, chest)[1].name_code);
        State.SetChestSelectByRarity(Kind, ItemRarity.Rare, 1);

        // A refused choice must not use up the chest, since the next opening still succeeds with
        // the one held.
        Assert.Equal(0, OfflineLogic.OpenSelectionChest(Kind, chest, "FrostStaff").success);
        var piece = Assert.Single(Some(OfflineLogic.OpenSelectionChest(Kind, chest, choice).data).equipments);
        Assert.Equal((choice, chest.rarity), (piece.e_name_code, piece.rarity));
        KillAndStart();
        Assert.Equal(0, OfflineLogic.OpenSelectionChest(Kind, chest, choice).success);
    }

    /// <summary>
    /// Holding 11 of 20 or 70 of 100 brings the offer and 3 of 20 does not; shards get none even at
    /// 19 of 20.
    /// </summary>
    [Theory]
    [InlineData(RewardType.hero_material, 3, 20, false)]
    [InlineData(RewardType.hero_material, 11, 20, true)]
    [InlineData(RewardType.material, 70, 100, true)]
    [InlineData(RewardType.shard, 19, 20, false)]
    public void AnAdIsOfferedToWhoLacksLittle(RewardType type, int held, int need, bool isOffered) =>
        Assert.Equal(isOffered, ResourceAdUtils.IsOffered(type, held, need));

    [Fact]
    public void TheDaysAdsForMaterialsRunOutButEachToolHasItsOwn()
    {
        Assert.True(ResourceAdUtils.IsOffered(RewardType.rune, 0, 1));
        // Eleven ads are watched but ten runes arrive, so the last one pays nothing. The limit is
        // shared with keys, while graveyard_TNT keeps a count of its own.
        for (int count = 0; count < 11; count++) OfflineLogic.WatchAdForResource(new() { item_type = "rune", amount = 1 });
        Assert.Equal(10, State.rune);
        Assert.False(ResourceAdUtils.IsOffered(RewardType.key, 0, 1));
        Assert.True(ResourceAdUtils.IsOffered(RewardType.graveyard_TNT, 0, 1));
    }

    static DBShopItem Row(string name) => Some(DBHelper.GetShopByNameCode(name));

    /// <summary>
    /// Moves on from the faked present, so successive calls add up and a negative span goes back.
    /// </summary>
    static void Pass(TimeSpan time) => Clock.Fake(Clock.UtcNow + time);

    /// <summary>
    /// Pays whatever the shop asks at this moment; tests that need a fixed price call OfflineLogic
    /// directly.
    /// </summary>
    static BaseRewardResponse Buy(DBShopItem row, bool watchAds = false, float bonus = 1) =>
        OfflineLogic.BuyShopItem(row, ShopUtils.GetChestStatus(row), watchAds, bonus);
}
