namespace Gildrun.Battle.Enemies;

/// <summary>The charge of an enemy: for a while it runs at a multiple of its speed, in a puff of dust.</summary>
public sealed class DashDrive : Component
{
    public float m_TimeDash = 5;
    public float m_DashModifier = 2.5f;
    public Template? m_DustEffect;

    float m_TimeLeft;
    Figure? m_Figure;

    /// <summary>Told when a charge has run its time.</summary>
    public event Action? Ended;

    public bool m_IsDashing => m_TimeLeft > 0;

    public float Pace => m_IsDashing ? m_DashModifier : 1;

    public void Begin(Figure figure)
    {
        if (m_IsDashing) return;
        m_TimeLeft = m_TimeDash;
        m_Figure = figure;
        figure.Current().AtSpeed(m_DashModifier);
        OneShot.Play(m_DustEffect, Position);
    }

    public void Stop()
    {
        if (m_Figure?.Current() is { Clip.Loops: true } stride) stride.AtSpeed(1);
        m_TimeLeft = 0;
    }

    protected override void OnFrame()
    {
        if (!m_IsDashing || (m_TimeLeft -= Clock.Delta) > 0) return;
        Stop();
        Ended?.Invoke();
    }

    protected override void OnDisable() => Stop();
}
