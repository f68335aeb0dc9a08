namespace Gildrun.Battle.Field;

/// <summary>Ink that is splashed over the view, stays a moment and fades.</summary>
public sealed class ScreenOverlayEffect : Component
{
    const float StaySeconds = 1.5f, FadeSeconds = 0.75f;

    [Child] Group m_Blots = null!;
    float m_TimeLeft = StaySeconds + FadeSeconds;

    public void DoOverlay()
    {
        m_TimeLeft = StaySeconds + FadeSeconds;
        m_Blots.Opacity = 1;
        Object.Show();
    }

    protected override void OnFrame()
    {
        m_TimeLeft -= Clock.Delta;
        m_Blots.Opacity = Maths.Clamp01(m_TimeLeft / FadeSeconds);
        if (m_TimeLeft <= 0) Object.Hide();
    }
}
