namespace Gildrun.Core;

/// <summary>Sums on the calendar.</summary>
public static class DateTimeUtils
{
    /// <summary>Midnight at the start of the Monday on or before the day.</summary>
    public static DateTime StartOfWeek(this DateTime day) => day.Date.AddDays(-((day.DayOfWeek - DayOfWeek.Monday + 7) % 7));
}

/// <summary>One of the equal stretches into which a day, a year or all time is cut, with the name under which it is stored.</summary>
public readonly record struct TimeFrame(DateTime Start, DateTime End, int Index, string Name);
