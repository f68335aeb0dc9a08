using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Rules;

namespace Gildrun.Data;

// The daily reward counts the days on which the player came: a week of rewards, and a chest on every second day of ten.
public static partial class DBHelper
{
    const string DailyRewardStart = "daily_reward_start_time";
    const string DailyRewardLast = "daily_reward_last_time";
    const string AdRewardsLastDay = "ad_rewards_last_day";
    const string DailyRewardPlace = "DailyReward/daily_reward_title";
    const int ChestCycle = 10;

    /// <summary>Counts today, unless it is counted already; true when it did.</summary>
    public static bool IsNewDailyReward()
    {
        GetDailyRewardStartTime();
        return BeginNewDay(DailyRewardLast, state =>
        {
            int day = ++state.daily_reward_total_day;
            var chests = GetDailyRewardChestsLeft();
            chests.ForEach(past => state.SetDailyRewardChest(past, true));
            OfflineLogic.Leave(DailyRewardPlace, chests.Select(GetDBDailyRewardChestByDay).Select(PrizesOf));
            if (day == 1 || GetDailyRewardDayInWeek(day) != 1) return;

            var days = Enumerable.Range(day - DaysInWeek, DaysInWeek).Where(past => !IsDailyRewardClaimed(past));
            OfflineLogic.Leave(DailyRewardPlace, days.Select(GetDBDailyRewardByDay).Select(PrizesOf));
            state.ResetDailyReward();
        });
    }

    public static DateTime GetDailyRewardStartTime()
    {
        if (GetUserProperty(DailyRewardStart).Length == 0) SetDailyRewardStartTime();
        return GetDayStamp(DailyRewardStart, 0);
    }

    public static void SetDailyRewardStartTime() => StampToday(DailyRewardStart);

    public static DateTime GetDailyRewardLastTime() => GetDayStamp(DailyRewardLast, 2);

    public static void SetDailyRewardLastTime() => StampToday(DailyRewardLast);

    public static int GetCurrentDailyRewardDay() => State.daily_reward_total_day;

    public static int GetCurrentDailyRewardDayInWeek() => GetDailyRewardDayInWeek(GetCurrentDailyRewardDay());

    public static int GetDailyRewardDayInWeek(int day) => PlaceInCycle(day, DaysInWeek);

    /// <summary>The first day of the week that the player is in.</summary>
    public static int GetDailyRewardWeekStart() => FirstDayOfCycle(DaysInWeek);

    /// <summary>The days with a chest among the ten that the player is in.</summary>
    public static List<int> GetDailyRewardChestDays() => [.. Enumerable.Range(FirstDayOfCycle(ChestCycle), ChestCycle).Where(HasChest)];

    public static bool IsDailyRewardClaimed(int day) => State.listRewardedDailyReward.GetValueOrDefault(GetDailyRewardDayInWeek(day));

    public static bool IsDailyRewardChestClaimed(int day) => State.listRewardedChest.GetValueOrDefault(day);

    /// <summary>The chests that the player reached and left closed, and that the calendar shows no more.</summary>
    public static List<int> GetDailyRewardChestsLeft() =>
        [.. Enumerable.Range(1, FirstDayOfCycle(ChestCycle) - 1).Where(day => HasChest(day) && !IsDailyRewardChestClaimed(day))];

    public static bool HasDailyRewardUnclaimed() =>
        DaysOfCycleSoFar(ChestCycle).Any(day => HasChest(day) && !IsDailyRewardChestClaimed(day))
        || DaysOfCycleSoFar(DaysInWeek).Any(day => !IsDailyRewardClaimed(day));

    public static DBDailyGift? GetDBDailyRewardByDay(int day) =>
        GetDailyGiftConfig("daily").Find(row => row.day == GetDailyRewardDayInWeek(day));

    public static DBDailyGift? GetDBDailyRewardChestByDay(int day) =>
        HasChest(day) ? GetDailyGiftConfig("chest").Find(row => row.day == PlaceInCycle(day, ChestCycle)) : null;

    public static List<DBDailyGift> GetDailyGiftConfig(string? type) => All<DBDailyGift>(row => row.type == type);

    public static DailyGiftData GetPlayerDailyGift() => State.daily_gift ??= new DailyGiftData { first_day = Today, last_day = Today };

    public static DateTime GetLastLogin() => MyTimeManager.Now;

    /// <summary>The place is found in any letter case.</summary>
    public static DBWatchAdReward? GetWatchAdReward(string location) => Database.GetWatchAdReward(location);

    public static List<DBWatchAdReward> GetListWatchAdReward() => Database.GetListWatchAdReward();

    /// <summary>
    /// Starts the ladder of ad rewards anew, once a day; true when it did. Chests that wait to be opened are owed, unless it is the first ladder: ads
    /// count before that, too.
    /// </summary>
    public static bool IsNewDailyAdRewards() => BeginNewDay(AdRewardsLastDay, state =>
    {
        if (GetUserProperty(AdRewardsLastDay) != "")
            OfflineLogic.Leave("GameFeatures/AdRewards", AdRewardsManager.GetChestsLeft().Select(AdRewardsManager.GetBundle));
        state.ResetAdRewardData();
    });

    public static DateTime GetAdRewardsLastDay() => GetDayStamp(AdRewardsLastDay, 2);

    public static void SetAdRewardsLastTime() => StampToday(AdRewardsLastDay);

    public static double GetAdRewardsTimeRemainInSeconds() => GameUtils.GetTimeRemainIndayInSeconds();

    static OfferData PrizesOf(DBDailyGift? gift) => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(gift?.rewards);

    static bool HasChest(int day) => day % 2 == 0;

    static int PlaceInCycle(int day, int length) => day % length == 0 ? length : day % length;

    static int FirstDayOfCycle(int length) => (GetCurrentDailyRewardDay() - 1) / length * length + 1;

    static IEnumerable<int> DaysOfCycleSoFar(int length) =>
        Enumerable.Range(FirstDayOfCycle(length), length).Where(day => day <= GetCurrentDailyRewardDay());
}
