using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The events of the small games: when they run, and what they pay.</summary>
public sealed class MiniEventTests : HomeTest
{
    public MiniEventTests()
    {
        State.SetUnlockedFeature(GameFeature.DailyEvent);
        KnowTheTime();
    }

    [Fact]
    public void FourEventsThatOpenOnDifferentDaysPayEachQuestOnceADay()
    {
        var days = MiniEventUtils.Games.ToDictionary(game => game, _ => 0);
        var noon = Clock.UtcNow.Date.AddHours(12);
        for (int day = 0; day < 30; day++)
        {
            Clock.Fake(noon.AddDays(day).AddMinutes(day));
            if (day % 2 == 0 && day / 2 < MiniEventUtils.Games.Count)
                State.SetUnlockedFeature(MiniEventUtils.GetFeature(MiniEventUtils.Games[day / 2]));
            PopupDailyEvent.CheckStatus_MiniEvent();

            foreach (var game in MiniEventUtils.Games.Where(MiniEventUtils.CheckMiniEventAvailable))
            {
                days[game]++;
                var book = MiniEventQuestBook.Of(game);
                var quest = book.Today("easy")[^1];
                Assert.Equal(3, MiniEventUtils.GetRecord(game)!.mini_event_ad_play);
                Assert.Equal(1, OfflineLogic.SkipEventQuest(book, quest).success);
                MiniEventUtils.GetRecord(game)!.mini_event_ad_play = 0;

                // Neither another event nor another look begins the day anew.
                PopupDailyEvent.CheckStatus_MiniEvent();
                Assert.Equal(0, OfflineLogic.SkipEventQuest(book, quest).success);
            }
        }

        // Seven days of every ten, from the day on which each was unlocked.
        Assert.Equal([21, 21, 20, 18], days.Values);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasFinishedAndNotClaimedIsPaidOnceWhenTheNextDayBegins(bool atFestival)
    {
        var noon = Clock.UtcNow.Date.AddHours(12);
        Clock.Fake(noon);
        if (atFestival) FestivalStage.Open();
        else Begin(MiniEventType.Monopoly);
        EventQuestBook book = atFestival ? SeasonQuestBook.Festival : MiniEventQuestBook.Of(MiniEventType.Monopoly);
        List<EventDailyQuestRow> all = [.. book.Today("easy"), .. book.Today("hard")];
        foreach (var quest in all) book.Progress.SetDailyQuest(quest.questId, quest.value);
        OfflineLogic.ClaimEventQuest(book, all[0]);
        var owed = new OfferData();
        foreach (var quest in all.Skip(1).Append(book.SpecialRow!))
            owed.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards));
        var before = Purse();

        foreach (int day in new[] { 1, 0, 1 })
        {
            Clock.Fake(noon.AddDays(day));
            book.CheckNewDay();
            OfflineLogic.TakeLeft();
            Assert.Equal(
                (before.Gold + owed.gold, before.Ruby + owed.ruby, before.Tokens + owed.mini_event_monopoly_token + owed.season_event_token),
                Purse());
        }
        Assert.Equal(0, book.ClaimedCount);

        // Nothing is paid for a quest that was not finished.
        before = Purse();
        foreach (var quest in book.Rows) book.Progress.SetDailyQuest(quest.questId, 0);
        Clock.Fake(noon.AddDays(2));
        book.CheckNewDay();
        Assert.Equal((0, before), (OfflineLogic.TakeLeft().success, Purse()));

        (long Gold, long Ruby, int Tokens) Purse() =>
            (Data.gold, Data.ruby, atFestival ? DBHelper.GetUserEventToken() : MiniEventUtils.GetTokens(MiniEventType.Monopoly));
    }

    [Fact]
    public void TheQuestsOfARunsLastDayArePaidIntoTheNextRun()
    {
        State.SetUnlockedFeature(GameFeature.Monopoly);
        Assert.True(MiniEventUtils.Attend(MiniEventType.Monopoly));
        var book = MiniEventQuestBook.Of(MiniEventType.Monopoly);
        List<EventDailyQuestRow> all = [.. book.Today("easy"), .. book.Today("hard")];
        foreach (var quest in all) book.Progress.SetDailyQuest(quest.questId, quest.value);
        var owed = all.Append(book.SpecialRow!).Select(quest => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards)).ToList();
        long gold = Data.gold;

        Clock.Fake(Clock.UtcNow.AddDays(8));
        Assert.False(MiniEventUtils.Attend(MiniEventType.Monopoly));
        Clock.Fake(Clock.UtcNow.AddDays(3));
        foreach (int _ in new[] { 1, 2 }) Assert.True(MiniEventUtils.Attend(MiniEventType.Monopoly));
        OfflineLogic.TakeLeft();
        Assert.Equal(
            (gold + owed.Sum(prize => prize.gold), owed.Sum(prize => prize.mini_event_monopoly_token)),
            (Data.gold, MiniEventUtils.GetTokens(MiniEventType.Monopoly)));
    }

    [Fact]
    public void AGameAsksForOtherThingsThanTheFestivalDoesToday()
    {
        State.SetUnlockedFeature(GameFeature.SeasonEvent);
        FestivalStage.Open();
        var festival = SeasonEventUtils.GetSeasonEventUserData();
        festival.list_showed_easy_quest = ["easy_Login", "easy_OpenChest", "easy_GetGold"];
        festival.list_showed_hard_quest = ["hard_KillBoss", "hard_SpendStamina"];
        Begin(MiniEventType.BounceWick);

        var book = MiniEventQuestBook.Of(MiniEventType.BounceWick);
        var asked = book.Today("easy").Concat(book.Today("hard")).Select(quest => quest.variable).ToList();
        Assert.Equal(11, asked.Count);
        Assert.Empty(asked.Intersect(["Login", "OpenChest", "GetGold", "KillBoss", "SpendStamina"]));
    }

    [Fact]
    public void WhatAnAdPaysForIsTestedAgainAfterIt()
    {
        Begin(MiniEventType.Monopoly);
        var record = MiniEventUtils.GetRecord(MiniEventType.Monopoly)!;
        var board = MonopolyBoard.Lay()!;
        var book = MiniEventQuestBook.Of(MiniEventType.Monopoly);
        var quest = book.Today("easy")[^1];
        record.mini_event_ad_play = 1;
        (string What, Func<BaseResponse> Claim)[] paths =
        [
            ("a roll", () => OfflineLogic.RollMonopoly(board, byAd: true)),
            ("a quest", () => OfflineLogic.SkipEventQuest(book, quest)),
        ];
        foreach (var (what, claim) in paths) Assert.Equal((what, 1, 0), (what, claim().success, claim().success));
        Assert.Equal((1, 0), (record.today_play, record.mini_event_ad_play));
    }

    [Fact]
    public void AChestPaysOnceAndNotAfterTheEnd()
    {
        Begin(MiniEventType.Monopoly);
        State.mini_event_monopoly_data.current_cumulative_spins = 3;
        Assert.Equal(1, OfflineLogic.ClaimMiniEventChest(MiniEventType.Monopoly, 1).success);
        Assert.Equal(0, OfflineLogic.ClaimMiniEventChest(MiniEventType.Monopoly, 1).success);
        Assert.Equal(0, OfflineLogic.ClaimMiniEventChest(MiniEventType.Monopoly, 3).success);

        Clock.Fake(Clock.UtcNow.AddDays(8));
        Assert.Equal(ErrorCode.MINI_EVENT_END, OfflineLogic.ClaimMiniEventChest(MiniEventType.Monopoly, 2).error_code);
    }

    [Fact]
    public void WhatWasWonAndNotPickedUpIsPaidWhenTheRunIsOver()
    {
        Begin(MiniEventType.Monopoly);
        Begin(MiniEventType.Graveyard);
        State.mini_event_monopoly_data.current_cumulative_spins = 3;
        OfflineLogic.ClaimMiniEventChest(MiniEventType.Monopoly, 1);
        State.graveyard_total_tools_point = 2 * GraveyardEventUseTools.GetGoal() + 5;
        Assert.DoesNotContain(MiniEventUtils.Games, MiniEventUtils.Owes);

        // He comes when the next run is due already.
        State.SetUnlockedFeature(GameFeature.Monopoly);
        State.SetUnlockedFeature(GameFeature.Graveyard);
        Clock.Fake(Clock.UtcNow.AddDays(11));
        foreach (int _ in new[] { 1, 2 })
            Assert.True(MiniEventUtils.Attend(MiniEventType.Monopoly) && MiniEventUtils.Attend(MiniEventType.Graveyard));
        (int, int) OfGraveyard() => (State.prizes_left["GameFeatures/Graveyard"].ruby, State.prizes_left["GameFeatures/Graveyard"].training_material);
        Assert.Equal((20, 10), OfGraveyard());

        long ruby = Data.ruby;
        GoHome();
        Assert.StartsWith(Texts.Of("Home/left_prizes", "Dice board, Castle graveyard"), Toast.instance?.Text);
        Assert.InRange(Data.ruby - ruby, 40, 100);
    }

    [Fact]
    public void AnOfferForAnAdThatIsPressedTwicePaysOnce()
    {
        Begin(MiniEventType.WhackAMole);
        int tokens = MiniEventUtils.GetTokens(MiniEventType.WhackAMole);
        PopupMiniEventOffer.getInstance().Show(MiniEventType.WhackAMole);
        Seconds(1);
        var button = PopupManager.Top!.Object.GetAllInChildren<PriceButton>()[0].Button;
        Controls.Click(button);
        Click(button);
        FinishAd(toItsEnd: true);
        SeeThrough(() => PopupManager.Top is PopupMiniEventOffer);

        int bought = MiniEventUtils.GetTokens(MiniEventType.WhackAMole) - tokens;
        Assert.Equal((1, 1), (bought, MiniEventUtils.GetRecord(MiniEventType.WhackAMole)!.offer_buy_count["Mole_Free"]));
    }

    [Fact]
    public void AnotherQuestAsksOnlyWhenProgressWouldBeLost()
    {
        Begin(MiniEventType.Monopoly);
        var book = MiniEventQuestBook.Of(MiniEventType.Monopoly);
        (Data.ruby, long price) = (1000, book.ChangePrice("hard"));
        var page = PopupMonopoly.Open();
        page.ClickMissions();
        Seconds(1);
        ChangeFirst();
        Assert.Equal((1000 - price, false), (Data.ruby, PopupConfirmRuby.IsOpen));

        page.Hide();
        var quest = book.Today("hard")[0];
        book.Progress.SetDailyQuest(quest.questId, 1);
        (page = PopupMonopoly.Open()).ClickMissions();
        Seconds(1);
        ChangeFirst();
        Assert.Contains(Words(PopupManager.Top?.Object), words => words.Contains($"1/{quest.value}"));
        Press("BtnRuby");
        Assert.Equal(1000 - 2 * price, Data.ruby);

        void ChangeFirst()
        {
            page.Object.GetInChildren<EventQuestList>()!.Get<ScrollView>()!.Normalized = Vector2.Zero;
            Press(page.Object.FindBelow("hardQuestContain")!.GetInChildren<PriceButton>()!.Button);
        }
    }

    [Fact]
    public void ByKeysOneClaimLeadsToTheNextWhereverThePageScrolls()
    {
        Begin(MiniEventType.Monopoly);
        var book = MiniEventQuestBook.Of(MiniEventType.Monopoly);
        var (open, done) = (book.Today("easy")[0], book.Today("easy").Skip(1).Concat(book.Today("hard")).ToList());
        foreach (var quest in done) book.Progress.SetDailyQuest(quest.questId, quest.value);
        Tap(Key.Down);
        PopupMonopoly.Open().ClickMissions();
        Seconds(1);
        Hammer(presses: done.Count + 4, every: 1.2f);
        Assert.All(done, quest => Assert.True(book.Progress.IsDailyQuestClaimed(quest.questId), quest.variable));
        Assert.False(book.Progress.IsDailyQuestClaimed(open.questId));
    }

    [Fact]
    public void WithoutTheServersTimeACardStandsThereAndOpensNothing()
    {
        State.SetUnlockedFeature(GameFeature.Monopoly);
        Platform.Reachable = false;
        MyTimeManager.getInstance().ReloadServerTime();
        PlayUntil(() => !MyTimeManager.getInstance().IsTimeKnownOrAskedAgain, 30);

        PopupDailyEvent.Open();
        Seconds(1);
        var card = Assert.Single(PopupManager.Top!.Object.GetAllInChildren<MiniEventMonopoly>(), card => card.IsLive);
        Assert.Contains("?", Words(card.Object));
        card.OnClickPlay();
        Seconds(1);
        Assert.Equal((true, false), (Toast.IsOpen, PopupMonopoly.IsOpen));
        Assert.Empty(State.mini_event_time);
    }

    [Theory]
    [InlineData(GameFeature.Monopoly, typeof(PopupMonopoly))]
    [InlineData(GameFeature.WhackAMole, typeof(PopupWhackAMole))]
    [InlineData(GameFeature.BounceWick, typeof(PopupBounceWick))]
    [InlineData(GameFeature.Graveyard, typeof(PopupGraveyard))]
    public void AWayToAGameBeginsItsEventAndOpensItsPage(GameFeature feature, Type page)
    {
        State.SetUnlockedFeature(feature);
        GoHome();
        TurnOffersAway();
        List<string> shown = [];
        PopupManager.Shown += popup => shown.Add(popup.GetType().Name);
        GameFeaturesUtils.GoToFeature(feature);
        Seconds(1);
        Assert.Contains(page.Name, shown);
    }

    /// <summary>Has an event begin now.</summary>
    internal static void Begin(MiniEventType game)
    {
        MiniEventUtils.SetActiveEvent(game);
        MiniEventUtils.RecordLoginMiniEvent(game, 1);
    }

    void KnowTheTime()
    {
        MyTimeManager.getInstance().LoadServerTime();
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime, 30);
    }
}
