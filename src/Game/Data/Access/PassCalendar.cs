namespace Gildrun.Data;

/// <summary>
/// Gives every calendar month a season of the battle pass, by counting on from the table's rows. The months before the table's first
/// count down from -1, since 0 stands for no season.
/// </summary>
public static class PassCalendar
{
    const int MonthsInYear = 12;

    /// <summary>The number of the month in which a moment lies; 0 while the table is empty.</summary>
    public static int NumberAt(DateTime time)
    {
        var rows = DBHelper.GetListBPSeasons();
        if (rows.Where(row => row.start_date <= time).MaxBy(row => row.start_date) is { } latest)
            return latest.season + MonthsBetween(latest.start_date, time);

        return rows.MinBy(row => row.start_date) is { } first ? Math.Min(-1, MonthsBetween(first.start_date, time)) : 0;
    }

    /// <summary>A row for a number that the table lacks, named as the same month of another year is.</summary>
    public static DBBattlePassSeason? MonthOf(int season)
    {
        if (StartOf(season) is not { } start || ModelsOf(start).FirstOrDefault() is not { } model) return null;

        return new DBBattlePassSeason
        {
            season = season,
            show = 1,
            name_code = model.name_code,
            start_date = start,
            end_date = start.AddMonths(1),
        };
    }

    /// <summary>The rows that a month can take after, the best first: the same month of the year, and among those the latest.</summary>
    public static IEnumerable<DBBattlePassSeason> ModelsOf(DateTime month) => DBHelper.GetListBPSeasons()
        .OrderByDescending(row => row.start_date.Month == month.Month)
        .ThenByDescending(row => row.start_date);

    static DateTime? StartOf(int season)
    {
        var rows = DBHelper.GetListBPSeasons();
        if (season < 0) return rows.MinBy(row => row.start_date) is { } first ? MonthAfter(first, season) : null;

        return rows.Where(row => row.season < season).MaxBy(row => row.season) is { } before
            ? MonthAfter(before, season - before.season)
            : null;
    }

    static DateTime MonthAfter(DBBattlePassSeason row, int months) =>
        new DateTime(row.start_date.Year, row.start_date.Month, 1).AddMonths(months);

    static int MonthsBetween(DateTime from, DateTime to) => (to.Year - from.Year) * MonthsInYear + to.Month - from.Month;
}
