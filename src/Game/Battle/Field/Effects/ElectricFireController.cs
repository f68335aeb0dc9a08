using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>Crackles, with sparks and a sound, for as long as it fires. It fires from the moment that it is shown.</summary>
public sealed class ElectricFireController : Component
{
    public SoundClip? m_EmissionSound;

    [Child] Particles m_Sparks = null!;

    public void DoStartFire()
    {
        m_Sparks.Play();
        SoundManager.getInstance().PlaySound(m_EmissionSound, isLoop: true);
    }

    public void DoEndFire()
    {
        m_Sparks.Stop();
        SoundManager.getInstance().StopSoundLoop(m_EmissionSound);
    }

    protected override void OnEnable() => DoStartFire();

    protected override void OnDisable() => DoEndFire();
}
