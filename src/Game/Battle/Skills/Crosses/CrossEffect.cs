namespace Gildrun.Battle.Skills;

/// <summary>The cross's aura, which shows each of its slow pulses as a ring that runs out to its rim.</summary>
public sealed class CrossEffect : PulsingArea
{
    [Child] Particles m_CrossParticle = null!;

    protected override void OnCreate() => Pulse.Pulsed += m_CrossParticle.Restart;
}
