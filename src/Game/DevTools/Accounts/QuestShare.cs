/*
 * Fills quests, calendars and the first week's challenge for an account made by Reach. All of it
 * happens in Finish, because each of the three parts is given only when its feature is unlocked,
 * and Reach opens features just before. The changes are left in DBHelper's state, which Reach
 * saves once every share has finished.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Rules;

namespace Gildrun.DevTools;

/// <summary>A third day with the game, on which something waits in each list, on each bar and in each calendar.</summary>
public sealed class QuestShare : ReachShare
{
    const int Day = 3;
    const int KillsPerWorld = 1500, BossesPerWorld = 3;

    public override Task Finish(Reach reach)
    {
        // World 1 has no world won before it, so its achievements for chapters and kills are told
        // zero.
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyMission)) GiveQuests(worldsWon: reach.World - 1);
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyReward)) GiveCalendars();
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.BeginnerChallenge)) GiveFirstWeek();
        return Task.CompletedTask;
    }

    static void GiveQuests(int worldsWon)
    {
        QuestDayUtils.CheckStatusFeature_DailyQuest();
        Deeds.Tell(DailyQuestVariable.PlayMainChapter, 2);
        Deeds.Tell(WeeklyQuestVariable.PlayMainChapter, 12);
        Deeds.Tell(WeeklyQuestVariable.KillBoss, 20);
        Deeds.Tell(GameAchievementVariable.PlayMainChapter, worldsWon);
        // At world 20 there are 19 worlds won, hence 28,500 kills here and 57 bosses below.
        Deeds.Tell(GameAchievementVariable.KillEnemy, worldsWon * KillsPerWorld);
        Deeds.Tell(GameAchievementVariable.KillBoss, worldsWon * BossesPerWorld);
        Deeds.Tell(GameAchievementVariable.AccLevel, 0);
        Deeds.Tell(GameAchievementVariable.UpgradeTalent, DBHelper.GetListPlayerUpgrades().Sum(talent => talent.level));
        // DefaultIfEmpty yields 0 for a player without pieces, where Max alone would throw.
        Deeds.Tell(GameAchievementVariable.EquipmentLevel,
            DBHelper.GetList<DBPlayerEquipmentItem>().Select(piece => piece.level).DefaultIfEmpty().Max());
        Deeds.Tell(GameAchievementVariable.PetLevel, DBHelper.GetListPlayerPet().Select(pet => pet.level).DefaultIfEmpty().Max());

        DBHelper.State.daily_quest_record.daily_quest_token = 30;
        DBHelper.State.weekly_quest_record.weekly_quest_token = 20;
        QuestBook.Daily.CopyTokens();
        QuestBook.Weekly.CopyTokens();
    }

    static void GiveCalendars()
    {
        DailyRewardDoor.CheckStatusFeature_DailyReward();
        DBHelper.State.daily_reward_total_day = Day;
        DBHelper.State.SetDailyReward(1, true);

        var gifts = DBHelper.GetPlayerDailyGift();
        // Moves the first day back by two, so that today counts as day 3 with both ends included.
        gifts.first_day = gifts.first_day.AddDays(1 - Day);
        WeeklyGiftUtils.SetCheck(0);
    }

    static void GiveFirstWeek()
    {
        var week = DBHelper.State.challenge_7days;
        week.SetActiveTime();
        // Date drops the time of day, so the week begins at a midnight.
        week.active_time = week.active_time.Date.AddDays(1 - Day);
        week.challenge_token = 50;
        for (int day = 1; day <= Day; day++) Challenge7DaysUtil.RecordLoginChallenge(day);
    }
}
