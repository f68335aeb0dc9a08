using System.Globalization;

namespace Gildrun.LocalServer;

// A festival in every sixteen days: one to announce it, fourteen to hold it, one to clear it away. By the sender's own dates, since the
// game reads a festival's as local time.
static partial class Calendar
{
    const int FestivalPeriod = 16, LastFestivalDay = 14, VersionsInPeriod = 100;

    static readonly DateTime s_FirstFestival = new(2020, 2, 19);

    /// <summary>The row that describes the festival of a day, in a version that changes whenever the row does.</summary>
    public static (int Version, JsonObject Row) FestivalOn(DateTime day)
    {
        int days = (int)Math.Floor((day - s_FirstFestival).TotalDays);
        int number = (int)Math.Floor((double)days / FestivalPeriod);
        var announced = s_FirstFestival.AddDays((double)number * FestivalPeriod);
        var book = JsonReading.Content("festivals")[0]!;
        var names = book["festivals"]!.AsArray();
        var stalls = book["stalls"]!.AsArray();
        int stall = stalls.Count(each => each.Number("from_day") <= days - number * FestivalPeriod) - 1;

        // The game's own row brings all that no calendar changes.
        var row = (JsonObject)JsonReading.Content("festival-row")[0]!.DeepClone();
        row["season_number"] = number;
        row["show_date"] = Write(announced);
        row["start_date"] = Write(announced.AddDays(1));
        row["end_date"] = Write(announced.AddDays(LastFestivalDay + 1).AddSeconds(-1));
        row["hide_date"] = Write(announced.AddDays(FestivalPeriod));
        row["event_name"] = names[Mod(number, names.Count)].Text("event_name");
        row["event_activity"] = stalls[stall].Text("event_activity");
        row["data"]!["token_ic"] = names[Mod(number, names.Count)].Text("token_ic");
        row["data"]!["mini_games"] = stalls[stall].Text("mini_games");
        row["data"]!["next_start"] = Write(announced.AddDays(FestivalPeriod + 1));
        row["data"]!["battle_mode"] = stalls[stall].Text("battle_mode");
        return (number * VersionsInPeriod + stall + 1, row);
    }

    static string Write(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    // A clock can stand before the first festival.
    static int Mod(int number, int count) => (number % count + count) % count;
}
