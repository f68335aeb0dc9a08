using System.Globalization;

namespace Gildrun.Core;

public static partial class MyUtils
{
    const int Minute = 60;
    const int Hour = 60 * Minute;
    const int Day = 24 * Hour;

    static readonly DateTime s_Year2000 = new(2000, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>"02:05"; the minutes have no limit.</summary>
    public static string ConvertSecondsToTime(float seconds)
    {
        int whole = Math.Max(0, (int)seconds);
        return $"{whole / Minute:00}:{whole % Minute:00}";
    }

    /// <summary>"5h" or "2d 5h".</summary>
    public static string FormatTimeHours(int hours) => hours < 24 ? $"{hours}h" : $"{hours / 24}d {hours % 24}h";

    /// <summary>"5m" or "2h5m".</summary>
    public static string FormatTimeMinutes(int minutes) => minutes < 60 ? $"{minutes}m" : $"{minutes / 60}h{minutes % 60}m";

    /// <summary>"0m5s" or "2h0m5s".</summary>
    public static string FormatTimeSeconds(int seconds) => $"{FormatTimeMinutes(seconds / Minute)}{seconds % Minute}s";

    /// <summary>The two largest units of a wait; days appear from 25 hours on.</summary>
    public static string FormatTimeSecondsSimple(int seconds) => seconds switch
    {
        >= Day + Hour => FormatTimeHours(seconds / Hour),
        >= Hour => FormatTimeMinutes(seconds / Minute),
        _ => FormatTimeSeconds(seconds),
    };

    public static string FormatTimeDayOrHour(int minutes) =>
        minutes < Day / Minute ? FormatTimeMinutes(minutes) : FormatTimeHours(minutes / 60);

    /// <summary>The whole minutes of "2d", "1.5h" or "30m"; 0 for anything else.</summary>
    public static int ParseTime(string? text) => text is [.., 's'] ? 0 : ParseTimeToSecond(text) / Minute;

    /// <summary>The whole seconds of "2d", "1.5h", "30m" or "10s"; 0 for anything else.</summary>
    public static int ParseTimeToSecond(string? text)
    {
        if (text is not [.. var number, var unit]) return 0;
        if (!float.TryParse(number, NumberStyles.Any, CultureInfo.InvariantCulture, out float amount)) return 0;
        return (int)(amount * unit switch { 'd' => Day, 'h' => Hour, 'm' => Minute, 's' => 1, _ => 0 });
    }

    public static double GetCurrentTimeInMilliseconds() => (Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    public static double GetCurrentTimeInSeconds() => (Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Milliseconds since 1970 as local time.</summary>
    public static DateTime UnixTimeStampToDateTime(double milliseconds) => Clock.ToLocal(DateTime.UnixEpoch.AddMilliseconds(milliseconds));

    /// <summary>
    /// The stretch of its day that holds a time. A border belongs to the earlier one; left-over hours count as the first.
    /// </summary>
    public static TimeFrame GetTimeFrame(int hourInterval, DateTime time)
    {
        var dayStart = DateTime.SpecifyKind(time.Date, DateTimeKind.Utc);
        var dayEnd = dayStart.AddSeconds(Day - 1);
        for (int index = 0; index < 24 / hourInterval; index++)
        {
            var start = dayStart.AddHours(index * hourInterval);
            var end = start.AddHours(hourInterval);
            if (end > dayEnd) end = dayEnd;
            if (time <= end) return new TimeFrame(start, end, index, Name(index));
        }
        return new TimeFrame(dayStart, dayEnd, 0, Name(0));

        string Name(int index) => $"{time.Year}_{time.Month}_{time.Day}_{index}";
    }

    public static string GetTimeFrameStr(int hourInterval, DateTime time) => GetTimeFrame(hourInterval, time).Name;

    /// <summary>The name of the present stretch of the day, in UTC.</summary>
    public static string GetTimeFrameNow(int hourInterval) => GetTimeFrameStr(hourInterval, Clock.UtcNow);

    public static TimeFrame GetTimeFrameOfYear(int daysInterval, DateTime time) =>
        CountFrames(new DateTime(time.Year, 1, 1, 0, 0, 0, DateTimeKind.Utc), TimeSpan.FromDays(daysInterval), time, $"{time.Year}");

    public static TimeFrame GetTimeFrameHoursSince2000(int hoursInterval, DateTime time) =>
        CountFrames(s_Year2000, TimeSpan.FromHours(hoursInterval), time, "h");

    static TimeFrame CountFrames(DateTime origin, TimeSpan length, DateTime time, string name)
    {
        int index = (int)((time - origin).Ticks / length.Ticks);
        var start = origin.AddTicks(index * length.Ticks);
        return new TimeFrame(start, start + length, index, $"{name}_{index}");
    }
}
