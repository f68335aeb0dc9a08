namespace Gildrun.Battle.Skills;

/// <summary>Burning ground. Whenever it is lit, the hero gets the boosts that his gear promises for it.</summary>
public sealed class RadiationRing : PulsingArea
{
    public override void StartRadiating(float seconds)
    {
        m_Hero.StartBoostATKRadiation();
        m_Hero.StartBoostSpeedRadiation();
        base.StartRadiating(seconds);
    }
}
