/*
 * Checks the queries behind the season event and the mini events: progress, daily quests, lottery
 * boards, reward chests and check-ins. The tests change Progress or the mini event entries of
 * State directly and then ask DBHelper what can be drawn or claimed. Progress is looked up anew on
 * every use, so it follows a reset that happens in the middle of a test.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class EventQueryTests : PlayerTest
{
    static string Code => DBHelper.GetSeasonEventData().event_code;

    static SeasonEventData Progress => State.season_event_data;

    [Fact]
    public void EventProgressOutlivesAnEmptyTableButNotTheEvent()
    {
        var events = DBHelper.GetList<DBSeasonEventConfig>();
        DBHelper.GetSeasonEventData().season_event_token = 9;

        // With no event configured the token reads as 0, yet the stored 9 must survive until the
        // rows return.
        DBHelper.SaveConfigs<DBSeasonEventConfig>([]);
        Assert.Equal(0, DBHelper.GetUserEventToken());
        DBHelper.SaveConfigs(events);
        Assert.Equal(9, DBHelper.GetUserEventToken());

        // The row is changed in memory and not saved again, so this relies on the queries seeing
        // the same object. Another season number means another event, whose progress starts at 0
        // tokens and a last login of -1.
        events[0].season_number++;
        Assert.Equal((0, -1), (DBHelper.GetUserEventToken(), Progress.last_day_login));
    }

    [Fact]
    public void TheDaysQuestsAreDrawnOnceWithTheAdQuestOnTop()
    {
        // Three quests are asked for and four come back, because the ad quest is put in front of
        // the drawn ones.
        var easy = DBHelper.GetListSeasonEventDailyQuestModel(Code, "easy", 3, ["KillEnemy"]);

        Assert.Equal(4, easy.DistinctBy(quest => quest.namecode).Count());
        Assert.Equal(SeasonEventDailyQuestType.WatchQuestAd, easy[0].quest_type);
        Assert.DoesNotContain(easy, quest => quest.quest_type == SeasonEventDailyQuestType.KillEnemy);
        // Asking for five later the same day returns the same four, so the first call decides the
        // day's quests.
        Assert.Equal(Json.Write(easy), Json.Write(DBHelper.GetListSeasonEventDailyQuestModel(Code, "easy", 5)));
        Assert.DoesNotContain(DBHelper.GetInactiveSeasonEventDailyQuestModel(Code, "easy").quest?.namecode,
            Progress.list_showed_easy_quest);
        Assert.Empty(DBHelper.GetListSeasonEventDailyQuestModel(Code, "Hard", 5));

        foreach (var quest in easy) Progress.ClaimDailyQuest(quest.namecode);
        Progress.is_claimed_special_achievement = true;
        Assert.False(SeasonQuestBook.Festival.HasUnclaimed);
        // Taking back one claim and setting that quest's progress to its goal leaves exactly one
        // reward waiting.
        Progress.list_daily_quest_claimed.Remove(easy[0].namecode);
        Progress.SetDailyQuest(easy[0].namecode, easy[0].goal);
        Assert.True(SeasonQuestBook.Festival.HasUnclaimed);
    }

    [Fact]
    public void ADrawEndsWhenTheQuestsRunOutAndTakesTheAvoidedOnesLast()
    {
        string name = MiniEventUtils.GetMiniEventNameCode(MiniEventType.Monopoly);
        var rows = DBHelper.GetListDBMiniEventDailyQuestByDifficult(name, "hard");
        // Without an entry in mini_event_data nothing is drawn, so the entry has to be made before
        // the second call.
        Assert.Empty(DBHelper.GetListMiniEventDailyQuestModel(name, "hard", 99));

        State.mini_event_data[name] = new MiniEventData();
        // 99 is more than the table holds, so the draw must stop when the rows run out. The
        // avoided variable is still drawn, but comes last, and no inactive quest is left over.
        var drawn = DBHelper.GetListMiniEventDailyQuestModel(name, "hard", 99, [rows[0].variable]);

        Assert.Equal(rows.Count, drawn.Count);
        Assert.Equal(rows[0].variable, $"{drawn[^1].quest_type}");
        Assert.False(DBHelper.GetInactiveMiniEventDailyQuestModel(name, "hard").found);
    }

    [Fact]
    public void ADealtLotteryCompletesItsLinesByRandomPlaysAndKeepsOneForTheEnd()
    {
        static int CompleteLines() => Enumerable.Range(0, 12).Count(DBHelper.IsLotteryRewardClaimable);
        // The deal is random, so the rules are checked on fifty fresh boards.
        for (int board = 0; board < 50; board++)
        {
            DBHelper.ResetSeasonEventData();
            var rewards = DBHelper.GetListSeasonEventLotteryRewardModel(Code, 12).ConvertAll(line => line.reward_id);
            Assert.Equal(12, rewards.Distinct().Count());
            Assert.Equal(rewards, DBHelper.GetListSeasonEventLotteryRewardModel(Code, 12).ConvertAll(line => line.reward_id));
            // The ticket kept for the end must not be among those that can be uncovered before it.
            Assert.Distinct([.. Progress.list_claimable_lottery_ticket, Progress.last_lottery_ticket_to_claim]);

            Progress.list_claimed_lottery_ticket = [.. Progress.list_claimable_lottery_ticket];
            int beforeTheLast = CompleteLines();
            Progress.list_claimed_lottery_ticket.Add(Progress.last_lottery_ticket_to_claim);
            // The kept ticket has to complete at least one more line, and the finished board has
            // three to seven. With 4 lines before it, for example, 5 to 7 are accepted.
            Assert.InRange(CompleteLines(), Math.Max(3, beforeTheLast + 1), 7);
        }
    }

    [Theory]
    [InlineData(1, new[] { 5, 6, 7, 8, 9 })]
    [InlineData(5, new[] { 4, 8, 12, 16, 20 })]
    [InlineData(8, new[] { 2, 7, 12, 17, 22 })]
    [InlineData(11, new[] { 0, 6, 12, 18, 24 })]
    public void ALineIsClaimableOnceWhenItsFiveTicketsAreUncovered(int line, int[] tickets)
    {
        Progress.list_claimed_lottery_ticket = [.. tickets];
        // The range runs from -1 to 13, so numbers on both sides of the twelve lines must be
        // refused without an exception.
        Assert.Equal([line], Enumerable.Range(-1, 15).Where(DBHelper.IsLotteryRewardClaimable));

        Progress.list_claimed_lottery_reward.Add(line);
        Assert.False(DBHelper.IsLotteryRewardClaimable(line));
    }

    [Fact]
    public void AMiniEventCountsItsDaysAndKeepsChestsOnlyInsideItsWindow()
    {
        const MiniEventType Board = MiniEventType.Monopoly;
        // The days below are counted from the clock, so the test first waits until it runs on
        // server time.
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        string name = MiniEventUtils.GetMiniEventNameCode(Board);
        State.mini_event_data[name] = new MiniEventData();
        State.mini_event_time[name] = (MyTimeManager.Now, TimeSpan.FromDays(2));

        SkipDays(1);
        DBHelper.SetMiniEventRewardChestClaim(Board, 1, true);
        Assert.Equal((2, true), (DBHelper.GetCurrentMiniEventDay(Board), DBHelper.CheckDailyLoginMiniEvent(Board)));

        // Three days after the start the window of two days is over: the claim for day 2 is not
        // kept, while the one for day 1 remains.
        SkipDays(2);
        DBHelper.SetMiniEventRewardChestClaim(Board, 2, true);
        Assert.False(DBHelper.CheckDailyLoginMiniEvent(Board));
        Assert.Equal((true, false), (DBHelper.IsMiniEventRewardChestClaim(Board, 1), DBHelper.IsMiniEventRewardChestClaim(Board, 2)));
    }

    [Fact]
    public void TheCheckInWaitsForTodayAndThenForAMilestoneThatWasReached()
    {
        int milestone = DBHelper.GetListDBSeasonEventCheckinSum(Code).Min(row => row.day);
        Progress.SetLogin(milestone, true);
        Assert.True(DBHelper.IsHasUnclaimEventCheckin());

        Progress.ClaimCheckinDaily(milestone);
        Assert.False(DBHelper.IsHasUnclaimEventCheckin());

        // Claiming the earlier days brings the number of check-ins up to the milestone. Today's
        // claim alone was one check-in, so the milestone reward was not due before.
        for (int day = 1; day < milestone; day++) Progress.ClaimCheckinDaily(day);
        Assert.True(DBHelper.IsHasUnclaimEventCheckin());

        Progress.ClaimCheckinSum(milestone);
        Assert.False(DBHelper.IsHasUnclaimEventCheckin());
    }
}
