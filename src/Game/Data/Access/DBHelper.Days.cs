using System.Globalization;
using Gildrun.Core;

namespace Gildrun.Data;

// A day stamp is a date among the user properties. Any other date than today's, a later one too, makes today a new day.
public static partial class DBHelper
{
    public const int DaysInWeek = 7;

    static DateTime Today => MyTimeManager.Now.Date;

    /// <summary>The stamped date; a stamp that is missing or no date reads as some days ago.</summary>
    public static DateTime GetDayStamp(string key, int daysAgoWhenMissing) =>
        ReadDate(GetUserProperty(key)) ?? Today.AddDays(-daysAgoWhenMissing);

    public static void StampToday(string key) => SetUserProperty(key, Today.ToString(CultureInfo.InvariantCulture));

    /// <summary>The first time in a day, stamps it, runs the day's reset, saves and answers true.</summary>
    public static bool BeginNewDay(string key, Action<DBUserProperty> reset)
    {
        if (GetDayStamp(key, 1).Date == Today) return false;

        reset(State);
        StampToday(key);
        return true;
    }

    /// <summary>
    /// The stored beginning of what comes back or starts anew. One later than now dates from a clock that ran ahead: now is stored in its
    /// place, or nothing would come until then.
    /// </summary>
    /// <remarks>What runs out keeps its beginning: an hour with the clock in the past must not end it.</remarks>
    public static DateTime Begun(DateTime stored, Action<DateTime> store)
    {
        var now = MyTimeManager.Now;
        if (stored <= now) return stored;

        // The server's answer may show that it is the device's clock which is behind.
        if (MyTimeManager.getInstance().IsAsking) return now;

        store(now);
        SaveGameData();
        return now;
    }

    static DateTime? ReadDate(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;

    static double SecondsUntil(DateTime time) => (time - MyTimeManager.Now).TotalSeconds;

    static double SecondsSince(DateTime time) => -SecondsUntil(time);
}
