/*
 * Checks the queries that tell a player's progress: achievements, timed challenges, daily rewards,
 * the piggy bank, worlds and chest cooldowns. The tests write State or move the clock, then ask
 * DBHelper what is open, claimable or due. Some queries also record the visit they report, so the
 * order and number of calls matter.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class ProgressQueryTests : PlayerTest
{
    [Fact]
    public void AnAchievementChainShowsOneStepAtATime()
    {
        const string Variable = nameof(GameAchievementVariable.SpentRuby);
        var chain = DBHelper.GetListGameAchievementByVariable(Variable);
        void Claim(QuestRow step) => State.game_achievement_st[step.questId] = new() { questId = step.questId, m_IsClaimed = 1 };
        Assert.False(DBHelper.HasQuestUnclaim());

        State.UpdateGameAchievementPoint(Variable, chain[0].value);
        Assert.True(DBHelper.HasQuestUnclaim());
        // The goal moves on to the second step as soon as the first is reached, even before it is
        // claimed.
        Assert.Equal(chain[1].value, DBHelper.GetGameAchievementGoalPoint(GameAchievementVariable.SpentRuby));

        Claim(chain[0]);
        Assert.False(DBHelper.HasQuestUnclaim());
        Assert.Same(chain[1], DBHelper.GetLowestGameAchievementByVariable(Variable));

        State.UpdateGameAchievementPoint(Variable, int.MaxValue);
        chain.ForEach(Claim);
        // With the whole chain claimed, the query stays on the last step instead of returning
        // nothing.
        Assert.Same(chain[^1], DBHelper.GetLowestGameAchievementByVariable(Variable));
        Assert.Equal(chain[^1].value, DBHelper.GetGameAchievementGoalPoint(GameAchievementVariable.SpentRuby));
        Assert.False(DBHelper.IsDailyQuestCompleted("no such quest"));
    }

    [Fact]
    public void TheBeginnersChallengeGivesALateStartAWholeFirstDay()
    {
        DBHelper.ResetBeginngerChallenge();
        var days = new List<(int, double)>();
        for (int day = 0; day <= 8; day++, SkipDays(1))
            days.Add((DBHelper.GetCurrentDayChallenge(), Math.Round(DBHelper.GetChallengeTimeRemainInSeconds() / TimeSpan.SecondsPerHour)));

        // 180 hours are seven whole days plus the half day left at the start, so the day number
        // stays 1 on the second reading. The time left ends at 0, not below it.
        Assert.Equal([(1, 180), (1, 156), (2, 132), (3, 108), (4, 84), (5, 60), (6, 36), (7, 12), (8, 0)], days);
        Assert.Equal(DBHelper.Get7DaysChallengeData().Count, DBHelper.GetList7DaysChallengeConfig().listModel.Count);
    }

    [Fact]
    public void TheDailyRewardCountsVisitsAndStartsEachWeekUnclaimed()
    {
        // One to three days pass between visits, yet the reward day rises by just one, because
        // visits are counted and not dates.
        for (int day = 1; day <= 22; day++, SkipDays(day % 3 + 1))
        {
            Assert.True(DBHelper.IsNewDailyReward());
            // The first call records the visit, so a second one on the same day must say no.
            Assert.False(DBHelper.IsNewDailyReward());
            Assert.Equal((day, (day - 1) % 7 + 1), (DBHelper.GetCurrentDailyRewardDay(), DBHelper.GetDBDailyRewardByDay(day)?.day));
            // Chests come on even days and repeat after ten: day 12 gives chest 2, while day 11
            // gives none.
            Assert.Equal(day % 2 == 0 ? (day - 1) % 10 + 1 : null, DBHelper.GetDBDailyRewardChestByDay(day)?.day);
            Assert.False(DBHelper.IsDailyRewardClaimed(day));

            State.SetDailyReward(DBHelper.GetCurrentDailyRewardDayInWeek(), true);
            // On even days the chest is still waiting after the reward is taken, so something
            // remains unclaimed.
            Assert.Equal(day % 2 == 0, DBHelper.HasDailyRewardUnclaimed());
            State.SetDailyRewardChest(day, true);
            Assert.False(DBHelper.HasDailyRewardUnclaimed());
        }
    }

    [Fact]
    public void ANewDayIsAnyOtherDate()
    {
        DBHelper.ResetQuickPatrol();
        Assert.Equal((true, false, false), (DBHelper.CheckNewDayGraveyard(), DBHelper.CheckNewDayGraveyard(), DBHelper.IsNewPatrolDay()));

        State.SetGraveyardPurchaseCount("pickaxe", 2);
        // A month back is an earlier date, mostly with the same day number, so neither a "later
        // than" test nor comparing days of the month would notice it.
        Clock.Fake(Clock.UtcNow.AddMonths(-1));

        Assert.Equal((true, true), (DBHelper.CheckNewDayGraveyard(), DBHelper.IsNewPatrolDay()));
        Assert.Empty(State.graveyard_purchase_count);
    }

    [Fact]
    public void ThePiggyBankFillsIsBoughtAndStopsAtItsLastLevel()
    {
        DBHelper.AddPiggybankPoint();
        Assert.Equal(0, State.piggy_bank_point);

        State.SetUnlockedFeature(GameFeature.PiggyBank);
        var items = DBHelper.GetListShopItemsByCategory("PiggyBank");
        foreach (var (level, goal) in PiggyBankConfig.GetPiggyPointGoal().Index())
        {
            Assert.False(DBHelper.CanGetPiggyBank());
            Assert.Equal((level, DBHelper.GetPiggyBankReward(level)), (State.piggy_bank_level, DBHelper.GetCurrentPiggyBankReward()));

            for (int round = 0; round <= goal; round++) DBHelper.AddPiggybankPoint();
            Assert.True(DBHelper.CanGetPiggyBank());
            // A full bank already offers the next level's reward, before it has been bought.
            Assert.Equal(DBHelper.GetPiggyBankReward(level + 1), DBHelper.GetCurrentPiggyBankReward());
            // Buying the pack empties the bank and raises the level, which the next pass checks at
            // its start.
            DBHelper.SetShopBuy(items[level].name_code, 1);
        }
        DBHelper.CheckPiggyBankPurchase();
        Assert.Equal(items.Count - 1, State.piggy_bank_level);

        DBHelper.ResetPiggyBank();
        Assert.Equal((false, 0), (DBHelper.CanGetPiggyBank(), State.piggy_bank_level));
    }

    [Fact]
    public void WorldsOpenInOrderAndEndlessAfterTheLast()
    {
        int endless = DBHelper.GetListWorldEndless()[0].index;
        UserData.SetBestWorld(3);
        Assert.Equal([true, false, false, false], new[] { 3, 4, endless, -5 }.Select(DBHelper.CanPlayWorld));

        // Endless opens at best world 43 although max_world is 50, so that setting alone does not
        // decide it.
        Tune(("max_world", "50"));
        UserData.SetBestWorld(43);
        Assert.Equal([true, true], new[] { 42, endless }.Select(DBHelper.CanPlayWorld));
    }

    [Fact]
    public void TheChestsCooldownComesFromItsWorldOrTheGeneralShare()
    {
        Tune(("chest_ads_cooldown", """{"chap_1": 0.1, "max_cooldown": 0.5}"""));
        // World 1 has its own entry; world 2 has none and falls back to max_cooldown.
        Assert.Equal([0.1f, 0.5f], new[] { 1, 2 }.Select(DBHelper.GetChestAdsCooldownByPercent));

        Tune(("chest_ads_cooldown", "[0.3]"));
        Assert.Equal(0, DBHelper.GetChestAdsCooldownByPercent(1));
    }
}
