namespace Gildrun.Battle.Run;

/// <summary>A change of speed, by an amount and by a share, that wears off.</summary>
public sealed record SpeedEffectModel(string m_SpeedEffectID, float m_FlatSpeed, float m_RatioSpeed, float m_Duration)
{
    /// <summary>The seconds that are left.</summary>
    public float m_CurrentTime { get; private set; } = m_Duration;

    public void UpdateCurrentTime(float passtime) => m_CurrentTime -= passtime;
}
