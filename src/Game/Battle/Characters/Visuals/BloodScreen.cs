namespace Gildrun.Battle.Characters;

/// <summary>Reddens the edges of the screen for a moment when the hero is hit.</summary>
public sealed class BloodScreen : Component
{
    public float m_BaseOpacity;
    public float m_FlashOpacity = 0.75f;
    public float timeFadeUp = 0.35f, timeFadeDown = 0.35f;

    float m_Strength;
    bool m_Rises;

    public void DoHitted() => m_Rises = true;

    public void ResetOpacity()
    {
        m_Strength = 0;
        m_Rises = false;
        Tint();
    }

    protected override void OnEnable() => ResetOpacity();

    // A hit during a flash takes it up from where it is, so that a hail of them does not flicker.
    protected override void OnFrame()
    {
        if (!m_Rises && m_Strength == 0) return;
        m_Strength = Maths.MoveTowards(m_Strength, m_Rises ? 1 : 0, Clock.Delta / (m_Rises ? timeFadeUp : timeFadeDown));
        m_Rises &= m_Strength < 1;
        Tint();
    }

    void Tint() => Object.GetOrAdd<Group>().Opacity = m_BaseOpacity + m_FlashOpacity * m_Strength;
}
