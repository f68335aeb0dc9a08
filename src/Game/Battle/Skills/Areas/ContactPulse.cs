using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

/// <summary>Switches the trigger on its object off and on at a steady beat, so that all who stand in it enter it anew.</summary>
public sealed class ContactPulse : Component
{
    public float m_DmgIntervals = 0.5f;

    Collider m_DmgCollider = null!;

    float m_SincePulse;

    public event Action? Pulsed;

    /// <summary>The next pulse is a whole beat away.</summary>
    public void Restart() => m_SincePulse = 0;

    protected override IEnumerable<string> Check() => Get<Collider>() is null ? ["A pulse needs a collider on its object."] : [];

    protected override void OnCreate() => m_DmgCollider = Get<Collider>()!;

    protected override void OnEnable()
    {
        Restart();
        m_DmgCollider.Enabled = true;
    }

    protected override void OnDisable() => m_DmgCollider.Enabled = false;

    protected override void OnFrame()
    {
        if (InGameManager.IS_PAUSE) return;
        m_SincePulse += Clock.Delta;
        if (m_SincePulse < m_DmgIntervals) return;

        Restart();
        m_DmgCollider.Enabled = false;
        m_DmgCollider.Enabled = true;
        Pulsed?.Invoke();
    }
}
