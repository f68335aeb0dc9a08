using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What the festival pays for deeds and visits: its missions, its chest, and the days of its guest book.
public static partial class OfflineLogic
{
    public const string FestivalChest = "SeasonEventSummerChest";
    const int UsualRecheckPrice = 100, UsualChestGoal = 100;

    /// <summary>Rubies for a day that was missed.</summary>
    public static int RecheckPrice => Math.Max(0, DBHelper.GetConfigInt("season_event_recheckin_price", UsualRecheckPrice));

    /// <summary>The plays that earn one chest.</summary>
    public static int FestivalChestGoal => Math.Max(1, DBHelper.GetConfigInt("se_spin_reward_goal", UsualChestGoal));

    /// <summary>The plays since the last chest was earned; with more than one goal, the next is ready too.</summary>
    public static long FestivalChestProgress => PlaysSinceChest(Festival);

    /// <summary>Pays a repeating mission for having come this far, which is always a multiple of its step.</summary>
    public static BaseRewardResponse ClaimSeasonEventQuest(int quest_type, int point) => Operation(gameData =>
    {
        var type = (SeasonEventQuestType)quest_type;
        if (DBHelper.GetDBSeasonEventQuestByType(FestivalCode, type) is not { } row
            || DBHelper.IsClaimSeasonEventQuest(type, point) || Festival.GetQuestPoint(type) < point)
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        Festival.UpdateQuestClaim(type, point);
        QLGameLog.LogEvent(QLGameLogCode.season_event_claim_quest, ("event_code", FestivalCode), ("quest_type", row.variable),
            ("quest_goal", row.value), ("current_day", DBHelper.GetCurrentSeasonEventDay()));
        return Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), gameData, "claim_season_event_quest", Details(
            ("event_code", FestivalCode), ("item_id", row.questId), ("quest_code", $"{row.variable}_{row.value}"), ("quest_goal", row.value)));
    });

    public static BaseRewardResponse ClaimSeasonEventChest() => Operation(gameData =>
    {
        if (FestivalChestProgress < FestivalChestGoal) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        Festival.get_event_chest++;
        LogFestival(QLGameLogCode.season_event_claim_chest);
        return Granted(GachaManager.OpenGachaBox(FestivalChest), gameData, "claim_season_event_chest");
    });

    /// <summary>Pays the day on which the player is here.</summary>
    public static BaseRewardResponse ClaimSeasonEventCheckin(DBSeasonEventCheckin day) =>
        ClaimVisit(() => IsDue(day) && day.day == Festival.last_day_login, gameData => PayVisit(gameData, day));

    /// <summary>Pays a day that was missed, for rubies or after an ad.</summary>
    public static BaseRewardResponse RecheckSeasonEvent(DBSeasonEventCheckin day, bool watchedAd) =>
        ClaimVisit(() => IsDue(day) && day.day < Festival.last_day_login, gameData =>
        {
            if (!watchedAd)
            {
                if (LacksRuby<BaseRewardResponse>(gameData, RecheckPrice) is { } refusal) return refusal;
                DBHelper.DecreaseRuby(gameData, RecheckPrice, "season_event_recheckin", Details(("day", day.day)));
            }
            return PayVisit(gameData, day);
        });

    /// <summary>Pays for the number of days that have been claimed.</summary>
    public static BaseRewardResponse ClaimSeasonEventCheckinSum(DBSeasonEventCheckin sum) => ClaimVisit(
        () => IsSumDue(Festival, sum),
        gameData =>
        {
            Festival.ClaimCheckinSum(sum.day);
            LogVisit(QLGameLogCode.season_event_claim_checkin_sum, sum.day);
            return PayDay(gameData, sum, "claim_season_event_checkin_sum_reward");
        });

    static BaseRewardResponse ClaimVisit(Func<bool> isDue, Func<DBGameData, BaseRewardResponse> claim) =>
        ClaimEventDay(SeasonQuestBook.Festival, isDue, claim);

    static long PlaysSinceChest(SeasonEventData season) =>
        season.total_spin_time - (long)season.get_event_chest * FestivalChestGoal;

    static bool IsSumDue(SeasonEventData season, DBSeasonEventCheckin sum) =>
        season.list_claimed_checkin_daily.Count >= sum.day && !season.list_claimed_checkin_sum.Contains(sum.day);

    static bool IsDue(DBSeasonEventCheckin day) =>
        day.event_code == FestivalCode && !Festival.list_claimed_checkin_daily.Contains(day.day);

    static BaseRewardResponse PayVisit(DBGameData gameData, DBSeasonEventCheckin day)
    {
        Festival.ClaimCheckinDaily(day.day);
        LogVisit(QLGameLogCode.season_event_claim_checkin_daily, day.day);
        return PayDay(gameData, day, "claim_season_event_checkin_daily_reward");
    }

    static BaseRewardResponse PayDay(DBGameData gameData, DBSeasonEventCheckin row, string location) =>
        Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), gameData, location, Details(("day", row.day)));

    static void LogVisit(string name, int day) =>
        QLGameLog.LogEvent(name, ("day", day), ("login_day", Festival.login_count), ("season_event_day", Festival.last_day_login));

    static void LogFestival(string name, params ReadOnlySpan<(string Name, object? Value)> more) => QLGameLog.LogEvent(
        name, [("event_code", FestivalCode), ("current_day", DBHelper.GetCurrentSeasonEventDay()), .. more]);
}
