namespace Gildrun.Core.Time;

/// <summary>Sums on the calendar.</summary>
public static class DateTimeUtils
{
    /// <summary>Midnight at the start of the Monday on or before the day.</summary>
    public static DateTime StartOfWeek(this DateTime day) => day.Date.AddDays(-((day.DayOfWeek - DayOfWeek.Monday + 7) % 7));
}
