/*
 * Turns the time since the last collection into whole hours of income, and counts the quick
 * patrols that are left. The hours are not stored: they are worked out from Patrol.last_receive on
 * each call, so moving that time back is how hours are given. The ceilings come from
 * configuration, and the methods that add time or reset the patrol save the record themselves.
 */
using Gildrun.Config;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Services;

namespace Gildrun.Data;

// A patrol level is an hour of idle income.
public static partial class DBHelper
{
    static PatrolData Patrol => State.patrol_data;

    public static int GetMaxPatrolLevel() => GetConfigInt("max_patrol_level", 24);

    /// <summary>
    /// Held to the ceiling: a configured 5 with a maximum of 3 gives 3.
    /// </summary>
    public static int GetQuickPatrolLevel(int? maximum = null) =>
        Math.Min(GetConfigInt("quick_patrol_level", 5), maximum ?? GetMaxPatrolLevel());

    public static int GetQuickPatrolLevelUnlock() => GetConfigInt("quick_patrol_unlock_chapter", 4);

    /// <summary>The whole hours that wait to be collected. The very first visit finds one.</summary>
    public static int GetPatrolLevel()
    {
        // Comes before the first visit is noted, so the free hour is not used up while patrol is
        // locked.
        if (!PatrolUtils.IsUnlockPatrol()) return 0;

        if (State.first_Patrol < 1)
        {
            // Set before the hour is added, because that call saves and so stores both together.
            State.first_Patrol = 1;
            AddPatrolTime_Hours(1);
        }
        // The cast drops the started hour: 9,000 seconds are 2.5 hours and give 2. Time beyond the
        // maximum adds nothing.
        return (int)Math.Min(GetPatrolSpan() / TimeSpan.SecondsPerHour, GetMaxPatrolLevel());
    }

    public static bool CanGetPatrol() => GetPatrolLevel() > 0;

    public static void AddPatrolTime_Hours(double hours) => AddPatrolTime_Minutes(hours * TimeSpan.MinutesPerHour);

    public static void AddPatrolTime_Minutes(double minutes)
    {
        // Moving the last collection back makes the wait longer: 60 minutes add 3,600 seconds to
        // the span.
        Patrol.last_receive = Patrol.last_receive.AddMinutes(-minutes);
        SaveGameData();
    }

    /// <summary>
    /// Begun is handed the setter as well as the time, so this read can change the record.
    /// </summary>
    public static DateTime GetPatrolTime() => Begun(Patrol.last_receive, Patrol.SetReceiveTime);

    public static double GetPatrolSpan() => SecondsSince(GetPatrolTime());

    /// <summary>
    /// In seconds: a maximum of 24 levels is 86,400.
    /// </summary>
    public static int GetPatrolMaxTimeMax() => GetMaxPatrolLevel() * (int)TimeSpan.SecondsPerHour;

    public static float GetPatrolBonusRate() => PatrolUtils.IsUnlockPatrol() ? Patrol.bonus_patrol_rate : 0;

    /// <summary>
    /// The difference between two levels and one, so gold that both have in common drops out.
    /// </summary>
    public static int GetGoldPatrolHourly() => PatrolUtils.GetPatrolGold(2) - PatrolUtils.GetPatrolGold(1);

    public static int GetMaxQuickPatrol(QuickPatrolType type)
    {
        var config = GameConfigManager.getInstance();
        int daily = type == QuickPatrolType.Ad ? config.CF_MAX_QUICK_PATROL_AD : config.CF_MAX_QUICK_PATROL_STAMINA;
        // The card's bonus is added for whichever type is asked, so it raises the ad and the
        // stamina allowance alike.
        return daily + MonthlyCardUtils.GetBonusQuickPatrol();
    }

    public static int GetQuickPatrolAdTimeLeft(DBGameData? gameData = null) =>
        GetMaxQuickPatrol(QuickPatrolType.Ad) - (gameData?.data.patrol_data ?? Patrol).quick_patrol_time_ad;

    public static int GetQuickPatrolStaminaTimeLeft(DBGameData? gameData = null) =>
        GetMaxQuickPatrol(QuickPatrolType.Stamina) - (gameData?.data.patrol_data ?? Patrol).quick_patrol_time_stamina;

    public static int GetQuickPatrolTimeLeft(QuickPatrolType type) =>
        type != QuickPatrolType.Ad
            ? GetQuickPatrolStaminaTimeLeft()
            : MonetizationManager.EnableAdsRewards() ? GetQuickPatrolAdTimeLeft() : 0;

    /// <summary>
    /// Takes the larger of the two, so a type that is used up cannot cancel what the other has
    /// left.
    /// </summary>
    public static bool CanGetQuickPatrol(int clanBonus = 0) =>
        clanBonus + Math.Max(GetQuickPatrolAdTimeLeft(), GetQuickPatrolStaminaTimeLeft()) > 0;

    /// <summary>
    /// A reset on any other date counts as a new day, a later date included.
    /// </summary>
    public static bool IsNewPatrolDay() => Patrol.time_reset_quick_patrol.Date != Today;

    public static void ResetQuickPatrol()
    {
        Patrol.ResetQuickPatrol();
        SaveGameData();
    }

    public static void ResetPatrolProperty()
    {
        Patrol.ResetPatrol();
        SaveGameData();
    }
}
