/*
 * Runs two things side by side: the inherited waves of falling things, and a routine of its own,
 * started in Begin and stopped in TidyUp, that fires the beam.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>A skyfall during which the boss also fires its beam, again and again.</summary>
public sealed class WitchSkyfallBehavior(
    BossController boss, string animationName, Template? skyfall, BossBeam beam, int attacksPerWave, int waves)
    : PolarBearSkyfallBehavior(boss, animationName, skyfall, attacksPerWave, waves)
{
    const int LaserTrack = 2;

    public float delayBeforeFirstAttack = 2, attackCD = 2;

    Routine? m_Lasers;

    protected override void Begin()
    {
        base.Begin();
        m_Lasers = m_Boss.Run(ILasers());
    }

    protected override void TidyUp()
    {
        base.TidyUp();
        // ILasers loops without end, so it must be stopped here, and before the beam, so that no
        // new shot follows.
        m_Lasers?.Stop();
        beam.Stop();
    }

    IEnumerator<Wait> ILasers()
    {
        if (delayBeforeFirstAttack > 0) yield return Wait.Seconds(delayBeforeFirstAttack);
        while (true)
        {
            yield return Wait.For(beam.IShoot(LaserTrack));
            yield return Wait.Seconds(attackCD);
        }
    }
}
