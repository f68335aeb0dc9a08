/*
 * Hurts, as the egg goes off, the hero behind each hit box that overlaps the explosion collider,
 * for the boss's m_DMGShoot and with the egg as source; a box that yields no hero is skipped.
 */
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>An egg that blows up whoever stands near it.</summary>
public sealed class BugEggRed : BugEgg
{
    [Child] Collider m_ExplosionCollider = null!;

    protected override string AnimName => "idle_red";

    protected override void Detonate(BossController boss)
    {
        foreach (var collider in Physics.Overlap(m_ExplosionCollider, Layer.HeroHitBox))
            Victims.HeroOf(collider)?.Hurt(new DamModel { m_Dam = boss.m_DMGShoot, m_Source = Object }, boss);
    }
}
