using System.Globalization;
using Gildrun.Net;

namespace Gildrun.Core;

/// <summary>The game's calendar: the device's clock, corrected by the server's, so that setting the device ahead wins nothing.</summary>
public sealed class MyTimeManager
{
    /// <summary>Real seconds after a failure in which reading the time does not ask the server again.</summary>
    const float PauseAfterFailure = 10;

    static MyTimeManager? s_Instance;

    readonly List<Action<bool, DateTime>> m_Waiting = [];

    /// <summary>How far the server's clock is ahead; null while that is not known.</summary>
    TimeSpan? m_DeltaTime;
    DateTime m_ServerTime;

    /// <summary>The question under way was asked before the game was away, so its answer may be hours old.</summary>
    bool m_IsAnswerStale;

    /// <summary>The last answer, and when it came in real seconds, which nobody can set; null after a failure.</summary>
    (DateTime Time, float At)? m_Heard;
    float m_NextTry;
    double m_TimeOpenGame;

    // While the game is not in front, the device's clock can be set.
    MyTimeManager()
    {
        Platform.FocusChanged += Distrust;
        Platform.BackgroundChanged += background => Distrust(askAgain: !background);
    }

    /// <summary>The time of <see cref="GetTimeNow"/>, for all who don't care where it comes from.</summary>
    public static DateTime Now => getInstance().GetTimeNow().time;

    /// <summary>The same moment in seconds since 1970, which is one for all devices, whatever their clocks and time zones say.</summary>
    public static long UnixSeconds => (long)(Clock.UtcNow + (Now - Clock.Now) - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Also true in the moment after the game was away, when the server is asked again for what it has told before.</summary>
    public bool IsTimeKnownOrAskedAgain => GetTimeNow().isServerTime || (m_Heard is not null && IsAsking);

    /// <summary>The server's answer is under way, and may move the calendar.</summary>
    public bool IsAsking { get; private set; }

    public static MyTimeManager getInstance() => s_Instance ??= new MyTimeManager();

    /// <summary>
    /// Local time by the server's clock; while that is not known, by the device's, and the server is asked. Where it is only asked again, its
    /// last answer counts meanwhile: a wrong device would else begin another day.
    /// </summary>
    public (bool isServerTime, DateTime time) GetTimeNow()
    {
        if (m_DeltaTime is { } delta) return (true, Clock.Now + delta);

        if (Clock.RealTime >= m_NextTry && MainThread.IsCurrent) LoadServerTime();
        return (false, IsAsking && m_Heard is { } last ? last.Time.AddSeconds(Clock.RealTime - last.At) : Clock.Now);
    }

    /// <summary>Answers the server's time, at once if it is known; after a failure, false and the last time that was heard.</summary>
    public void LoadServerTime(Action<bool, DateTime>? done = null)
    {
        if (m_DeltaTime is not null)
        {
            done?.Invoke(true, Now);
            return;
        }

        if (done is not null) m_Waiting.Add(done);
        if (IsAsking) return;
        IsAsking = true;
        APIHelper.RequestDate((ok, _, response) => Hear(ok ? ParseTime(response?.data.timestamp) : null));
    }

    public void ReloadServerTime() => Distrust(askAgain: true);

    public void SetToday() => LoadServerTime((ok, time) => m_ServerTime = ok ? time : Clock.Now);

    public void LogTimeOpenGame() => m_TimeOpenGame = MyUtils.GetCurrentTimeInSeconds();

    /// <summary>Seconds since <see cref="LogTimeOpenGame"/>, cut to two decimals.</summary>
    public float GetTimeFromOpenGame() => (long)((MyUtils.GetCurrentTimeInSeconds() - m_TimeOpenGame) * 100) / 100f;

    static DateTime? ParseTime(string? stamp)
    {
        bool isNumber = double.TryParse(stamp, CultureInfo.InvariantCulture, out double milliseconds);
        bool isDate = milliseconds >= 0 && milliseconds < (DateTime.MaxValue.AddYears(-1) - DateTime.UnixEpoch).TotalMilliseconds;
        return isNumber && isDate ? MyUtils.UnixTimeStampToDateTime(milliseconds) : null;
    }

    void Distrust(bool askAgain)
    {
        m_DeltaTime = null;
        m_IsAnswerStale = IsAsking;
        if (askAgain) LoadServerTime();
    }

    void Hear(DateTime? serverTime)
    {
        IsAsking = false;
        if (m_IsAnswerStale)
        {
            m_IsAnswerStale = false;
            LoadServerTime();
            return;
        }
        m_DeltaTime = serverTime - Clock.Now;
        m_ServerTime = serverTime ?? m_ServerTime;
        m_Heard = serverTime is { } time ? (time, Clock.RealTime) : null;
        m_NextTry = serverTime is null ? Clock.RealTime + PauseAfterFailure : 0;

        var waiting = m_Waiting.ToArray();
        m_Waiting.Clear();
        foreach (var done in waiting) Log.Guard("Telling the server's time", () => done(serverTime is not null, m_ServerTime));
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
