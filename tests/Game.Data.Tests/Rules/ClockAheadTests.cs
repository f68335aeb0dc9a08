/*
 * Checks what becomes of timers, events, quests and cards when the clock jumps. The constructor
 * waits for server time and then sets the clock forty days past Noon, so each test begins in the
 * wrong future unless it sets Noon itself. The tests move on with Clock.Fake, and some restart the
 * game in between to see that the corrected state was also saved. Things that recur must count
 * from the corrected clock, while things that run out must keep their first beginning.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>The device's clock ran forty days ahead while the player played, and was then set right.</summary>
public sealed class ClockAheadTests : GuestTest
{
    /// <summary>
    /// Names the chest and the offers; beginning and looking must use the same key.
    /// </summary>
    const string Some = "some";

    static readonly DateTime s_Ahead = Noon.AddDays(40);

    /// <summary>What begins while the clock is ahead, and whether it has come back or begun anew.</summary>
    static readonly Dictionary<string, (Action Begin, Func<bool> HasCome)> s_Recurring = new()
    {
        ["patrol"] = (() => State.patrol_data.SetReceiveTime(), () => DBHelper.GetPatrolSpan() >= TimeSpan.SecondsPerDay),
        ["chest"] = (
            () => DBHelper.SetChestTime(Some, MyTimeManager.Now), () => MyTimeManager.Now - DBHelper.GetChestTime(Some) >= TimeSpan.FromDays(1)),
        ["offer"] = (() => DBHelper.StampOfferPopup(Some), () => DBHelper.GetMinutesSincePopup(Some) >= TimeSpan.MinutesPerDay),
        ["weekly quests"] = (() => WeeklyQuestUtils.CheckNewWeeklyQuest(), WeeklyQuestUtils.CheckNewWeeklyQuest),
        ["TNT"] = (UseTnt, () => CastleGraveyardUtils.CheckLoadGraveyardActiveItem(CastleGraveyardItemType.TNT)),
        ["arena"] = (UseTickets, () =>
        {
            // The tickets are refilled by this check, so it has to run before they are counted.
            ArenaUtils.CheckNewDay();
            return State.arena_ticket > 0;
        }
        ),
    };

    public ClockAheadTests()
    {
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        Clock.Fake(s_Ahead);
    }

    /// <summary>
    /// Only the names are handed to the theory; the actions are looked up in the test.
    /// </summary>
    public static TheoryData<string> Recurring => [.. s_Recurring.Keys];

    [Theory]
    [MemberData(nameof(Recurring))]
    public void WhatComesBackIsCountedFromTheMomentInWhichItIsSeen(string what)
    {
        var (begin, hasCome) = s_Recurring[what];
        begin();
        Clock.Fake(Noon);
        // This look also matters for what follows: it is the moment from which the waiting is
        // counted anew.
        Assert.False(hasCome());
        KillAndStart();

        // Eight days cover the longest wait, a week. The first stamp still lies 32 days ahead, so
        // a count from that stamp could not have come round.
        Clock.Fake(Noon.AddDays(8));
        Assert.True(hasCome());
    }

    [Fact]
    public void WhatRunsOutKeepsItsBeginning()
    {
        var window = new OfferWindow("2d");
        Assert.True(window.Check(Some));
        State.SetUnlockedFeature(GameFeature.Monopoly);
        Assert.True(MiniEventUtils.Attend(MiniEventType.Monopoly));
        // Marks this run of the event; a run begun anew would not keep the count.
        int token = ++State.mini_event_monopoly_data.current_cumulative_spins;

        Clock.Fake(Noon);
        Assert.Equal((true, true), (window.Check(Some), MiniEventUtils.Attend(MiniEventType.Monopoly)));
        // The window of two days opened on day 40. It is open on day 41 and shut on day 42, so the
        // look at Noon did not move its beginning.
        Clock.Fake(s_Ahead.AddDays(1));
        Assert.Equal((true, true), (window.Check(Some), MiniEventUtils.Attend(MiniEventType.Monopoly)));
        Assert.Equal(token, State.mini_event_monopoly_data.current_cumulative_spins);

        Clock.Fake(s_Ahead.AddDays(2));
        Assert.False(window.Check(Some));
    }

    [Fact]
    public void AClockInThePastDoesNotEndTheWeekOfTheQuests()
    {
        Clock.Fake(Noon);
        WeeklyQuestUtils.CheckNewWeeklyQuest();
        QuestBook.Weekly.Add(nameof(WeeklyQuestVariable.Login), 3);
        Clock.Fake(Noon.AddYears(-6));
        Assert.False(WeeklyQuestUtils.CheckNewWeeklyQuest());

        Clock.Fake(Noon.AddDays(2));
        // The two threes differ: Noon was day one, which makes this the third day, and three
        // points were added before the clock went back.
        Assert.Equal((false, 3, 3), (
            WeeklyQuestUtils.CheckNewWeeklyQuest(), WeeklyQuestUtils.GetCurrentWeeklyQuestDay(),
            QuestBook.Weekly.PointOf(nameof(WeeklyQuestVariable.Login))));
        Clock.Fake(Noon.AddDays(7));
        Assert.True(WeeklyQuestUtils.CheckNewWeeklyQuest());
    }

    [Fact]
    public void ARunThatAWrongClockHadEndedComesBackWithItsTokens()
    {
        Clock.Fake(Noon);
        Assert.All(MiniEventUtils.Games, game =>
        {
            State.SetUnlockedFeature(MiniEventUtils.GetFeature(game));
            Assert.True(MiniEventUtils.Attend(game));
        });
        (int, int, int, int, int) Tokens() => (
            State.mini_event_monopoly_data.mini_event_monopoly_token, State.mini_event_whackamole_data.mini_event_whackamole_token,
            State.mini_event_bouncewick_data.mini_event_bouncewick_token, State.graveyard_pickaxe, State.graveyard_current_level);
        // Five different amounts, so that a value restored to the wrong game would show.
        State.mini_event_monopoly_data.mini_event_monopoly_token = 20;
        State.mini_event_whackamole_data.mini_event_whackamole_token = 21;
        State.mini_event_bouncewick_data.mini_event_bouncewick_token = 22;
        (State.graveyard_pickaxe, State.graveyard_current_level) = (60, 4);
        var (before, start) = (Tokens(), MiniEventUtils.GetStart(MiniEventType.Monopoly));

        Clock.Fake(s_Ahead);
        foreach (var game in MiniEventUtils.Games) MiniEventUtils.Attend(game);
        // Makes sure that the wrong clock really did end runs; without this the test could pass
        // with nothing to restore.
        Assert.NotEqual(before, Tokens());
        // Saves the state with the runs ended, so what comes back must come from the saved game.
        DBHelper.PersitGameData();
        KillAndStart();

        Clock.Fake(Noon.AddDays(1));
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        Assert.All(MiniEventUtils.Games, game => Assert.True(MiniEventUtils.Attend(game)));
        Assert.Equal((before, start), (Tokens(), MiniEventUtils.GetStart(MiniEventType.Monopoly)));
    }

    [Fact]
    public void AnEventThatGoesOnHasItsNewDays()
    {
        State.SetUnlockedFeature(GameFeature.Monopoly);
        MiniEventUtils.Attend(MiniEventType.Monopoly);
        Clock.Fake(Noon);
        Assert.False(DBHelper.CheckDailyLoginMiniEvent(MiniEventType.Monopoly));

        Clock.Fake(Noon.AddDays(1));
        // The first look on the new day counts it, and the second finds it already counted.
        Assert.Equal(
            (true, false), (DBHelper.CheckDailyLoginMiniEvent(MiniEventType.Monopoly), DBHelper.CheckDailyLoginMiniEvent(MiniEventType.Monopoly)));
    }

    [Fact]
    public void NoDayOfAnEventBeginsTwice()
    {
        State.SetUnlockedFeature(GameFeature.Monopoly);
        MiniEventUtils.Attend(MiniEventType.Monopoly);
        // The event began on day 40. Neither going back to Noon nor returning to day 40 is a new
        // day, so last_day_login stays 1.
        foreach (var moment in new[] { Noon, s_Ahead })
        {
            Clock.Fake(moment);
            Assert.False(DBHelper.CheckDailyLoginMiniEvent(MiniEventType.Monopoly));
        }
        Assert.Equal(1, MiniEventUtils.GetRecord(MiniEventType.Monopoly)?.last_day_login);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACardPaysOnEachOfItsDaysOnce(bool isSecondClaim)
    {
        var card = new MonthlyCardModel(MonthlyCardType.MonthlyCard);
        card.Unlock();
        var bought = Clock.UtcNow;
        // The claims run in this order. Day 1 still pays after day 20 was claimed, as it had not
        // been claimed itself; the second visits to days 1 and 20 pay nothing.
        Assert.Equal([true, true, true, false, true, false, false], new[] { 0, 20, 1, 1, 2, 20, 1 }.Select(ClaimOn));

        bool ClaimOn(int day)
        {
            Clock.Fake(bought.AddDays(day));
            bool isDue = isSecondClaim ? MonthlyCardUtils.CanReClaimDailyReward(card) : MonthlyCardUtils.CanClaimDailyReward(card);
            // Claims only when due, since the outcome of later days depends on which days were
            // taken.
            if (isDue) _ = isSecondClaim ? card.SetReClaimTime() : card.SetClaimTime();
            return isDue;
        }
    }

    [Theory]
    [InlineData("SuperMonthlyCard")]
    [InlineData(MonthlyCardUtils.PetPass)]
    public void ACardThatWasBoughtOutlastsALookAtItByAWrongClock(string card)
    {
        Clock.Fake(Noon);
        MonthlyCardUtils.UnlockCustomCard(card).SetClaimTime();
        Clock.Fake(s_Ahead);
        // The second look meets a card that the first has already found to be over.
        for (int look = 0; look < 2; look++) MonthlyCardUtils.UpdateMonthlyCardStatus();
        Assert.False(MonthlyCardUtils.IsRunning(card));
        DBHelper.PersitGameData();
        KillAndStart();

        Clock.Fake(Noon.AddDays(1));
        MonthlyCardUtils.UpdateMonthlyCardStatus();
        Assert.Equal((true, true), (MonthlyCardUtils.IsRunning(card), MonthlyCardUtils.CanClaimDailyReward(card)));
        // Only the day of purchase is claimed, so the record of claims survived as well and day 1
        // is still due.
        Assert.Equal([0], MonthlyCardUtils.GetMonthlyCardByName(card)?.m_DaysClaimed);
    }

    static void UseTnt()
    {
        // With none left and the time of use set to now, the next one has to be waited for.
        State.graveyard_TNT = 0;
        CastleGraveyardUtils.SaveLastGraveyardActiveItemTime(CastleGraveyardItemType.TNT, MyTimeManager.Now);
    }

    static void UseTickets()
    {
        // Today's refill is done first, so that it cannot undo the emptying when the check runs
        // again.
        ArenaUtils.CheckNewDay();
        State.arena_ticket = 0;
    }
}
