using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using SQLite;

namespace Gildrun.Tests;

public sealed class PassTests : HomeTest
{
    const string Super = nameof(MonthlyCardType.SuperMonthlyCard), Plain = nameof(MonthlyCardType.MonthlyCard);

    readonly List<bool> m_Answers = [];

    static DataAdRewards Ladder => State.GetAdRewards();

    static (float, int, int, float) Bonuses => (
        MathF.Round(MonthlyCardUtils.GetBonusPatrolEarning(), 2), MonthlyCardUtils.GetBonusQuickPatrol(),
        MonthlyCardUtils.GetBonusMaxStamina(), MonthlyCardUtils.GetBonusSGradeChance());

    [Fact]
    public void AFundIsBoughtOnceAndEachOfItsBoxesPaysOnceAndOnceMoreForAnAd()
    {
        Data.level = DBHelper.GetListDBGrowthFund()[0].level;
        long rubies = Data.ruby;
        Open<PopupGrowthFund>();
        Press("BoxFund1");
        PopupTooltip.Dismiss();
        Buy("m_BtnFund1", agree: false);
        Assert.Equal((rubies, 0), (Data.ruby, State.purchase_count));

        Buy("m_BtnFund1");
        Escape();
        Assert.Null(Shown("m_BtnFund1"));
        Press("BoxFund1");
        BackTo<PopupGrowthFund>();
        WatchAd("BoxFund1");
        BackTo<PopupGrowthFund>();
        Press("BoxFund1");
        Assert.False(PopupAd.IsOpen);

        KillAndStart();
        Assert.Equal((rubies + 200, 1, true), (Data.ruby, State.purchase_count, GrowthFundUtils.ShouldShowGrowthNoti()));
        Assert.False(GrowthFundUtils.IsPurchasedGF(GrowthFundType.Fund2));
    }

    [Fact]
    public void TheFundsFreeTrackAndTheLaddersChestsGiveSelectionChestsOfBothKinds()
    {
        var fund = DBHelper.GetListDBGrowthFund().SelectMany(row => row.reward_free);
        foreach (var rewards in new[] { fund, AdRewardsManager.GetDBAdRewardsBig().SelectMany(row => row.rewards) })
        {
            var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rewards);
            Assert.Contains(bundle.equipments, item => item.select_item);
            Assert.Contains(bundle.alchemy_stones, item => item.select_item);
        }
    }

    [Fact]
    public void TheLadderIsClimbedInOrderItsChestCountsTokensTooAndMidnightBeginsAnew()
    {
        Clear(4);
        State.skip_ads_token = 3;
        long gold = Data.gold;
        Open<PopupAdRewards>();
        Press("m_BtnChest");
        for (int rung = 0; rung < 3; rung++)
        {
            Press("m_BtnClaim");
            BackTo<PopupAdRewards>();
        }
        Assert.Equal((gold + 2100, 4, 3, 0), (Data.gold, Ladder.current_level, Ladder.ad_watched_today, State.ad_watched_for_show_remove_ad));
        Assert.Equal(0, OfflineLogic.ClimbAdLadder(AdRewardsManager.GetDBAdRewards()[0]).success);

        Press("m_BtnChest");
        BackTo<PopupAdRewards>();
        Assert.Equal((2, 0), (Ladder.current_level_big_reward, OfflineLogic.ClaimBigAdRewards().success));

        Press("m_BtnClaim");
        Pass(days: 1);
        FinishAd(toItsEnd: true);
        Assert.Equal((1, 1), (Ladder.current_level, Ladder.current_level_big_reward));
    }

    [Fact]
    public void ARungWithAPriceTakesItAndTheBoughtRefreshKeepsTheChests()
    {
        DBHelper.IsNewDailyAdRewards();
        (Ladder.current_level, Ladder.current_level_big_reward, Ladder.ad_watched_today) = (11, 3, 19);
        var rung = AdRewardsManager.GetDBAdRewards()[10];
        (rung.data.price_ruby, Data.ruby) = (40, 39);
        Assert.Equal(1, OfflineLogic.ClimbAdLadder(rung).ruby_need);
        Data.ruby = 40;
        Assert.Equal((1, 0), (OfflineLogic.ClimbAdLadder(rung).success, Data.ruby));

        // More ads than the chest wants make its bar no fuller than full.
        Open<PopupAdRewards>();
        Assert.Contains("10/10", Words(PopupAdRewards.instance?.Object));
        Buy("m_BtnRefresh");
        KillAndStart();
        Assert.Equal((1, 3, 19), (Ladder.current_level, Ladder.current_level_big_reward, Ladder.ad_watched_today));
    }

    [Fact]
    public void AMonthlyCardPaysForThirtyDaysAndItsBonusesEndWithIt()
    {
        var (rubies, mostStamina) = (Data.ruby, GameUtils.GetMaxStamina());
        Open<PopupMonthlyCard>();
        Buy("m_BtnBuy");
        BackTo<PopupMonthlyCard>();
        Buy("m_BtnBuy");
        BackTo<PopupMonthlyCard>();
        Press("m_BtnClaim");
        BackTo<PopupMonthlyCard>();
        WatchAd("m_BtnReClaim");
        BackTo<PopupMonthlyCard>();
        KillAndStart();
        Assert.Equal((rubies + 1700 + 300, mostStamina + 20), (Data.ruby, GameUtils.GetMaxStamina()));
        Assert.Equal((0.15f, 4, 20, 2), Bonuses);
        Assert.Equal(0, OfflineLogic.PurchaseMonthlyCard(new PurchaseItemData(), Plain).success);

        int paid = 0;
        for (int halfDay = 0; halfDay < 64; halfDay++)
        {
            paid += OfflineLogic.ClaimMonthlyCard(Super).success;
            Pass(days: 0.5);
        }
        Assert.Equal((30, false, mostStamina), (paid, MonthlyCardUtils.ShouldShowNoti(), GameUtils.GetMaxStamina()));
        Assert.Equal((0, 0, 0, 1), Bonuses);
    }

    [Fact]
    public void ThePetPassPaysItsWholeListAndIsForgottenWhenItEnds()
    {
        var row = InDialog<PetPassItem>("<PetPassItem/>");
        int told = 0;
        Messages.Observe(row, GameEvent.EVENT_CLAIM_PET_PASS, () => told++);
        row.UpdateUI();
        long rubies = Data.ruby;
        Seconds(0.5f);
        Press("m_BtnBuy", row.Object);
        Press("BtnBuy");
        SeeThrough(() => PopupManager.Top is null);
        Press("m_BtnClaim", row.Object);
        SeeThrough(() => PopupManager.Top is null);
        Assert.Equal((rubies + 320, 1), (Data.ruby, told));

        Pass(days: 30);
        Assert.Empty(State.monthly_card_data.m_OtherMonthlyCard);
        Assert.NotNull(Shown("m_BtnBuy", row.Object));
    }

    [Fact]
    public void APiggyBankSellsOnlyWhenFullMakesWayWhenItsTimeIsUpAndTheLastEndsThemAll()
    {
        Open<PopupPiggyBank>();
        Press("m_BtnBuy");
        Assert.False(PopupDemoStore.IsOpen);

        FillPiggy(level: 0);
        Pass(days: 1);
        Assert.Equal((1, 0, true), (State.piggy_bank_level, State.piggy_bank_point, PopupPiggyBank.IsOpen));

        FillPiggy(level: 5);
        Pass(days: 1);
        long rubies = Data.ruby;
        Buy("m_BtnBuy");
        KillAndStart();
        Assert.Equal((rubies + 2600, false, false), (Data.ruby, DBHelper.HasPiggyBank(), DBHelper.CanGetPiggyBank()));
    }

    [Fact]
    public void TheFirstPurchaseBringsItsGiftOnceAndQueuesItsLetterWithTheGoods()
    {
        Assert.Equal(0, OfflineLogic.ClaimFirstPurchaseReward().success);
        Platform.Reachable = false;
        OfflineLogic.PurchaseMonthlyCard(new PurchaseItemData(), Plain);
        KillAndStart();
        Assert.Single(UpdateTaskMgr.GetPendingTask(retryLimit: 0), task => task.name_code == TaskConstant.TASK_UPDATE_PURCHASE_REWARD);

        long rubies = Data.ruby;
        Open<PopupFirstTimePurchaseReward>();
        Press("m_BtnClaim");
        Assert.True(PopupChestOpen2.IsOpen);
        Assert.Equal((0, rubies + 300), (OfflineLogic.ClaimFirstPurchaseReward().success, Data.ruby));
        Assert.Single(DBHelper.GetListPlayerEquipmentItems(getPerkStat: false), piece => piece.special > 0 && piece.m_Rarity == (int)ItemRarity.Epic);
    }

    [Fact]
    public void DoingWithoutAdsIsOfferedByCountAndItsCallerAlwaysGetsOneAnswer()
    {
        Tune("step_show_remove_ad", "1");
        (State.ad_watched_for_show_remove_ad, State.total_remove_ads_show) = (2, 2);
        Assert.Equal((true, false), (PopupPurchaseRemoveAd.CheckShouldShow("test"), PopupPurchaseRemoveAd.IsOpen));
        State.ad_watched_for_show_remove_ad = 3;
        Data.level = 6;
        Assert.Equal((true, false), (PopupPurchaseRemoveAd.CheckShouldShow("a newcomer"), PopupPurchaseRemoveAd.IsOpen));
        Data.level = 7;
        PopupPurchaseRemoveAd.CheckShouldShow("test");
        Assert.Contains("-25%", Words(PopupManager.Top?.Object));

        var leftBehind = PopupPurchaseRemoveAd.ShowAsync("Interstitial");
        GoHome();
        Assert.False(Await(leftBehind));

        PopupPurchaseRemoveAd.getInstance().Show("test", m_Answers.Add);
        Seconds(0.5f);
        Buy("m_BtnBuy");
        Assert.Empty(m_Answers);
        SeeThrough(() => m_Answers.Count > 0);
        KillAndStart();
        Assert.Equal([true], m_Answers);
        Assert.Equal((true, false), (QLAdUtils.CheckRemoveAds(), PopupPurchaseRemoveAd.CheckShouldShow("test")));
    }

    [Fact]
    public void EndlessStaminaIsOfferedAfterThreeRefills()
    {
        (Data.level, State.count_buy_stamina_item) = (7, 2);
        Assert.Equal((true, false), (PopupBuyUnlimitedStamina.CheckShouldShow("ruby"), PopupBuyUnlimitedStamina.IsOpen));
        State.count_buy_stamina_item = 3;
        PopupBuyUnlimitedStamina.CheckShouldShow("ruby");
        Seconds(0.5f);
        Buy("m_BtnBuy");
        KillAndStart();
        Assert.Equal((DBStamina.Unlimited, 0), (Data.stamina.type, State.count_buy_stamina_item));
        Assert.False(PopupBuyUnlimitedStamina.CheckShouldShow("ruby"));
    }

    [Theory]
    [InlineData(7, 0, 0, 0, false, true)]
    [InlineData(7, 3, 0, 1, true, false)]
    [InlineData(7, 0, 6, 3, true, true)]
    [InlineData(7, 4, 5, 2, false, false)]
    [InlineData(6, 0, 6, 3, false, false)]
    public void TheBattlesPassesAreOfferedWhileACountStandsOnItsStep(int level, int byRuby, int byAd, int speedUps, bool magnet, bool speed)
    {
        Data.level = level;
        (State.count_blessing_magnet_ruby, State.count_blessing_magnet_ad, State.count_buy_speed_up) = (byRuby, byAd, speedUps);
        Assert.True(PopupBuyBlessingMagnet.CheckShouldShow(null) && PopupBuySpeedUp.CheckShouldShow(null));
        Assert.Equal((magnet, speed), (PopupBuyBlessingMagnet.IsOpen, PopupBuySpeedUp.IsOpen));
    }

    [Fact]
    public void TheBonusForAnAdComesAtEveryOtherOccasionUntilTheDaysAreTaken()
    {
        const string Place = WatchAdRewardUtils.WATCH_AD_REWARD_DAILY_MISSION;
        (Data.level, State.skip_ads_token) = (3, 9);
        var (gold, rubies) = (Data.gold, Data.ruby);
        List<int> offered = [];
        for (int chest = 0; chest < 10; chest++)
        {
            if (WatchAdRewardUtils.CheckReward(Place, gold: 1000, ruby: 5) is not { } bonus) continue;

            offered.Add(chest);
            WatchAdRewardUtils.AskWatchAdReward(Place, bonus, m_Answers.Add);
            Seconds(0.5f);
            Press(chest == 0 ? "BtnClose" : "m_BtnWatch");
            SeeThrough(() => m_Answers.Count == offered.Count);
        }
        Assert.Equal([0, 2, 4, 6], offered);
        Assert.Equal([false, true, true, true], m_Answers);
        Assert.Equal((gold + 1500, rubies + 9), (Data.gold, Data.ruby));
    }

    [Theory]
    [InlineData("btnReceive", 5)]
    [InlineData("BtnClose", 0)]
    public void TheGiftAfterAnAdLetsTheGameGoOnExactlyOnce(string button, int gift)
    {
        long rubies = Data.ruby;
        PopupInterRewards.getInstance().ShowReward("test", m_Answers.Add);
        Seconds(0.5f);
        Press(button);
        Assert.Equal((true, rubies + gift), (Assert.Single(m_Answers), Data.ruby));
    }

    [Theory]
    [InlineData(GameFeature.GrowthFund, typeof(PopupGrowthFund))]
    [InlineData(GameFeature.AdRewards, typeof(PopupAdRewards))]
    public void TheLessonLeadsThroughItsDoorHoweverCrowdedTheColumnIs(GameFeature feature, Type popup)
    {
        Clear(4);
        Data.level = 20;
        State.AddPlayCountByLevel(Data.level);
        foreach (var other in GameFeaturesUtils.GetListNewFeatureUnlock().Where(other => other != feature))
            GameFeaturesUtils.SetUnlockFeature(other);
        GameFeature[] crowd =
            [GameFeature.SeasonEvent, GameFeature.BeginnerChallenge, GameFeature.DailyReward, GameFeature.MonthlyCard, GameFeature.PiggyBank];
        foreach (var other in crowd) Change(HomeDoors.Of(other), door => new(door.Feature, door.Place, door.Name)
        {
            Ungated = true,
            Open = () => { },
            Badge = () => 1,
        });
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GoHome();

        var bot = new Bot();
        PlayUntil(() =>
        {
            bot.Act();
            return popup.IsInstanceOfType(PopupManager.Top);
        }, 30);
        Assert.True(TutorialMgr.IsTutorialOpened($"{feature}"));
    }

    [Theory]
    [InlineData(nameof(PopupGrowthFund), "m_BtnFund1")]
    [InlineData(nameof(PopupMonthlyCard), "m_BtnBuy")]
    [InlineData(nameof(PopupPiggyBank), "m_BtnBuy")]
    [InlineData(nameof(PopupAdRewards) + ".Late", "m_BtnRefresh")]
    [InlineData(nameof(PopupPurchaseRemoveAd), "m_BtnBuy")]
    [InlineData(nameof(PopupBuyUnlimitedStamina), "m_BtnBuy")]
    [InlineData(nameof(PopupBuySpeedUp), "m_BtnBuy")]
    [InlineData(nameof(PopupBuyBlessingMagnet), "m_BtnBuy")]
    public void APurchaseThatIsCutOffAtAnyOfItsWritesLeavesNothingAndCanBeMadeAgain(string popup, string button)
    {
        var sample = PopupSamples.Find(popup)!;
        DBHelper.IsNewDailyAdRewards();
        Ladder.current_level = 11;
        State.piggy_bank_point = PiggyBankConfig.GetPiggyPointGoal()[0];
        DBHelper.SetPiggyBankFullTime(MyTimeManager.Now);
        string before = Belongings();

        foreach (string table in (string[])[nameof(DBPlayerShopItem), nameof(DBUpdateTask), nameof(DBGameData)])
        {
            GoToStore();
            Tamper($"create trigger cut before insert on {table} begin select raise(fail, 'power cut'); end");
            Press("BtnBuy");
            ExpectError("power cut");
            ExpectError("Storing an operation");
            Tamper("drop trigger cut");
            Assert.Equal(before, Belongings());
            KillAndStart();
            Assert.Equal(before, Belongings());
        }
        ExpectError("An earlier write");

        GoToStore();
        Press("BtnBuy");
        string after = Belongings();
        KillAndStart();
        Assert.Equal((after, 1, 1), (Belongings(), State.purchase_count, DBHelper.GetList<DBPlayerShopItem>().Count));

        void GoToStore()
        {
            Platform.Reachable = false;
            GoHome();
            sample.Open();
            Seconds(1.5f);
            Press(button, sample.Shown?.Object);
            DBHelper.PersitGameData();
        }

        static void Tamper(string command)
        {
            using var file = new SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
            file.Execute(command);
        }

        static string Belongings() => Json.Write(new object[]
        {
            Data.ruby, Data.stamina.type, State.purchase_count, State.growth_fund_purchase, MonthlyCardUtils.IsRunning(Plain),
            DBHelper.GetShopBuy("PiggyBank1"), Ladder.current_level, QLAdUtils.CheckRemoveAds(), State.unlimited_speed_up,
            State.unlimited_blessing_magnet, DBHelper.GetList<DBPlayerShopItem>().Count,
            Queued().Count(task => task is TaskConstant.TASK_ADD_SHOP_ITEM or TaskConstant.TASK_UPDATE_PURCHASE_REWARD),
        });
    }

    static void Open<T>() where T : SingletonPopup<T>
    {
        SingletonPopup<T>.Open();
        Seconds(1);
    }

    static void BackTo<T>()
    {
        Seconds(0.5f);
        SeeThrough(() => PopupManager.Top is T);
        Seconds(2);
    }

    static void Buy(string button, bool agree = true)
    {
        Press(button);
        Assert.True(PopupDemoStore.IsOpen);
        Press(agree ? "BtnBuy" : "BtnClose");
    }

    static void Pass(double days)
    {
        Clock.Fake(Clock.UtcNow.AddDays(days));
        Seconds(1.5f);
    }

    static void FillPiggy(int level)
    {
        (State.piggy_bank_level, State.piggy_bank_point) = (level, PiggyBankConfig.GetPiggyPointGoal()[level]);
        DBHelper.SetPiggyBankFullTime(MyTimeManager.Now);
        Open<PopupPiggyBank>();
    }
}
