using Gildrun.Meta.Quests;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<int> GetBPPassPrice() => GetConfigIntList("bp_pass_price", "100,200,400", ',');

    /// <summary>The price of skipping a level, after that many skips; the last price holds for all further ones.</summary>
    public static int GetPriceBPByPass(int skips)
    {
        var prices = GetBPPassPrice();
        return prices[Math.Clamp(skips, 0, prices.Count - 1)];
    }

    public static List<DBBattlePassSeason> GetListBPSeasons() => GetList<DBBattlePassSeason>();

    /// <summary>The table's row, or else that of the calendar month which has the number.</summary>
    public static DBBattlePassSeason? GetBPSeason(int season) =>
        GetItemById<DBBattlePassSeason>($"{season}") ?? PassCalendar.MonthOf(season);

    public static List<DBBattlePassReward> GetListBPReward(int season) =>
        RowsOfSeason<DBBattlePassReward>(season, static row => $"{row.season}");

    public static List<DBBattlePassTask> GetListDBBattlePassTask(int season) =>
        RowsOfSeason<DBBattlePassTask>(season, static row => $"{row.season}");

    public static List<DBBattlePassTask> GetListDBBattlePassTaskForType(int season, string? type) =>
        GetListDBBattlePassTask(season).FindAll(row => row.type == type);

    /// <summary>Today's tasks, which are drawn first when there are none.</summary>
    public static List<DBBattlePassTask> GetListRandomBPDailyTask(int season)
    {
        var state = State;
        if (state.bp_daily_tasks is not [_, ..]) BattlePassUtils.ResetBPDailyTask();
        return GetListDBBattlePassTask(season).FindAll(row => state.bp_daily_tasks?.Contains(row.action) == true);
    }

    public static List<DBBattlePassTask> GetListBPTask(int season, string type) =>
        type == "season" ? GetListDBBattlePassTaskForType(season, type) : GetListRandomBPDailyTask(season);

    /// <summary>A season without rows of its own borrows those of the same month in another year.</summary>
    static List<T> RowsOfSeason<T>(int season, Func<T, string> seasonOf) where T : ConfigRow
    {
        var own = Group(seasonOf, $"{season}");
        if (own.Count > 0 || GetBPSeason(season) is not { } row) return own;

        return PassCalendar.ModelsOf(row.start_date).Select(model => Group(seasonOf, $"{model.season}"))
            .FirstOrDefault(rows => rows.Count > 0, own);
    }
}
