namespace Gildrun.Core;

/// <summary>When an event of a <see cref="Node"/> fires, and when it is over.</summary>
/// <param name="period">Seconds between two firings.</param>
/// <param name="times">How many firings end the event; below 1 it repeats without end.</param>
/// <param name="offset">Seconds that count as gone by at the start; negative ones hold the first firing back.</param>
public sealed class Condition(float period, int times = 1, float offset = 0)
{
    /// <summary>Thirty steps of a sixtieth must reach half a second, however they round.</summary>
    const float Rounding = 1e-4f;

    int m_Times = times;
    Actions.Exit? m_IsOver;

    public float period { get; } = period;

    /// <summary>Seconds gathered since the last firing.</summary>
    public float localFrames { get; private set; } = offset;

    public int timesExecuted { get; private set; }

    public bool excutable => localFrames + Rounding >= period;
    public bool timesEnough => m_Times >= 1 && timesExecuted >= m_Times;
    public bool delete => m_IsOver?.Invoke() == true || timesEnough;

    public Condition setExitFunc(Actions.Exit isOver)
    {
        m_IsOver = isOver;
        return this;
    }

    public void CancelTimesUpperBound() => m_Times = 0;

    public void updateFrame(float seconds) => localFrames += seconds;

    public void executedOnce()
    {
        if (m_Times >= 1) timesExecuted++;
        localFrames = 0;
    }

    public Condition Copy() => (Condition)MemberwiseClone();
}
