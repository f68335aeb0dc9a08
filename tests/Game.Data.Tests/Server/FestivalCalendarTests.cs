using System.Text.Json.Nodes;
using Gildrun.Data;
using Gildrun.LocalServer;

namespace Gildrun.Tests;

public sealed class FestivalCalendarTests : ServerTest
{
    [Fact]
    public void OverSixYearsAFestivalIsNeverFarAndSixteenDaysShowAllItHas()
    {
        var day = new DateTime(2026, 1, 1, 12, 0, 0);
        var seen = new List<(DateTime Day, DBSeasonEventConfig Row, int Version)>();
        for (; day.Year < 2032; day = day.AddDays(1))
        {
            var (version, row) = Calendar.FestivalOn(day);
            seen.Add((day, Json.Read<DBSeasonEventConfig>(row.ToJsonString())!, version));
        }

        int without = 0;
        foreach (var (index, (today, row, version)) in seen.Index())
        {
            bool runs = DateTime.Parse(row.start_date) <= today && today <= DateTime.Parse(row.end_date);
            Assert.True(DateTime.Parse(row.show_date) <= today && today < DateTime.Parse(row.hide_date));
            without = runs ? 0 : without + 1;
            Assert.InRange(without, 0, 2);
            if (index == 0) continue;

            var (_, before, versionBefore) = seen[index - 1];
            Assert.Equal(Json.Write(row) != Json.Write(before), version > versionBefore);
        }
        for (int first = 0; first + 16 <= seen.Count; first++)
        {
            var rows = seen.GetRange(first, 16).ConvertAll(entry => entry.Row);
            Assert.Equal(5, rows.Select(row => (row.data.mini_games, row.event_activity)).Distinct().Count());
            Assert.Equal(3, rows.Select(row => row.data.battle_mode).Distinct().Count());
        }
    }

    [Fact]
    public void ThePackagedFestivalIsTheCalendarsOfItsDates()
    {
        var packaged = DBHelper.GetList<DBSeasonEventConfig>()[0];
        var (_, row) = Calendar.FestivalOn(DateTime.Parse(packaged.start_date));
        Assert.Equal(Json.Write(packaged), Json.Write(Json.Read<DBSeasonEventConfig>(row.ToJsonString())));
    }

    [Fact]
    public void AnotherStallIsOfferedOnItsDayAndAPublishedTableWins()
    {
        JsonNode? Offer(int held) => Data($"/server-config/update_version?season_event_configs_version={held}", "")["season_event_configs"];
        Now = new DateTime(2026, 12, 23, 23, 0, 0, DateTimeKind.Utc);
        int version = Calendar.FestivalOn(Now).Version;
        Assert.Null(Offer(version));
        Now = Now.AddHours(2);
        Assert.Equal("spin2", (string?)Offer(version)?[0]?["event_activity"]);

        Server.Publish("season_event_configs", 7, """[{"event_code": "Fair"}]""");
        Assert.Equal("Fair", (string?)Offer(version)?[0]?["event_code"]);
        Assert.Null(Offer(7));
    }
}
