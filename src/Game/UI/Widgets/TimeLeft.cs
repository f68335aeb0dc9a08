using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Has its label count down. It asks its source once a second, and only while it is shown.</summary>
[Requires(typeof(Label))]
public sealed class TimeLeft : Component
{
    const float ShortestRest = 0.05f;

    Func<double>? m_Seconds;
    Action? m_AtZero;
    Routine? m_Counting;
    bool m_HasEnded;

    /// <summary>A term whose {0} is the time; empty for the time alone.</summary>
    public string Words { get; set; } = "";

    /// <summary>Writes whole seconds, as <see cref="MyUtils.FormatTimeSecondsSimple"/> does.</summary>
    public Func<int, string> Format { get; set; } = AsClock;

    public Label Label => field ??= Object.GetOrAdd<Label>();

    /// <summary>"0:42:10", and from two days on "2d 04h".</summary>
    public static string AsClock(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time.Days >= 2 ? $"{time.Days}d {time.Hours:00}h" : $"{(int)time.TotalHours}:{time.Minutes:00}:{time.Seconds:00}";
    }

    /// <summary>Replaces the count that ran before.</summary>
    /// <param name="atZero">Called once, never inside this call, and not again before there has been time left again.</param>
    public void Count(Func<double> secondsLeft, Action? atZero = null)
    {
        m_Seconds = secondsLeft;
        m_AtZero = atZero;
        Restart();
    }

    /// <summary>Counts to a time of the game's calendar.</summary>
    public void Until(DateTime end, Action? atZero = null) => Count(() => (end - MyTimeManager.Now).TotalSeconds, atZero);

    /// <summary>Counts to midnight, day after day. A midnight that passed while it was hidden is told when it shows again.</summary>
    public void UntilNextDay(Action? newDay = null) => Until(MyTimeManager.Now.Date.AddDays(1), () =>
    {
        UntilNextDay(newDay);
        newDay?.Invoke();
    });

    public void Stop()
    {
        m_Seconds = null;
        m_Counting?.Stop();
    }

    protected override void OnEnable() => Restart();

    void Restart()
    {
        m_Counting?.Stop();
        if (IsLive && m_Seconds is not null) m_Counting = Run(ICount(m_Seconds));
    }

    IEnumerator<Wait> ICount(Func<double> secondsLeft)
    {
        while (secondsLeft() is > 0 and var left)
        {
            m_HasEnded = false;
            double whole = Math.Ceiling(left);
            Write(int.CreateSaturating(whole));
            yield return Wait.RealSeconds(Math.Max(ShortestRest, (float)(left - whole + 1)));
        }
        Write(0);
        if (m_HasEnded) yield break;

        yield return Wait.NextFrame;
        m_HasEnded = true;
        m_AtZero?.Invoke();
    }

    void Write(int seconds)
    {
        if (Words == "") Label.Text = Format(seconds);
        else Label.SetTerm(Words, Format(seconds));
    }
}
