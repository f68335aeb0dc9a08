namespace Gildrun.Engine;

/// <summary>A moment in game time or in real time.</summary>
readonly record struct Deadline(double Time, bool RealTime)
{
    // Frame times are sums of rounded numbers: six frames of a sixtieth must count as a tenth of a second.
    const double Rounding = 1e-5;

    public bool HasCome => Now(RealTime) + Rounding >= Time;

    public static Deadline In(float seconds, bool realTime) => new(Now(realTime) + (seconds > 0 ? seconds : 0), realTime);

    static double Now(bool realTime) => realTime ? Clock.ExactRealTime : Clock.ExactTime;
}
