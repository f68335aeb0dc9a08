namespace Gildrun.Meta.SeasonEvents;

/// <summary>A cell of a ring, which lights up as the light runs past.</summary>
public sealed class SeasonEventSpinRewardItem2 : SeasonEventSpinRewardItem
{
    const float SecondsToFade = 0.35f;

    [Child] Particles spinEffect = null!;
    [Child] Image m_Light = null!;

    public void ShowSpinEffect()
    {
        spinEffect.Restart();
        m_Light.Opacity = 1;
    }

    protected override void OnFrame()
    {
        if (m_Light.Opacity > 0) m_Light.Opacity = Math.Max(0, m_Light.Opacity - Clock.RealDelta / SecondsToFade);
    }
}
