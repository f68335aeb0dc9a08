/*
 * Takes an egg from laying to burst: EggLaid starts the clip and the IHatch coroutine, which waits
 * for the clip's event, calls the subclass's Detonate and ends the egg. Fuse reads that moment
 * from the clip itself, so the wait and the warning keep to one time.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>An egg that rocks, cracks and goes off at the event of its clip.</summary>
public abstract class BugEgg : EnemyProjectile
{
    const string EventName = "explosive";

    public Template? m_ImpactEffect;

    [Child] Figure m_EggAnimation = null!;

    /// <summary>Fills up as the egg's time runs out.</summary>
    [Child] Particles? m_Warning = null;

    protected abstract string AnimName { get; }

    float? Fuse => m_EggAnimation.Data?.FindClip(AnimName)?.TimeOf(EventName);

    public void EggLaid(BossController boss)
    {
        m_Owner = boss;
        m_EggAnimation.Rest();
        m_EggAnimation.Play(AnimName, blend: 0);
        // Particles of 2 seconds on a fuse of 4 play at half speed; without a fuse they keep speed
        // 1.
        m_Warning?.Speed = m_Warning.Duration / Fuse ?? 1;
        Run(IHatch(boss));
    }

    protected abstract void Detonate(BossController boss);

    protected override IEnumerable<string> Check() =>
        Fuse is null ? [$"the egg has no clip \"{AnimName}\" that tells \"{EventName}\""] : [];

    IEnumerator<Wait> IHatch(BossController boss)
    {
        yield return Wait.Seconds(Fuse ?? 0);
        if (GameSetting.getInstance().SHOW_IMPACT_EFFECT) OneShot.Play(m_ImpactEffect, Position);
        BossSounds.Egg();
        Detonate(boss);
        ForceEnd();
    }
}
