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

    static DateTime? ReadDate(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;

    static double SecondsUntil(DateTime time) => (time - MyTimeManager.Now).TotalSeconds;

    static double SecondsSince(DateTime time) => -SecondsUntil(time);
}
