namespace Gildrun.LocalServer.People;

/// <summary>How somebody plays.</summary>
/// <param name="Zeal">His pace, as a share of a player's who misses no day and no ad. A few nearly keep up; most play a little.</param>
/// <param name="Talk">How much he says, from 0 to 1.</param>
/// <param name="FirstHour">The hour, in UTC, at which his day begins.</param>
readonly record struct Temper(double Zeal, double Talk, int FirstHour)
{
    const double Laziest = 0.03, Keenest = 0.8;
    const int WakingHours = 16;

    public static Temper Of(Lot lot)
    {
        double zeal = lot.Of("zeal").Share;
        double talk = lot.Of("talk").Share;
        return new Temper(Laziest + (Keenest - Laziest) * zeal * zeal * zeal * zeal, talk * talk, lot.Of("first hour").Below(24));
    }

    /// <summary>How likely he is to play at all on a day.</summary>
    public double ComesOnADay => 0.3 + 0.7 * Zeal;

    public bool IsAwake(DateTime now) => (now.Hour - FirstHour + 24) % 24 < WakingHours;

    /// <summary>
    /// The work that he puts in between two moments, in days of that diligent player: more on some days, on others none, and never by
    /// night. It is the measure for whatever is gathered in a contest.
    /// </summary>
    public double Work(Lot lot, DateTime from, DateTime to)
    {
        double sum = 0;
        var days = lot.Of("day");
        var morning = from.Date.AddDays(-1).AddHours(FirstHour);
        for (; morning < to; morning = morning.AddDays(1))
        {
            double share = WakingShare(morning, to) - WakingShare(morning, from);
            if (share > 0) sum += share * WorkOn(days.At(morning.Ticks / TimeSpan.TicksPerDay));
        }
        return sum;
    }

    static double WakingShare(DateTime morning, DateTime moment) => Math.Clamp((moment - morning) / TimeSpan.FromHours(WakingHours), 0, 1);

    double WorkOn(Lot day) =>
        day.Of("comes").Share < ComesOnADay ? Zeal / ComesOnADay * day.Of("how long").Between(0.7, 1.3) : 0;
}
