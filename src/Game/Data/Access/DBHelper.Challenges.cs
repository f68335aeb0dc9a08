/*
 * Runs the challenge of the player's first week and looks up the missions of the separate
 * challenge mode. The week's quests and rewards come from configuration, while progress, claims
 * and the start time sit in the player's challenge_7days. The current day is not stored but worked
 * out from that start time, and the checks for running, ended and time left build on it.
 */
using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public const int ChallengeDays = 7;

    public static List<DBChallengePeriod> Get7DaysChallengeData() => GetList<DBChallengePeriod>();

    public static List<DBChallengePeriod> Get7DaysChallengeData(ChallengeQuestType type) =>
        Group<DBChallengePeriod>(static row => row.quest_type, type.ToString());

    public static List<DBChallengePeriodReward> Get7DaysChallengeRewardData() => GetList<DBChallengePeriodReward>();

    public static Challenge7DaysConfig GetList7DaysChallengeConfig() => new(Models(Get7DaysChallengeData(), row =>
    {
        // A quest type that the enum does not name could never be counted, so its row is logged
        // once and left out, and the other quests still load.
        if (Enums.TryNamed(row.quest_type, out ChallengeQuestType type))
            return new Challenge7DaysModel($"{row.id}", row.day, type, row.quest_goal, [.. row.rewards]);

        Log.ErrorOnce($"The first week's quest {row.id} is left out: nothing counts \"{row.quest_type}\"");
        return null;
    }));

    public static Challenge7DaysRewardConfig GetList7DaysChallengeRewardConfig() => new(Get7DaysChallengeRewardData().ConvertAll(row =>
        new Challenge7DaysRewardModel($"{row.id}", row.index, row.token_goal, row.show_reward, [.. row.rewards])));

    /// <summary>Day 1 lasts until the second midnight after the start, so that a late start loses nothing.</summary>
    public static int GetCurrentDayChallenge() => (Today - State.challenge_7days.active_time).Days + 1;

    /// <summary>
    /// Moves the start back by day - 1 times 24 hours and keeps the time of day: 1 puts it at this
    /// moment, 3 at 48 hours ago. It does not save; the caller does.
    /// </summary>
    public static DateTime SetCurrentDayChallenge(int day) => State.challenge_7days.active_time = MyTimeManager.Now.AddDays(1 - day);

    public static void ResetBeginngerChallenge()
    {
        // The new record must be in place before the start is set, or the start would go to the
        // old one and be lost.
        State.challenge_7days = new Challenge7Days();
        SetCurrentDayChallenge(1);
        SaveGameData();
    }

    /// <summary>
    /// The lower bound counts when the start lies days ahead of today, for instance after the clock
    /// was set back: the week is then neither running nor ended.
    /// </summary>
    public static bool IsInChallenge7Days() => GetCurrentDayChallenge() is >= 1 and <= ChallengeDays;

    public static bool IsEndChallenge7Days() => GetCurrentDayChallenge() > ChallengeDays;

    /// <summary>It ends at the first midnight by which seven whole days have passed.</summary>
    public static double GetChallengeTimeRemainInSeconds()
    {
        // Agrees with the day count. A start on Monday at 15:00 gives the next Monday at 15:00,
        // rounded up to Tuesday 0:00, when day 8 begins; a start at exactly Monday 0:00 ends on
        // the next Monday 0:00 without rounding.
        var week = State.challenge_7days.active_time.AddDays(ChallengeDays);
        return IsInChallenge7Days() ? SecondsUntil(week == week.Date ? week : week.Date.AddDays(1)) : 0;
    }

    public static int GetLevelUnlockBeginnerChallenge() => GetConfigInt("level_unlock_beginner_challenge", 1);

    public static bool IsChallengeRewardClaim(int index, DBGameData? gameData = null) =>
        (gameData?.data ?? State).challenge_7days.challenge_progress_claimed.GetValueOrDefault(index);

    /// <summary>True above the goal; holding exactly the goal is not enough here.</summary>
    public static bool IsChalllengeRewardComplete(Challenge7DaysRewardModel reward) => State.challenge_7days.challenge_token > reward.token;

    /// <summary>
    /// A quest without an entry counts as unclaimed. A given record is read in place of the
    /// player's current state.
    /// </summary>
    public static bool IsChallengeQuestClaim(string questUid, DBGameData? gameData = null) =>
        (gameData?.data ?? State).challenge_7days.challenge_quest_claimed.GetValueOrDefault(questUid);

    public static bool IsChallengeQuestReClaim(string questUid) =>
        State.challenge_7days.challenge_quest_reclaimed.GetValueOrDefault(questUid);

    public static bool IsChallengeQuestComplete(Challenge7DaysModel quest) => GetChallengeQuestPoint(quest.quest_type) >= quest.quest_goal;

    public static int GetChallengeQuestPoint(ChallengeQuestType type) => State.challenge_7days.GetChallengeQuestPoint(type);

    public static List<DBChallengeMode> GetListChallenge() => GetList<DBChallengeMode>();

    public static List<DBChallengeMode> GetlistChallengeByChapter(int chapter) => All<DBChallengeMode>(row => row.world == chapter);

    public static DBChallengeMode? GetChallengeByIndex(int index) => GetItemById<DBChallengeMode>($"{index}");

    /// <summary>
    /// An unknown index gives a blank model instead of null, so callers cannot tell it by a null
    /// check.
    /// </summary>
    public static ChallengeMissionModel GetChallengeMissionModelByIndex(int index) =>
        GetChallengeByIndex(index) is { } row ? new() { m_ChapNumber = row.world, m_MissionNumber = row.number } : new();
}
