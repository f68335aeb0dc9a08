using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>A player who comes back day after day and goes through every <see cref="DailyHabit"/>. Each day prints a line.</summary>
public sealed class DaysTour : TourArea
{
    /// <summary>Morning, noon and evening.</summary>
    static readonly int[] s_VisitHours = [8, 13, 19];

    public override string Name => "days";

    public override string Options => "[--days N] [--runs N]";

    public override bool IsAsked(Arguments arguments) => arguments.Has("days") || base.IsAsked(arguments);

    public override async Task Go(Tour tour)
    {
        List<DailyHabit> habits = [.. Kinds.Of<DailyHabit>().OrderBy(habit => habit.Part)];
        var player = new DailyPlayer(tour);
        var first = Clock.Now.Date;
        int days = tour.Arguments.Number("days", 1);
        for (var date = first; date < first.AddDays(days); date = date.AddDays(1))
        {
            foreach (var time in VisitsOn(date)) await Visit(player, habits, time);
            var day = LineOf(date, habits);
            Console.WriteLine(Json.Write(day));
            tour.Line["last_day"] = day;
        }
        tour.Line["days"] = days;
        tour.Expect(DBHelper.State.purchase_count == 0, "nothing bought with money");
    }

    /// <summary>On the first day he is there already, and only the later hours are left.</summary>
    static List<DateTime> VisitsOn(DateTime date)
    {
        List<DateTime> times = [.. s_VisitHours.Select(hour => date.AddHours(hour)).Where(time => time > Clock.Now)];
        return Clock.Now.Date == date && times.Count < s_VisitHours.Length ? [Clock.Now, .. times] : times;
    }

    static async Task Visit(DailyPlayer player, List<DailyHabit> habits, DateTime time)
    {
        if (time > Clock.Now) await StayAwayUntil(time);
        foreach (var habit in habits)
        {
            await player.Tour.SettleAtHome();
            await player.Tour.ToBattleTab();
            await habit.Do(player);
        }
        await player.Tour.SettleAtHome();
    }

    static async Task StayAwayUntil(DateTime time)
    {
        Platform.SetBackground(true);
        Clock.Fake(time);
        Platform.SetBackground(false);
        await Later.RealSeconds(1);
    }

    static LastLine LineOf(DateTime date, List<DailyHabit> habits)
    {
        var player = DBHelper.CurrentGameData;
        var day = new LastLine
        {
            ["date"] = $"{date:yyyy-MM-dd}",
            ["level"] = player.level,
            ["world"] = UserData.GetBestWorld(),
            ["gold"] = player.gold,
            ["ruby"] = player.ruby,
        };
        habits.ForEach(habit => habit.Report(day));
        return day;
    }
}
