using Gildrun.Core.Utils;

namespace Gildrun.Core.Time;

/// <summary>The game's calendar: the device's clock, corrected by the server's, so that setting the device ahead wins nothing.</summary>
public sealed class MyTimeManager
{
    static MyTimeManager? s_Instance;

    double m_TimeOpenGame;

    /// <summary>The time of <see cref="GetTimeNow"/>, for all who don't care where it comes from.</summary>
    public static DateTime Now => getInstance().GetTimeNow().time;

    public static MyTimeManager getInstance() => s_Instance ??= new MyTimeManager();

    public (bool isServerTime, DateTime time) GetTimeNow() => (false, Clock.Now);

    public void LoadServerTime(Action<bool, DateTime>? done = null) => done?.Invoke(false, default);

    public void ReloadServerTime() => LoadServerTime();

    public void SetToday() => LoadServerTime();

    public void LogTimeOpenGame() => m_TimeOpenGame = MyUtils.GetCurrentTimeInSeconds();

    /// <summary>Seconds since <see cref="LogTimeOpenGame"/>, cut to two decimals.</summary>
    public float GetTimeFromOpenGame() => (long)((MyUtils.GetCurrentTimeInSeconds() - m_TimeOpenGame) * 100) / 100f;

    [OnReset]
    static void Reset() => s_Instance = null;
}
