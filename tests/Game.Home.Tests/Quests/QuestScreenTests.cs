using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class QuestScreenTests : HomeTest
{
    static readonly GameFeature[] s_Features = [GameFeature.DailyMission, GameFeature.DailyReward, GameFeature.BeginnerChallenge];

    static List<string> OnTop => Words(PopupManager.Top?.Object);

    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(5, 5, 0)]
    [InlineData(10, 4, 0)]
    [InlineData(10, 5, 5)]
    [InlineData(10, 10, 4)]
    [InlineData(7, 5, 2)]
    public void TheChestsShownAreThePageOfTheNext(int chests, int claimed, int first) =>
        Assert.Equal(first, QuestChestPanel.FirstChestShown(chests, claimed));

    [Fact]
    public void EachQuestHasAPictureAndAWayOfItsOwn()
    {
        foreach (var book in (QuestBook[])[QuestBook.Daily, QuestBook.Weekly, QuestBook.Achievements])
            Assert.All(book.Quests, quest => QuestSign.Of(quest.variable));
        Assert.All(Enum.GetNames<SeasonEventQuestType>(), deed => QuestSign.Of(deed));
        Assert.All(Enum.GetValues<ChallengeQuestType>(), type => QuestSign.Of(type));
        Assert.All(Enum.GetNames<SeasonEventDailyQuestType>(), deed => EventDeeds.Of(deed));
    }

    [Theory]
    [InlineData(true, 20)]
    [InlineData(false, 10)]
    public void AQuestIsClaimedByItsButtonAndLaterOnceMoreForAWholeAd(bool toItsEnd, int tokens)
    {
        ComeHome(GameFeature.DailyMission);
        Press("btnQuest");
        Press("m_BtnMain");
        Controls.Click(Some(Shown("m_BtnSale")));
        Seconds(1.7f);
        Assert.IsType<PopupDailyQuest>(PopupManager.Top);

        Press("m_BtnSale");
        FinishAd(toItsEnd);
        Seconds(1);
        Assert.Equal(tokens, QuestBook.Daily.Tokens);
        Assert.Equal(toItsEnd ? 1 : 0, DBHelper.GetChallengeQuestPoint(ChallengeQuestType.WATCH_AD));
    }

    [Theory]
    [InlineData(PopupDailyQuest.Tab.Daily)]
    [InlineData(PopupDailyQuest.Tab.Weekly)]
    public void WhoClaimsRowAfterRowFindsEachWhereHeHasSeenIt(PopupDailyQuest.Tab tab)
    {
        var book = tab == PopupDailyQuest.Tab.Daily ? QuestBook.Daily : QuestBook.Weekly;
        ComeHome(GameFeature.DailyMission);
        book.Quests.ForEach(quest => book.Raise(quest.variable, quest.value));
        PopupDailyQuest.Open(tab);
        Seconds(1);
        var places = PopupManager.Top!.Object.GetAllInChildren<QuestCell>().Take(4).Select(Claim).ToList();
        foreach (var place in places)
        {
            Controls.Click(place);
            Seconds(1.1f);
        }
        Assert.Equal(places.Count, book.Quests.Count(book.IsClaimed));
        Assert.Equal((0, true), (State.ad_watched, PopupManager.Top is PopupDailyQuest));

        static Vector2 Claim(QuestCell row) => Some(row.Object.FindBelow("m_BtnMain")?.Get<Button>()).Rect.CanvasCenter;
    }

    [Fact]
    public void TheNextLinkOfAnAchievementComesToThePlaceOfTheLast()
    {
        var book = QuestBook.Achievements;
        string variable = book.Quests[2].variable;
        book.Raise(variable, int.MaxValue);
        ComeHome(GameFeature.DailyMission);
        PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement);
        Seconds(1);
        var place = Some(Shown("m_BtnMain")).Rect.CanvasCenter;
        Hammer(place, presses: 2, every: 1.1f);
        Assert.Equal(2, DBHelper.GetListGameAchievement().Count(row => row.variable == variable && book.IsClaimed(row)));
    }

    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(3, 0.6f)]
    [InlineData(3, 0.7f)]
    public void WhoHammersAtClaimWatchesNoAdAndSpendsNoTokenWhenTheLastIsTaken(int tokens, float every)
    {
        ComeHome(GameFeature.DailyMission);
        State.skip_ads_token = tokens;
        Press("btnQuest");
        Hammer(Some(Shown("m_BtnMain")).Rect.CanvasCenter, presses: 20, every);
        Assert.True(QuestBook.Daily.Tokens > 0);
        Assert.Equal((tokens, 0, false), (State.skip_ads_token, State.ad_watched, PopupAd.IsOpen));
    }

    [Fact]
    public void ByKeysOneClaimLeadsToTheNextAndNotToAnAd()
    {
        ComeHome(GameFeature.BeginnerChallenge);
        var quests = Challenge7DaysUtil.Quests.Where(quest => quest.day == 1).ToList();
        foreach (var quest in quests) State.challenge_7days.SetChallengePoint(quest.quest_type, quest.quest_goal);
        Popup7DaysChallenge.Open();
        Seconds(1);
        PlayUntil(() =>
        {
            Controls.Tap(Key.Enter);
            Seconds(1.5f);
            return quests.Count(Challenge7DaysUtil.IsClaimed) == 4;
        }, 20);
        Assert.Equal(0, State.ad_watched);
        Assert.False(PopupAd.IsOpen);
    }

    [Fact]
    public void ByKeysTheLastClaimLeadsToTheChestsThatWaitAndSoDoTheArrows()
    {
        ComeHome(GameFeature.DailyMission);
        var book = QuestBook.Daily;
        foreach (var quest in book.Quests.DistinctBy(quest => quest.variable).Take(4)) book.Raise(quest.variable, quest.value);
        Tap(Key.Down);
        PopupDailyQuest.Open(PopupDailyQuest.Tab.Daily);
        PlayUntil(() =>
        {
            Seconds(1.5f);
            if (Focus.Selected?.Object.Name == "m_BtnMain") Controls.Tap(Key.Enter);
            return !book.Quests.Exists(book.CanClaim);
        }, 20);
        Seconds(1);
        Assert.Equal("m_BtnChest", Focus.Selected?.Object.Name);

        foreach (var (from, way) in (List<(string, Key)>)[("tabDaily", Key.Down), ("m_BtnSale", Key.Up)])
        {
            Focus.Selected = PopupManager.Top!.Object.GetAllInChildren<Pressable>().Find(control => control.Object.Name == from);
            Tap(way);
            Assert.Equal("m_BtnChest", Focus.Selected?.Object.Name);
        }
    }

    [Fact]
    public void AfterTheLastClaimByKeysEnterStartsNothing()
    {
        ComeHome(GameFeature.DailyMission);
        PopupDailyQuest.Open(PopupDailyQuest.Tab.Daily);
        for (int press = 0; press < 20; press++)
        {
            Seconds(1.5f);
            Controls.Tap(Key.Enter);
        }
        Assert.True(QuestBook.Daily.Tokens > 0);
        Assert.Equal((0, false, true), (State.ad_watched, PopupAd.IsOpen, PopupManager.Top is PopupDailyQuest));
        Assert.False(Focus.Selected is Button { IsFree: false });

        // He goes on among the rows' buttons, and not from the tabs above them.
        foreach (string button in (string[])["m_BtnSale", "m_BtnMain", "m_BtnMain"])
        {
            Tap(Key.Down);
            Assert.Equal(button, Focus.Selected?.Object.Name);
        }
    }

    [Theory]
    [InlineData("weekly quest", "m_BtnSale")]
    [InlineData("first week", "m_BtnSale")]
    [InlineData("week's gift", "btnWatchAd")]
    public void ARefusedAdPaysNothingAndLeavesItsOffer(string place, string button)
    {
        ComeHome(GameFeature.DailyMission, GameFeature.BeginnerChallenge);
        QuestBook.Weekly.Quests.ForEach(QuestBook.Weekly.MarkClaimed);
        Challenge7DaysUtil.Quests.ForEach(quest => State.challenge_7days.SetChallengeQuestClaim(quest.c_uid, true));
        if (place == "weekly quest") PopupDailyQuest.Open(PopupDailyQuest.Tab.Weekly);
        else if (place == "first week") Popup7DaysChallenge.Open();
        else PopupWeeklyGift.getInstance().ShowDetail();
        Seconds(1);
        long before = Wealth();

        Press(button);
        FinishAd(toItsEnd: false);
        Seconds(1);
        Assert.Equal(before, Wealth());

        Press(button);
        FinishAd(toItsEnd: true);
        Seconds(1);
        Assert.True(Wealth() > before);

        static long Wealth() => Data.gold + Data.ruby + QuestBook.Weekly.Tokens + Challenge7DaysUtil.Tokens;
    }

    [Fact]
    public void AnOpenListFollowsTheLanguage()
    {
        ComeHome(GameFeature.DailyMission);
        Press("btnQuest");
        LanguageUtils.SetLanguage("pt");
        Seconds(1);

        Assert.Contains("Jogue um capítulo", OnTop);
        Assert.Contains("Jogue 3 capítulos", OnTop);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AReminderCallsOnlyToAGiftThatWaits(bool isTaken)
    {
        ComeHome(GameFeature.DailyReward);
        Escape();
        if (isTaken)
        {
            State.SetDailyReward(1, true);
            WeeklyGiftUtils.SetCheck(0);
        }
        List<string> shown = [];
        Reminders.getInstance().Shown += reminder => shown.Add(reminder.Title);

        LocalNotificationMgr.getInstance().SendNoti_DailyReward(LocalNotificationMgr.NotiType.Day2, test: true);
        Seconds(12);
        Assert.Equal(!isTaken, shown.Contains("Your gift is here"));
    }

    [Fact]
    public void TheFirstDailyChestIsFollowedByABonusForAnAd()
    {
        ComeHome(GameFeature.DailyMission);
        Data.level = 5;
        QuestBook.Daily.Set(nameof(DailyQuestVariable.DailyToken), 20);
        PopupDailyQuest.Open();
        Seconds(1);

        Press("m_BtnChest");
        SeeThrough(() => PopupWatchAdReward.IsOpen);
    }

    [Fact]
    public void GoClosesTheListAndLeadsToItsFeature()
    {
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Shop);
        ComeHome(GameFeature.DailyMission);
        Press("btnQuest");

        var chestQuest = PopupManager.Top?.Object.GetAllInChildren<QuestCell>().Find(cell => Words(cell.Object).Contains("Open a chest"));
        Press("m_BtnMain", Some(chestQuest).Object);
        Assert.Equal((false, SceneHome.HomeSubScreen.Shop), (PopupDailyQuest.IsOpen, Hub.m_CurHomeSubScreen));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AnotherDayLightsTheDoorAndRedrawsTheOpenList(int days)
    {
        ComeHome(GameFeature.DailyMission);
        QuestBook.Daily.MarkClaimed(QuestBook.Daily.Quests[0]);
        Hub.CheckGameFeaturesStatus();
        Assert.DoesNotContain("!", Words(Shown("btnQuest")?.Object));

        Skip(days);
        Assert.Contains("!", Words(Shown("btnQuest")?.Object));

        DailyQuestUtils.RecordAddDailyQuest(DailyQuestVariable.PlayMainChapter, 2);
        Press("btnQuest");
        Assert.Contains("2/3", OnTop);
        Skip(days);
        Assert.Contains("0/3", OnTop);
    }

    [Fact]
    public void TheCalendarOpensItselfOnceAndTurnsItsPageOnlyWhileItIsOpen()
    {
        ComeHome(GameFeature.DailyReward);
        Assert.True(PopupDailyReward.IsOpen);
        Press("btnWeeklyGift");
        Skip(1);
        Assert.DoesNotContain("Day 2", OnTop);

        Escape();
        Assert.Equal(2, OnTop.Count(word => word == "Claim"));
        Escape();
        Skip(1);
        Assert.Equal((false, 3), (PopupDailyReward.IsOpen, DBHelper.GetCurrentDailyRewardDay()));
    }

    [Fact]
    public void TheWeeksGiftLightsTheDoorButOpensNothing()
    {
        DailyRewardDoor.CheckStatusFeature_DailyReward();
        State.SetDailyReward(1, true);
        ComeHome(GameFeature.DailyReward);

        Assert.True(SceneHome.IsFree);
        Assert.Contains("!", Words(Shown("btnDailyReward")?.Object));
    }

    [Fact]
    public void ADayOfTheFirstWeekOpensUnderThePopupAndItsEndClosesIt()
    {
        ComeHome(GameFeature.BeginnerChallenge, GameFeature.DailyMission);
        Press("btnBeginnerChallenge");
        Assert.Equal(6, Locks());
        Skip(2);
        Assert.Equal(5, Locks());

        // He has come on a day, and not claimed what that is worth.
        long gold = Data.gold;
        Skip(6);
        Assert.False(Popup7DaysChallenge.IsOpen);
        Assert.Null(Shown("btnBeginnerChallenge"));
        PlayUntil(() => PopupMessage.IsOpen);
        Assert.Contains(Texts.Of("Home/left_prizes", "Quests, First steps"), OnTop);
        Assert.Equal((true, true, 0), (
            Data.gold > gold, Challenge7DaysUtil.IsClaimed(Challenge7DaysUtil.Quests[0]), OfflineLogic.TakeLeft().success));

        static int Locks() => Popup7DaysChallenge.getInstance().Object.GetAllInChildren<Image>()
            .Count(image => image.IsLive && image.Object.Name == "imgLock");
    }

    [Fact]
    public void AHeroAmongWhatWasLeftComesOnAPage()
    {
        OfflineLogic.Leave("GameFeatures/BeginnerChallenge", new OfferData { heroes = { ["Witch"] = 1 } });
        ComeHome();
        PlayUntil(() => PopupMessage.IsOpen);
    }

    [Fact]
    public void AGiftThatTheCalendarHasTurnedOverComesByItself()
    {
        ComeHome(GameFeature.DailyReward);
        State.daily_reward_total_day = 7;
        long gold = Data.gold;
        Skip(1);
        Assert.IsType<PopupDailyReward>(PopupManager.Top);
        Escape();
        PlayUntil(() => PopupMessage.IsOpen);

        Assert.Contains(Texts.Of("Home/left_prizes", "Daily gift"), OnTop);
        Assert.True(Data.gold > gold && State.prizes_left.Count == 0);
    }

    [Fact]
    public void TheQuestsOfADayArePaidOnTheNextAndToldOfInPassing()
    {
        ComeHome(GameFeature.DailyMission);
        for (int day = 1; day <= 6; day++)
        {
            long gold = Data.gold;
            TurnOffersAway();
            Skip(1);
            Assert.StartsWith($"{Texts.Of("Home/left_prizes", "Quests")}\n", Toast.instance?.Text);
            Assert.Contains($"Gold ×{AbbrevationUtils.AbbreviateNumber(Data.gold - gold)}", Toast.instance?.Text);
            Assert.False(PopupMessage.IsOpen);
        }
    }

    [Fact]
    public void WhatWasLeftInSeveralPlacesComesOnOnePage()
    {
        string[] places = ["Home/door_dailymission", "DailyReward/daily_reward_title", "GameFeatures/AdRewards", "GameFeatures/DailyChallenge"];
        foreach (string place in places) OfflineLogic.Leave(place, new OfferData { ruby = 10, gold = 10, rune = 1, revive = 1, keys = { ["gold"] = 1 } });
        long ruby = Data.ruby;
        GoHome();
        PlayUntil(() => PopupMessage.IsOpen);
        Assert.Contains(Texts.Of("Home/left_prizes", "Quests, Daily gift, Ad rewards, Daily challenge"), OnTop);
        Assert.True(Data.ruby >= ruby + 40);

        Controls.Tap(Key.Enter);
        PlayUntil(() => PopupManager.Top is PopupChestOpen2);
        SeeThrough(() => PopupManager.Top is not PopupChestOpen2);
        Assert.False(PopupMessage.IsOpen || Leftover.Tell());
    }

    [Fact]
    public void PopupsThatOnlyCountDownWriteNothing()
    {
        ComeHome(s_Features);
        PopupDailyQuest.Open();
        Popup7DaysChallenge.Open();
        Seconds(10);

        var statements = DBService.getInstance().StatementsOf(() =>
        {
            Hub.CheckGameFeaturesStatus();
            Seconds(5);
        });
        Assert.DoesNotContain(statements, statement => statement.Contains(nameof(DBGameData)));
    }

    [Fact]
    public void OnePressTakesAllChestsThatWaitAndTheLadderSlidesIntoTheNextWorld()
    {
        Clear(1);
        GameFeaturesUtils.GetListNewFeatureUnlock().ForEach(GameFeaturesUtils.SetUnlockFeature);
        GoHome();
        long ruby = Data.ruby;

        // As for one who finds the chests before they are announced.
        State.list_features_unlock.Remove(nameof(GameFeature.ChapterChest));
        Press("btnChapterChest");
        Press("buttonCollect");
        SeeThrough(() => PopupManager.Top is PopupWorldAchievement);
        Seconds(2);

        Assert.Equal((ruby + 20 + 30 + 50, 0), (Data.ruby, WorldUtils.CountGifts()));
        Assert.DoesNotContain(GameFeature.ChapterChest, GameFeaturesUtils.GetListNewFeatureUnlock());
        Assert.Contains(WorldUtils.GetTitle(DBHelper.GetListWorldStorys()[1]), OnTop);
        Assert.Equal("off", Shown("buttonCollect")?.Look);
    }

    [Theory]
    [InlineData(GameFeature.DailyMission, typeof(PopupDailyQuest))]
    [InlineData(GameFeature.DailyReward, typeof(PopupDailyReward))]
    [InlineData(GameFeature.BeginnerChallenge, typeof(Popup7DaysChallenge))]
    public void TheGuideLeadsThroughTheDoor(GameFeature feature, Type popup)
    {
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GoHome();
        PopupUnlockNewFeature.getInstance().Show(feature);
        var bot = new Bot();
        bool wasGuided = false;
        PlayUntil(() =>
        {
            wasGuided |= TutorialMgr.IsRunning;
            bot.Act();
            return popup.IsInstanceOfType(PopupManager.Top);
        }, 20);
        Seconds(1);
        Assert.Equal((true, false), (wasGuided, TutorialMgr.IsRunning));
    }

    static void ComeHome(params GameFeature[] features)
    {
        Array.ForEach(features, GameFeaturesUtils.SetUnlockFeature);
        GoHome();
    }

    static void Skip(int days)
    {
        Clock.Fake(Clock.UtcNow.AddDays(days));
        Seconds(2);
    }
}
