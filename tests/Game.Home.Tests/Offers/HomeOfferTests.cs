using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class HomeOfferTests : OfferTest
{
    static readonly Type[] s_Unasked =
    [
        typeof(PopupComebackGift), typeof(PopupOfferMerge), typeof(PopupOfferAd), typeof(PopupOfferGold), typeof(PopupLimitedOffer),
        typeof(PopupOffer), typeof(PopupTimeTrial),
    ];

    [Fact]
    public void WhatIsDueComesOneAtATimeInItsOrderAndOnlyOnTheBattlesTab()
    {
        MakeAllDue();
        List<Type> shown = [];
        Visit(popup => shown.Add(popup.GetType()));
        Assert.Equal(s_Unasked, shown.Intersect(s_Unasked));
        Visit(popup => shown.Add(popup.GetType()));
        Assert.Single(shown, typeof(PopupTimeTrial));

        Hub.OpenTab(SceneHome.HomeSubScreen.Loadout);
        Pass(61);
        Hub.CheckGameFeaturesStatus();
        Seconds(1);
        Assert.Null(PopupManager.Top);
        Hub.OpenTab(SceneHome.HomeSubScreen.Battle);
        Seconds(1);
        Assert.True(PopupOfferAd.IsOpen);
    }

    [Theory]
    [InlineData(6, false)]
    [InlineData(7, true)]
    public void NothingForMoneyOpensUnaskedForABeginner(int level, bool asksForMoney)
    {
        MakeAllDue();
        FestivalStage.Open();
        GameFeaturesUtils.SetUnlockFeature(GameFeature.SeasonEvent);
        Tune("gold_offer_enable_level", "1");
        Data.level = level;

        List<string> forMoney = [], forNone = [];
        Visit(popup => (AsksForMoney(popup) ? forMoney : forNone).Add(popup.GetType().Name));
        string[] all = [nameof(PopupLimitedOffer), nameof(PopupOffer), nameof(PopupOfferGold), nameof(PopupSeasonEventOffer)];
        Assert.Equal(asksForMoney ? all : [], forMoney.Order());
        Assert.Contains(nameof(PopupOfferAd), forNone);

        // What he is told of as new must be more than a price, too.
        GameFeature[] sold = [GameFeature.MonthlyCard, GameFeature.PiggyBank, GameFeature.FirstPurchaseReward];
        if (!asksForMoney) Assert.DoesNotContain(sold, GameFeaturesUtils.CanUnlockFeature);

        static bool AsksForMoney(Popup popup) =>
            popup.Object.GetAllInChildren<PriceButton>().Any(button => button.IsLive && button.Deal is { Price.Kind: PriceKind.Money });
    }

    [Fact]
    public void ThePacksForPetsComeInTheHomeAndNeverOverTheMeadow()
    {
        foreach (var feature in new[] { GameFeature.Pet, GameFeature.EquipPet }) GameFeaturesUtils.SetUnlockFeature(feature);
        Tune("cf_max_home_popup_show", "99");
        State.offer_popup_time[PetUtils.AnyOffer] = MyTimeManager.Now;
        Visit(_ => { });
        State.offer_popup_time.Remove(PetUtils.AnyOffer);
        PopupPet.Open();
        Seconds(1);
        Assert.True(PopupManager.Top is PopupPet);
        PopupPetList.getInstance().ShowPopup(PopupPetListAction.List, PetSlot.none);
        Escape();
        Seconds(1);
        Assert.True(PopupManager.Top is PopupPet);

        Escape();
        Seconds(1);
        Assert.Contains(Texts.Of(OfferTexts.NameOf(Some(DBHelper.GetShopByNameCode("PetHeroPack")))), Words(PopupOffer.instance?.Object));
    }

    [Fact]
    public void InSixtyDaysEveryOfferComesAndNoneSoonerThanItsInterval()
    {
        const int WeekAwayFrom = 50;
        Dictionary<string, List<DateTime>> stamps = [];
        HashSet<string> adOffers = [];
        HashSet<Type> popups = [];
        var deeds = OfferDeeds.ForLimitedOffers;
        var start = Clock.UtcNow;
        for (int day = 0; day < 60; day++)
        {
            if (day == WeekAwayFrom) day += 7;
            Clock.Fake(start.AddDays(day));
            Data.level = 8 + day / 2;
            if (day % 3 == 2) Clear(1);
            if (day == 3) OfferDeeds.FindAPair();

            // What is left of the day's quests and the week's gifts would fill a purse that is to be empty.
            DailyQuestUtils.CheckNewDailyQuest();
            State.prizes_left.Clear();
            WeeklyGiftUtils.CheckNewDay();
            OfflineLogic.ClaimDailyGift(Some(WeeklyGiftUtils.Waiting), x2: false);
            deeds[day % deeds.Length]();
            if (day % deeds.Length == 1) OfferGoldUtils.CheckValidOfferGold(500);
            Announce();
            TimeTrialUtils.LoadTrial();
            foreach (int minutesLater in new[] { 0, 10, 55, 20, 40 })
            {
                Pass(minutesLater);
                int shown = 0;
                Visit(popup =>
                {
                    if (popup is not PopupComebackGift and not PopupDailyReward and not PopupMessage) shown++;
                    if (s_Unasked.Contains(popup.GetType())) Note(popup);
                });
                Assert.InRange(shown, 0, 1);
            }
        }

        Assert.Empty(s_Unasked.Except(popups));
        Assert.Empty(DBHelper.GetListOfferAd().Select(offer => offer.name_code).Except(adOffers));
        var rows = DBHelper.GetListShopItemsByCategories(["HomeOffers", "LimitedOffer"]).FindAll(row => row.cond_type != "Suggest");
        Assert.Empty(rows.Select(row => row.name_code).Except(stamps.Keys));
        Assert.All(rows, row => AssertApart(row.name_code, MyUtils.ParseTime(row.data.ao)));
        AssertApart(nameof(PopupOfferAd), DBHelper.GetConfigInt("offer_ad_interval", 0));
        AssertApart(nameof(PopupOfferGold), DBHelper.GetConfigInt("offer_gold_interval", 0));
        AssertApart(nameof(PopupLimitedOffer), DBHelper.GetConfigInt("limited_offer_interval", 0));
        AssertApart(nameof(PopupOffer), DBHelper.GetConfigInt("minute_between_2_home_offer", 0));
        AssertApart(nameof(PopupOfferMerge), DBHelper.GetConfigInt("minute_between_2_offer_merge", 0));

        void Note(Popup popup)
        {
            popups.Add(popup.GetType());
            Stamp(popup.GetType().Name);
            if (popup is PopupOfferAd) adOffers.Add(Some(OfferAdUtils.GetCurrentAdOffer()).name_code);
            if (popup is not (PopupOffer or PopupLimitedOffer)) return;

            var words = Words(popup.Object);
            Stamp(DBHelper.GetListShopItemsByCategories(["HomeOffers", "LimitedOffer"])
                .Single(row => words.Contains(Texts.Of(OfferTexts.NameOf(row)))).name_code);
        }

        void Stamp(string name) => stamps[name] = [.. stamps.GetValueOrDefault(name, []), MyTimeManager.Now];

        // A popup is noted a moment after it has opened.
        void AssertApart(string name, int minutes) => Assert.All(stamps[name].Zip(stamps[name].Skip(1)), pair =>
            Assert.True((pair.Second - pair.First).TotalMinutes > minutes - 0.1, $"{name} came at {pair.First} and at {pair.Second}"));
    }

    [Fact]
    public void ALockedFeatureNeitherStampsNorBeginsALimitedOffer()
    {
        OfferDeeds.LoseTwice();
        Data.level = 2;
        Assert.False(LimitedOfferMgr.getInstance().TriggerOffer());
        Assert.Equal((0, 0), (State.offer_popup_time.Count, State.offer_time.Count));

        Data.level = 8;
        Assert.True(LimitedOfferMgr.getInstance().TriggerOffer());
    }

    [Fact]
    public void AStrayEscapeDoesNotCloseAnOfferButItsEndDoesAndAConfirmedPurchaseIsStillDelivered()
    {
        OfferGoldUtils.CheckValidOfferGold(100);
        Opened<PopupOfferGold>();
        Tap(Key.Escape);
        Click("m_BtnBuy");
        Pass(61);
        Seconds(1.5f);
        Assert.False(PopupOfferGold.IsOpen || OfferGoldUtils.CanShowOfferGold());

        long gold = Data.gold;
        Click("BtnBuy");
        KillAndStart();
        Assert.Equal((gold + DBHelper.GetListGachaBox("OfferGold_10")[0].min, 1), (Data.gold, State.offer_gold_data.current_buy));
    }

    [Fact]
    public void TheGiftOnComingBackIsTakenByClosingItAndPaysOnce()
    {
        Assert.False(ComebackUtils.CheckShowComebackGift());
        Pass(7 * 24 * 60);
        long rubies = Data.ruby;
        Assert.True(ComebackUtils.CheckShowComebackGift());
        var gift = PopupComebackGift.getInstance();
        Seconds(0.5f);

        Tap(Key.Escape);
        gift.ClickReceive();
        TakeReward();
        Assert.Equal((rubies + 100, false), (Data.ruby, ComebackUtils.CheckShowComebackGift()));
    }

    [Fact]
    public void TheGiftOnComingBackWaitsForWhoQuitsBeforeHeHasTakenIt()
    {
        GamePlayerPrefs.SetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME, MyTimeManager.Now.AddDays(-7));
        SceneHome.HoldPopups();
        GoHome();
        KillAndStart();
        Assert.True(ComebackUtils.CheckShowComebackGift());
        KillAndStart();
        Assert.True(ComebackUtils.CheckShowComebackGift());

        long rubies = Data.ruby;
        PopupComebackGift.getInstance().ClickReceive();
        KillAndStart();
        Assert.Equal((rubies + 100, false), (Data.ruby, ComebackUtils.CheckShowComebackGift()));
    }

    [Fact]
    public void APackDoesNotPromiseAHeroWhomThePlayerHas()
    {
        var pack = Some(DBHelper.GetShopByNameCode("HeroPack"));
        Assert.Equal(Texts.Of("Shop/HeroPack_desc"), OfferTexts.DescriptionOf(pack));
        Assert.Equal((true, Texts.Of("Shop/HeroPack_desc_2")), (OfferTexts.TrialOf(pack) is not null, OfferTexts.LineOf(pack)));
        OfflineLogic.Grant(new OfferData { heroes = { ["Santa"] = 1 } }, "test");
        Assert.Equal(Texts.Of("Shop/hero_owned_desc"), OfferTexts.DescriptionOf(pack));
        Assert.Equal((null, ""), (OfferTexts.TrialOf(pack), OfferTexts.LineOf(pack)));
    }

    [Fact]
    public void ATimeTrialPaysOnceForAChapterClearedWhileItsClockRuns()
    {
        var trial = Some(TimeTrialUtils.GetCurrentTimeTrial());
        var popup = Opened<PopupTimeTrial>();
        Pass(60);
        Seconds(1);
        Assert.StartsWith("46595", string.Concat(Words(popup.Object).Where(word => word is [>= '0' and <= '9'])));
        Assert.Equal(0, OfflineLogic.ClaimTimeTrial(trial).success);

        Pass(2 * 24 * 60);
        Clear(2);
        Seconds(1);
        Assert.Equal((0, false), (OfflineLogic.ClaimTimeTrial(trial).success, Shows("btnClaim")));
        Assert.Contains("0/1", Words(popup.Object));
        long rubies = Data.ruby;
        Click("btnReset");
        Click("btnClaim");
        KillAndStart();
        Assert.Equal((0, rubies + 60), (OfflineLogic.ClaimTimeTrial(trial).success, Data.ruby));
        Assert.False(PopupTimeTrial.TriggerPopup(Data));
    }

    [Fact]
    public void ARaceThatWasWonInTimeWaitsForAPlayerWhoLooksLate()
    {
        Opened<PopupTimeTrial>().Hide();
        var trial = Some(TimeTrialUtils.GetCurrentTimeTrial());
        while (!TimeTrialUtils.IsComplete(trial))
            OfflineLogic.FinishWorld(isWin: true, new RoomModel { m_WorldID = UserData.GetBestWorld() }, 180, offerData: null);
        Pass(3 * 24 * 60);
        Assert.Equal(1, Some(HomeDoors.Of(GameFeature.TimeTrial)).CountWaiting());

        long rubies = Data.ruby;
        Assert.Contains("1/1", Words(Opened<PopupTimeTrial>().Object));
        Click("btnClaim");
        TakeReward();
        Assert.Equal(rubies + 60, Data.ruby);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(4, 3)]
    [InlineData(39, 0)]
    public void ARaceThatWasWonIsPaidThoughTheNextOneShowsAlready(int chapters, int daysLater)
    {
        Opened<PopupTimeTrial>().Hide();
        Clear(chapters);
        Assert.True(TimeTrialUtils.GetListTTCanShow().Count > 1);

        Pass(daysLater * 24 * 60);
        long rubies = Data.ruby;
        var door = Some(HomeDoors.Of(GameFeature.TimeTrial));
        Assert.Equal((true, 1), (door.IsOpen, door.CountWaiting()));
        Opened<PopupTimeTrial>();
        if (daysLater > 0) Click("btnReset");
        Click("btnClaim");
        TakeReward();
        Assert.Equal(rubies + 60, Data.ruby);

        Pass(60);
        Assert.Equal(double.PositiveInfinity, door.TimeLeft?.Invoke());
        Opened<PopupTimeTrial>();
        var next = Some(TimeTrialUtils.GetCurrentTimeTrial());
        Assert.Equal((TimeTrialUtils.GetListTTCanShow()[^1].name_code, TimeTrialUtils.IsComplete(next)), (next.name_code, Shows("btnClaim")));
        Assert.Equal(MyUtils.ParseTimeToSecond(next.time_available), TimeTrialUtils.GetSecondsLeft(next), 2d);
    }

    [Fact]
    public void TheTimeTrialsTutorialLeadsToItsPopupWhichStaysClosedAfterwards()
    {
        var bot = new Bot();
        bool wasLed = false;
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        State.list_features_unlock.Remove(nameof(GameFeature.TimeTrial));
        GoHome();
        PlayUntil(() =>
        {
            bot.Act();
            wasLed |= PopupTutorialMask.instance?.Target?.Object.Name == "btnTimeTrial";
            return PopupTimeTrial.IsOpen;
        });
        Assert.True(wasLed);
        Assert.True(TimeTrialUtils.IsInMission());

        // He has seen it, and is not reminded of it at once.
        PopupTimeTrial.instance?.Hide();
        Seconds(2);
        Assert.False(PopupTimeTrial.IsOpen);
    }

    /// <summary>Everything that opens unasked waits for the next visit, and that has room for all of it.</summary>
    void MakeAllDue()
    {
        GamePlayerPrefs.SetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME, MyTimeManager.Now.AddDays(-7));
        Outfit.Wear(Some(DBHelper.GetEquipmentByNameCode("MagicStaff")), (int)ItemRarity.Rare);
        OfferDeeds.LoseTwice();
        Announce();
        OfferGoldUtils.CheckValidOfferGold(500);
        TimeTrialUtils.LoadTrial();
        Tune("cf_max_home_popup_show", "99");
    }

    /// <summary>Comes home from a battle, and closes whatever opens by itself, which must be alone each time.</summary>
    void Visit(Action<Popup> offered)
    {
        ComeHome();
        for (Rest(); Canvas.TopDialog?.Get<Popup>() is { } popup; Rest())
        {
            Assert.Equal(1, SceneHome.m_PopupShowCount);
            offered(popup);
            popup.Hide();
        }

        void Rest()
        {
            Seconds(0.6f);
        }
    }

    void ComeHome()
    {
        SceneHome.Open(SceneConfig.SCENE_STORY_MODE);
        Seconds(0.2f);
        PlayUntil(() => SceneHome.instance is not null && !ScreenLoading.IS_SHOWING_LOADING_IMG);
    }
}
