using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ShopScreenTests : HomeTest
{
    public ShopScreenTests()
    {
        Data.level = 7;
        Data.ruby = 1000;
        State.play_story_mode_count = 3;
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, false);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Shop);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Alchemy);

        // No announcement and no offer comes between the steps.
        SceneHome.HoldPopups();
        GoHome();
    }

    static int Receipts => DBHelper.GetList<DBPlayerShopItem>().Count;

    [Fact]
    public void EveryShippedRowSellsByEachOfItsUnitsForExactlyItsPriceAndOnlyOnceForTwoPresses()
    {
        var rows = DBHelper.GetListShopItems().Where(row => row.cond_type != "Fuse" && !row.RemovesAds);
        foreach (var row in rows)
        {
            State.skip_ads_token = 9;
            foreach (var way in new[] { ShopWay.Usual, ShopWay.Price, ShopWay.Ten })
            {
                if (new ShopOrder(row, way) is { Deal.IsOpen: true } order && (way == ShopWay.Usual || row.data.price_unit != "usd")) Buy(order);
            }
        }
    }

    [Theory]
    [InlineData("en")]
    [InlineData("pt")]
    public void AllElevenSectionsStandWithoutAFault(string language)
    {
        Clear(2);
        LanguageUtils.SetLanguage(language);
        Press("BtnShop");
        var tab = Some(UIShop.Shown).Object;
        Assert.Equal(11, tab.GetAllInChildren<ShopSection>().Count(section => section.IsLive));
        Assert.Empty(ScreenFaults.Of(tab));
    }

    [Theory]
    [InlineData(0, "Free (2)")]
    [InlineData(5, "1 (2)")]
    public void AGoldPackSaysHowOftenItIsHadForAnAdToday(int tokens, string price)
    {
        State.skip_ads_token = tokens;
        DBHelper.SetShopItemFree("Gold1", 1);
        Press("BtnShop");
        Assert.Contains(price, Words(Some(UIShop.Shown).Object.FindBelow("Gold1")));
    }

    [Fact]
    public void ADailyDealForManyRubiesShowsItselfInTheQuestion()
    {
        Press("BtnShop");
        var deal = ShopUtils.GetDeal(Row("DailyKey"));
        (deal.item_count, deal.sale, long before) = (2, 0, Data.ruby);
        Press(Some(Some(UIShop.Shown).Object.FindBelow("DailyKey")?.GetInChildren<PriceButton>()).Button);
        Assert.Equal((before, true), (Data.ruby, PopupConfirmRuby.IsOpen));
        Assert.True(PopupManager.Top?.Object.FindBelow("objectHolder")?.GetInChildren<ItemReward>()?.IsLive);
        Press("BtnRuby");
        Assert.Equal(before - 120, Data.ruby);
    }

    [Fact]
    public void KeysAloneLeadThroughTheWholeTabAndTurnItsPagesToTheLast()
    {
        Clear(5);
        Press("BtnShop");
        HashSet<ShopCategory> reached = [];
        foreach (var key in new[] { Key.Up, Key.Down, Key.Up })
        {
            for (int step = 0; step < 30; step++)
            {
                Controls.Tap(key);
                Seconds(0.4f);
                if (Focus.Selected?.Object.GetInParent<ShopSection>() is { } section) reached.Add(section.m_ShopCategory);
            }
        }
        Assert.Equal(11, reached.Count);

        ShopDoor.OnClickShop(ShopCategory.Offers);
        Seconds(1);
        Focus.Selected = Shown("btnRight");
        Tap(Key.Enter);
        Assert.Equal("btnLeft", Focus.Selected?.Object.Name);
    }

    [Fact]
    public void TheArrowsStopAtAPagerBeforeTheyComeToADearChestBeyondIt()
    {
        Clear(20);
        Press("BtnShop");
        ShopDoor.OnClickShop(ShopCategory.Alchemy);
        Seconds(1);
        Assert.Equal("btnRight", Walk(Key.Down)[0]);
        Assert.Equal("btnRight", Walk(Key.Up)[^1]);

        // What he comes by among the S weapons, until he has left them.
        static List<string> Walk(Key key)
        {
            List<string> names = [];
            for (int step = 0; step < 30; step++)
            {
                Controls.Tap(key);
                Seconds(0.4f);
                var section = Focus.Selected?.Object.GetInParent<ShopSection>();
                if (section?.m_ShopCategory == ShopCategory.WeaponS) names.Add(Some(Focus.Selected).Object.Name);
                else if (names.Count > 0) break;
            }
            return names;
        }
    }

    [Fact]
    public void TheFirstArrowLeadsToTheChestsThatTheShopHasOpenedWith()
    {
        Clear(2);
        Tap(Key.Down);
        Hub.OpenTab(SceneHome.HomeSubScreen.Shop);
        Some(UIShop.Shown).ScrollToCategory(ShopCategory.Chest);
        Seconds(2);
        var view = Some(Some(UIShop.Shown).Object.FindBelow("shopScroll")?.Get<ScrollView>());
        var place = view.Scrolled;
        Tap(Key.Down);
        Seconds(1);
        Assert.NotNull(Focus.Selected?.Object.GetInParent<ShopChestItem>());
        Assert.Equal(place, view.Scrolled);
    }

    [Fact]
    public void APadAloneOpensAChestForRubiesAndComesBackToItsPlace()
    {
        Press("BtnShop");
        for (int step = 0; step < 12 && Focus.Selected?.Object.Name != "btnPrice"; step++) Push(Key.PadDown);
        var place = Some(Focus.Selected);
        long price = Some(place.Get<PriceButton>()?.Deal).Price.Amount;
        Push(Key.PadA);
        Assert.True(PopupConfirmRuby.IsOpen);
        Push(Key.PadB);
        Assert.Equal((1000, place), (Data.ruby, Focus.Selected));

        Push(Key.PadA);
        Push(Key.PadRight);
        for (int press = 0; press < 30 && PopupManager.Top is not null; press++) Push(Key.PadA);
        Assert.Equal((1000 - price, 1, place), (Data.ruby, Receipts, Focus.Selected));

        void Push(Key key)
        {
            Tap(key);
            Seconds(0.9f);
        }
    }

    [Fact]
    public void WhoHammersAtAChestUsesHisKeysAndNoRubies()
    {
        State.keys["silver"] = 5;
        Press("BtnShop");
        var cell = Some(UIShop.Shown).Object.GetAllInChildren<ShopChestItem>().First(cell => cell.GetNameCode() == "Chest1");
        var chest = Some(Shown("ButtonRuby", below: cell.Object));
        chest.Object.GetInParent<ScrollView>()?.Reveal(chest.Rect);
        Seconds(2);
        Hammer(chest.Rect.CanvasCenter, presses: 50, every: 0.6f);
        Assert.Equal((0, 1000, 5), (DBHelper.GetKey("silver"), Data.ruby, Receipts));
    }

    [Fact]
    public void OnlyTheTopmostHostAnswersACell()
    {
        Press("BtnShop");
        PopupShop.getInstance().Show(ShopCategory.Gold);
        ShopHelper.Request(Row("Gold1"));
        Seconds(1);
        Assert.Equal((1, false), (Receipts, PopupAd.IsOpen));
    }

    [Fact]
    public void TheQuestionForAGoldPackNamesTheGoldThatComes()
    {
        new ShopOrder(Row("Gold2")).ToSale().Start(Hub);
        Assert.Contains($"×{ShopUtils.GetPackAmount(Row("Gold2")):N0}", Words(PopupManager.Top?.Object));
    }

    [Fact]
    public void WhoHasTakenTheFreeRubiesIsNotToldLaterThatTheyAreUnlocked()
    {
        for (int battle = 0; battle < 3; battle++) UserData.SetPlayStoryModeCount();
        Assert.Contains(GameFeature.FirstDailyRuby, GameFeaturesUtils.GetListNewFeatureUnlock());
        Buy(new ShopOrder(Row("DailyRuby")));
        Assert.DoesNotContain(GameFeature.FirstDailyRuby, GameFeaturesUtils.GetListNewFeatureUnlock());
    }

    [Fact]
    public void MidnightBringsNewDealsWhileTheTabIsOpen()
    {
        ShopUtils.GetDeal(Row("DailyRuby")).buy_count = 9;
        Press("BtnShop");
        var button = Some(Some(UIShop.Shown).Object.FindBelow("DailyRuby")?.GetInChildren<PriceButton>());
        Assert.Equal("off", button.Button.Look);

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Seconds(2);
        Assert.Equal("go", button.Button.Look);
    }

    [Fact]
    public void TooFewKeysOpenThePopupForThatKeyWhoseAdGivesWhatIsMissing()
    {
        State.keys["pet_silver"] = 1;
        ErrorMgr.ShowError(OfflineLogic.BuyShopItem(Row("PetChest2"), new(3, "key_pet_silver"), watchAds: false));
        Seconds(1);
        Assert.Equal("2", Part<Label>("txtAmount").Text);

        WatchAd("m_BtnWatch");
        Assert.Equal((3, false), (DBHelper.GetKey("pet_silver"), PopupNotEnoughResource.IsOpen));
    }

    [Fact]
    public void AWayOutOfAShortageClosesWhatLiesOverIt()
    {
        PopupSmallInfo.Open();
        Shortage.Show(Price.Of(RewardType.shard, 10, "Ninja"));
        Seconds(1);
        Press("BtnGo");
        Assert.Equal((0, SceneHome.HomeSubScreen.Shop), (SceneHome.m_PopupShowCount, Hub.m_CurHomeSubScreen));
    }

    [Fact]
    public void MissingGoldIsSoldForRubiesAndMissingRubiesLeadToThePackThatCoversThem()
    {
        const int Missing = 50_000;
        int price = PopupBuyGold.GetRubyPrice(Missing), obtained = 0;
        Data.gold = 0;
        Data.ruby = price - 100;
        Shortage.Show(Price.Gold(Missing), () => obtained++);
        Seconds(1);
        Press("m_BtnBuy");
        var packs = Some(PopupShopInstant.instance).Object.GetAllInChildren<ShopItem>().Where(cell => cell.IsLive);
        Assert.Equal(["Ruby2", "Ruby6"], packs.Select(cell => cell.GetNameCode()));

        Escape();
        Data.ruby = price;
        Press("m_BtnBuy");
        SeeThrough(() => obtained == 1);
        Assert.Equal((Missing, 0), (Data.gold, Data.ruby));
    }

    [Fact]
    public void TheBarOfAShopPopupLeadsToMoreAsTheHeaderBelowItDoes()
    {
        PopupShopInstant.getInstance().Show(rubyNeed: 300, "test");
        Seconds(0.5f);
        Press("BtnPlus");
        Assert.IsType<PopupStamina>(PopupManager.Top);
        Escape();

        Press(PopupShopInstant.instance?.Object.GetAllInChildren<Button>().FindLast(button => button.Object.Name == "BtnPlus"));
        Assert.Equal((null, true), (PopupManager.Top, UIShop.Shown is not null));
    }

    [Fact]
    public void InABattleMissingRubiesLeadToAllPacksAndTheScreenBehindHearsWhenTheyClose()
    {
        int closings = 0;
        Messages.Observe(this, GameEvent.EVENT_SHOP_CLOSE, () => closings++);
        PopupBuyRuby.getInstance().Show(30, ingame: true);
        Seconds(1);
        Press("btnShop");
        Assert.Equal(6, Some(PopupShopIngame.instance).Object.GetAllInChildren<ShopItem>().Count(cell => cell.IsLive));
        Assert.True(PopupManager.HoldsPause);

        Escape();
        Assert.Equal((1, 0), (closings, SceneHome.m_PopupShowCount));
    }

    [Theory]
    [InlineData("m_BtnWatch", true)]
    [InlineData("BtnClose", false)]
    [InlineData("m_SceneShop", false)]
    public void TheTokenShopBeforeAnAdGivesExactlyOneAnswer(string button, bool isEarned)
    {
        List<bool> answers = [];
        GameConfigManager.AD_WATCHED_IN_SESSION = GameConfigManager.getInstance().CF_AD_WATCH_TO_SHOW_SKIP_ADS;
        QLAdUtils.ShowRewardedVideo("test", answers.Add);
        Seconds(1);
        Press(button);
        if (isEarned) FinishAd(toItsEnd: true);
        Seconds(1);
        Assert.Equal([isEarned], answers);
    }

    [Fact]
    public void AReducedRemovalOfAdsSellsTheSameThing()
    {
        Buy(new ShopOrder(Row("RemoveAds_Reduce25")));
        Assert.True(QLAdUtils.CheckRemoveAds());
        Assert.True(new ShopOrder(Row("RemoveAds")).Deal.IsSoldOut);
    }

    static DBShopItem Row(string name) => Some(DBHelper.GetShopByNameCode(name));

    static void Hold(Price price, long amount)
    {
        if (price.Item == RewardType.key) State.keys[price.Code] = (int)amount;
        else if (price.Item == RewardType.ruby) Data.ruby = amount;
        else Data.gold = amount;
    }

    /// <summary>First short of the price, or turning the store down; then for good.</summary>
    void Buy(ShopOrder order)
    {
        var price = order.Deal.Price;
        var sale = (order with { Name = order.Item.name_code }).ToSale();
        int receipts = Receipts, purchases = State.purchase_count;
        if (price.Kind is PriceKind.Item or PriceKind.Money)
        {
            if (price.Kind == PriceKind.Item) Hold(price, price.Amount - 1);
            var refused = sale.Run(Hub);
            PopupManager.CloseDialogs();
            Assert.False(Await(refused));
            Assert.Equal((receipts, purchases), (Receipts, State.purchase_count));
        }

        if (price.Kind == PriceKind.Item) Hold(price, price.Amount);
        var bought = sale.Run(Hub);
        sale.Start(Hub);
        if (PopupConfirmRuby.IsOpen) PopupConfirmRuby.instance?.ClickContinueWithRuby();
        if (PopupDemoStore.IsOpen) PopupDemoStore.instance?.ClickBuy();
        Frames(2);
        Assert.True(Receipts == receipts + 1, $"{order.Item.name_code} for {price.Unit}");
        if (price.Kind == PriceKind.Item) Assert.Equal(0, PlayerResourcesUtils.GetCurrentResourceAmount(price.Item, price.Code));
        Assert.Equal(purchases + (price.Kind == PriceKind.Money ? 1 : 0), State.purchase_count);
        PlayUntil(() =>
        {
            PopupManager.CloseDialogs();
            return bought.IsCompleted;
        });

        // The press after a gift buys nothing.
        Seconds(2);
    }
}
