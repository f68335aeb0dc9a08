/*
 * Plays a number of days in one run by moving the game's clock from visit to visit. Go sorts the
 * habits by their part, and for each day works out the hours, lets Visit run each habit, and has
 * the diary note what was met. Then the day's line is filled in turn by LineOf with the habits, by
 * Night and by the diary, before it is printed. At the end the tour's own line gets the totals,
 * and the run expects that no purchase was made.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.DevTools;

/// <summary>A player who comes back day after day and goes through every <see cref="DailyHabit"/>. Each day prints a line.</summary>
public sealed class DaysTour : TourArea
{
    /// <summary>Evening first: who comes less often leaves out the others.</summary>
    static readonly int[] s_VisitHours = [19, 8, 13];

    public override string Name => "days";

    public override string Options => "[--days N] [--visits 1..3] [--runs N]";

    public override bool IsAsked(Arguments arguments) => arguments.Has("days") || base.IsAsked(arguments);

    public override async Task Go(Tour tour)
    {
        // OrderBy is stable, so habits of the same part keep the order in which Kinds found them.
        List<DailyHabit> habits = [.. Kinds.Of<DailyHabit>().OrderBy(habit => habit.Part)];
        var player = new DailyPlayer(tour);
        var diary = new Diary(tour);
        diary.Open();
        // Kept from the start, as the clock moves on with each visit and the loop's end is counted
        // from here.
        var first = Clock.Now.Date;
        int days = tour.Arguments.Number("days", 1);
        // Takes from the front and sorts only then: 2 visits take 19 and 8, and become 8 and 19.
        List<int> hours = [.. s_VisitHours.Take(tour.Arguments.Number("visits", s_VisitHours.Length)).Order()];
        for (var date = first; date < first.AddDays(days); date = date.AddDays(1))
        {
            foreach (var time in VisitsOn(date, hours))
            {
                await Visit(player, habits, time);
                diary.EndVisit();
            }
            var day = LineOf(date, habits);
            await Night.Report(day);
            diary.EndDay(day);
            Console.WriteLine(Json.Write(day));
            // Overwritten each day, so that the last one stays.
            tour.Line["last_day"] = day;
        }
        tour.Line["days"] = days;
        diary.Close(tour.Line);
        tour.NoteUnreached();
        tour.Expect(DBHelper.State.purchase_count == 0, "nothing bought with money");
    }

    /// <summary>On the first day he is there already, and only the later hours are left.</summary>
    static List<DateTime> VisitsOn(DateTime date, List<int> hours)
    {
        // Started at 10 with all three hours, 13 and 19 are left, and the present moment is put
        // before them. Started at 7, all three still lie ahead and nothing is added. On later days
        // the clock still stands at the day before, so the plain hours hold.
        List<DateTime> times = [.. hours.Select(hour => date.AddHours(hour)).Where(time => time > Clock.Now)];
        return Clock.Now.Date == date && times.Count < hours.Count ? [Clock.Now, .. times] : times;
    }

    // The game stays open for all of his life, where a player starts it anew: that is when his segment is worked out.
    static async Task Visit(DailyPlayer player, List<DailyHabit> habits, DateTime time)
    {
        if (time > Clock.Now) await StayAwayUntil(time);
        UserSegmentManager.CheckMyUserSegment();
        foreach (var habit in habits)
        {
            // A habit may end on any page, so each one gets the same start again: home settled,
            // battle tab, story side of the card.
            await player.Tour.SettleAtHome();
            await player.Tour.ToBattleTab();
            await player.TurnToStory();
            await habit.Do(player);
        }
        await player.Tour.SettleAtHome();
    }

    static async Task StayAwayUntil(DateTime time)
    {
        // The clock jumps while the game is in the background, so that it comes back to the new
        // hour as after a real absence.
        Platform.SetBackground(true);
        Clock.Fake(time);
        Platform.SetBackground(false);
        await Later.RealSeconds(1);
    }

    static LastLine LineOf(DateTime date, List<DailyHabit> habits)
    {
        var player = DBHelper.CurrentGameData;
        var hero = DBHelper.GetCurrentHero()!.CalcStats();
        var day = new LastLine
        {
            ["date"] = $"{date:yyyy-MM-dd}",
            ["level"] = player.level,
            ["world"] = UserData.GetBestWorld(),
            ["atk"] = (long)hero.m_Dmg,
            ["hp"] = (long)hero.m_HP,
            ["gold"] = player.gold,
            ["ruby"] = player.ruby,
            ["login_days"] = player.data.login_day_count,
            ["ads"] = player.data.ad_watched,
            ["segment"] = player.data.user_segment,
            ["difficulty"] = GameDifficultyManager.getInstance().Met,
        };
        // Some reports also set their counter back to zero, so this may run only once a day.
        habits.ForEach(habit => habit.Report(day));
        return day;
    }
}
