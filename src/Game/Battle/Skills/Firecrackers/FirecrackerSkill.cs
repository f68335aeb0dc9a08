/*
 * Stores one target in TakeAim and has Fire throw a firecracker at it, plus the extra ones that
 * the gear grants. Without a stored target Fire does nothing. SpawnFirecracker copies the splinter
 * settings into each cracker, which reads them when it bursts; a subclass adds a second round of
 * splitting by overriding SecondSplit.
 */
using System.Numerics;
using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>Throws a firecracker at the nearest foe, and with some gear more at others. The count is of its splinters.</summary>
public class FirecrackerSkill : WeaponSkill
{
    public Template? m_FirecrackerBulletSmall;

    CharacterBase? m_Target;
    float m_BulletRadius;

    /// <summary>What the splinters burst into in their turn.</summary>
    protected virtual Splinters SecondSplit => default;

    protected override int Shots => 1;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        Pooled(m_FirecrackerBulletSmall);
    }

    protected override void LoadConfig()
    {
        base.LoadConfig();
        m_BulletRadius = Tuned("bullet_radius", 3);
    }

    protected override bool TakeAim(int index)
    {
        m_Target = TurnToTarget();
        return m_Target != null;
    }

    protected override void Fire(int index)
    {
        if (m_Target == null) return;

        m_Hero.DoAnimAttack(1);
        SpawnFirecracker(m_Target, Foes.MiddleOf(m_Target));
        // The first draw that finds no enemy ends the extra throws.
        for (int extra = 0; extra < Gear.m_FirecrackerPlus && m_Hero.GetRandomEnemy(detect_value) is { } other; extra++)
            SpawnFirecracker(m_Target, Foes.MiddleOf(other));
    }

    void SpawnFirecracker(CharacterBase target, Vector2 point)
    {
        if (Spawn<FirecrackerBullet>(Chest, Size) is not { } cracker) return;
        cracker.m_Range = Stat.range;
        cracker.m_DetectRange = m_BulletRadius;
        cracker.m_SmallBulletPrefab = m_FirecrackerBulletSmall;
        // Both scales are 1, so a projectileCount of 4 gives at most 4 splinters, each with the
        // cracker's full size and damage ratio.
        cracker.m_Split = new Splinters(Stat.projectileCount, Scale: 1, DmgScale: 1);
        cracker.m_SecondSplit = SecondSplit;
        cracker.StartMove(target, point, Speed);
    }
}
