/*
 * Checks which analytics events reach the journal file and in what form. QLGameLog filters them by
 * ENABLE_EVENTS, derives milestones and the latest-events property, and hands the lines to
 * EventJournal. Lines flushes the journal before reading, so the tests look at the newest lines
 * from the end.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class EventLogTests : GuestTest
{
    [Fact]
    public void EnabledEventsAreWrittenAsTheyWereWhenLogged()
    {
        var data = new Dictionary<string, object> { ["world"] = 3, ["win"] = true };
        QLGameLog.LogEvent(QLGameLogCode.run_start, data);
        // The logged line must keep world 3, so the values are taken at the call and not when the
        // journal is flushed.
        data["world"] = 4;
        QLGameLog.LogEvent(QLGameLogCode.run_quit, data);

        Assert.EndsWith("""Z","event":"run_start","data":{"world":3,"win":"True"}}""", Lines()[^1]);
    }

    [Fact]
    public void TheEventsOfRoomsAndLessonsHaveTheirEntries()
    {
        QLGameLog.ENABLE_EVENTS = new HashSet<string> { "room_start", "room_clear", "tut_skip_3", "unlock_skin" };
        var mission = new RoomModel { m_WorldID = 4 };
        var hero = new RoomHealth(100, 30, 70, 45);

        // The start writes only the first of the four health values; the clear writes all of them.
        QLGameLog.LogRoomStart(mission, hero);
        Assert.EndsWith("""{"world":4,"hp_start":100.0}}""", Lines()[^1]);
        QLGameLog.LogRoomClear(mission, hero, 12);
        Assert.EndsWith("""{"world":4,"run_time":12.0,"hp_start":100.0,"hp_change":30.0,"hp_end":70.0,"dmg_receive":45.0}}""", Lines()[^1]);
        QLGameLog.LogTutorialSkip("3");
        Assert.EndsWith("""{"tutorial_name":"3"}}""", Lines()[^1]);
        QLGameLog.LogUnlockSkin(DBHelper.GetGameData()!);
        Assert.Contains("\"time_elapse\":0", Lines()[^1]);
    }

    [Fact]
    public void TheLatestEventsAreNamedAsFarAsTheyFit()
    {
        UserProperty.ENABLE_PROPERTIES = new HashSet<string> { UserProperty.LAST_EVENT };
        QLGameLog.ENABLE_EVENTS = new HashSet<string>();
        foreach (string name in "run_start select_perk asset_change run_process run_complete".Split()) QLGameLog.LogEvent(name);

        // These three names take 33 characters. Adding run_complete while dropping only run_start
        // would take 36, so select_perk goes too; asset_change is left out altogether.
        Assert.Contains("\"run_start|select_perk|run_process\"", Lines()[^2]);
        Assert.Contains("\"run_process|run_complete\"", Lines()[^1]);
    }

    [Fact]
    public void MilestonesAreCountedAcrossStarts()
    {
        QLGameLog.LogEvent(QLGameLogCode.reroll_ad);
        KillAndStart();
        QLGameLog.ENABLE_EVENTS = new HashSet<string> { "reroll_ad_x2", "reroll_ad_x3", "reroll_ad_x4" };
        QLGameLog.LogEvent(QLGameLogCode.reroll_ad);
        Assert.Contains("reroll_ad_x2", Lines()[^1]);

        // This brings the count to five, yet x3 stays the last line: four is no milestone, even
        // with its name enabled.
        for (int time = 0; time < 3; time++) QLGameLog.LogEvent(QLGameLogCode.reroll_ad);
        Assert.Contains("reroll_ad_x3", Lines()[^1]);
    }

    [Fact]
    public void TheLogStaysBoundedAndKeepsTheNewest()
    {
        string filler = new('x', 1000);
        for (int number = 1; number <= 4000; number++) QLGameLog.LogEvent(QLGameLogCode.run_start, ("filler", filler), ("number", number));

        Assert.EndsWith("4000}}", Lines()[^1]);
        // The total covers the current journal and any older part beside it, so the limit is about
        // twice MostBytes.
        long bytes = new DirectoryInfo(Folders.Data).GetFiles("events*").Sum(file => file.Length);
        Assert.InRange(bytes, EventJournal.MostBytes, 2 * EventJournal.MostBytes + 3000);
    }

    static string[] Lines()
    {
        EventJournal.Flush();
        return File.ReadAllLines(Path.Combine(Folders.Data, EventJournal.FileName));
    }
}
