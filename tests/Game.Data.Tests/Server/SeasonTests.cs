/*
 * Checks the season arithmetic of Calendar and the elapsed time given by Doings at fixed instants.
 * Entered seasons and the time of the last request are kept on ann's shelf in a database under
 * Folders.Data, so the steps within a test build on each other and their order matters. Leave
 * closes that store before the base class cleans up.
 */
using Gildrun.LocalServer;
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.Tests;

/// <summary>The server's calendar.</summary>
public sealed class SeasonTests : GameTest
{
    readonly Store m_Store = Store.Open(Path.Combine(Folders.Data, "seasons.db"));

    [Fact]
    public void SeasonsFollowOneAnotherFromTheFirstMondayOf2024()
    {
        Assert.Equal(DayOfWeek.Monday, Calendar.FirstDay.DayOfWeek);
        Assert.Equal(1, Calendar.SeasonAt(Calendar.FirstDay, 14).Number);
        // Numbering continues below 1: a single tick before the first day is already season 0.
        Assert.Equal(0, Calendar.SeasonAt(Calendar.FirstDay.AddTicks(-1), 14).Number);
        var week = Calendar.SeasonAt(new(2031, 2, 28, 23, 59, 59, DateTimeKind.Utc), 7);
        Assert.Equal((DayOfWeek.Monday, 7), (week.Start.DayOfWeek, (week.End - week.Start).Days));
        // A season's end is exclusive, so that very instant is the start of the next season.
        Assert.Equal((week.Number + 1, week.End), (Calendar.SeasonAt(week.End, 7).Number, Calendar.SeasonAt(week.End, 7).Start));
        Assert.Equal(DateTimeKind.Utc, week.End.Kind);
    }

    [Fact]
    public void ASeasonIsSettledOnceHoweverTheClockMoves()
    {
        var first = Calendar.SeasonOf(50, 7);
        Assert.True(Enter(first));
        Assert.Empty(SettledAt(first.Start.AddDays(6)));
        // A hundred days cover many seasons of seven days, yet only 50 is settled because only 50
        // was entered. Having been settled, it can be neither settled nor entered again.
        Assert.Equal([50], SettledAt(first.End.AddDays(100)));
        Assert.Empty(SettledAt(first.End.AddDays(200)));

        // The clock is set back into the season, and later right again.
        Assert.False(Enter(first));
        Assert.Empty(SettledAt(first.End));
        Assert.True(Enter(Calendar.SeasonOf(51, 7)));
        // Seven days after the end of season 50 is exactly the end of season 51, which already
        // counts as over.
        Assert.Equal([51], SettledAt(first.End.AddDays(7)));
    }

    [Fact]
    public void WhatTheTownDoesIsDueForTheTimeSinceTheLastRequest()
    {
        var start = Calendar.FirstDay.AddYears(3);
        double HoursDue(double at)
        {
            var (from, to) = Doings.Due(m_Store.ShelfOf("ann"), "gifts", start.AddHours(at));
            Assert.Equal(start.AddHours(at), to);
            return (to - from).TotalHours;
        }
        // The first request has nothing due, and a repeated one adds nothing. From 5 to 5000 hours
        // 4995 have passed, but 72 is the most that is given. Going back to 100 gives 0 and moves
        // the mark there, so 101 yields 1.
        Assert.Equal([0, 5, 0, 72, 0, 1], new[] { HoursDue(0), HoursDue(5), HoursDue(5), HoursDue(5000), HoursDue(100), HoursDue(101) });
    }

    protected override void Leave()
    {
        m_Store.Dispose();
        base.Leave();
    }

    bool Enter(Season season) => Calendar.Enter(m_Store.ShelfOf("ann"), "duels", season);

    List<int> SettledAt(DateTime now)
    {
        List<int> settled = [];
        Calendar.Settle(m_Store.ShelfOf("ann"), "duels", 7, now, season => settled.Add(season.Number));
        return settled;
    }
}
