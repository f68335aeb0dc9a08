using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>When an offer is open: for its duration from a start, and again after each repeat. Both are spans such as "6h".</summary>
public readonly record struct OfferWindow(string Duration, string Repeat = "")
{
    public bool IsEndless => Duration == "";

    /// <summary>The opening that a moment falls in, or else the last one before it.</summary>
    public (bool IsOpen, DateTime Start, DateTime End) At(DateTime start, DateTime now)
    {
        if (IsEndless) return (true, now, now);

        long period = MyUtils.ParseTime(Repeat);
        long rounds = period == 0 ? 0 : (long)(now - start).TotalMinutes / period;
        var opening = start.AddMinutes(rounds * period);
        var end = opening.AddMinutes(MyUtils.ParseTime(Duration));
        return (now < end, opening, end);
    }

    /// <summary>Whether it is open. The first check stores its start under the key, and so does the first one after a whole repeat.</summary>
    /// <param name="restarted">Told of a start that replaces an earlier one.</param>
    public bool Check(string key, Action? restarted = null)
    {
        if (IsEndless) return true;

        var now = MyTimeManager.Now;
        var start = DBHelper.GetOfferStartTime(isFuse: false, key);
        bool restarts = Repeat != "" && now - start >= TimeSpan.FromMinutes(MyUtils.ParseTime(Repeat));
        if (start is null || restarts) DBHelper.SetOfferStartTime(key, isFuse: false, now);
        if (restarts) restarted?.Invoke();
        return SecondsLeft(key) > 0;
    }

    /// <summary>For countdowns, since it changes nothing: 0 while it is shut or has not begun, and infinity when it has no end.</summary>
    public double SecondsLeft(string key)
    {
        if (IsEndless) return double.PositiveInfinity;
        if (DBHelper.GetOfferStartTime(isFuse: false, key) is not { } start) return 0;

        var now = MyTimeManager.Now;
        return Math.Max(0, (At(start, now).End - now).TotalSeconds);
    }
}
