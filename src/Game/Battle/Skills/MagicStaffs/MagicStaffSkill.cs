/*
 * Aims once for a whole volley: TakeAim stores the angle at index 0, and Fire spaces the blasts
 * from it.
 */
using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Blasts, one after another round the circle, the first at the nearest target.</summary>
public class MagicStaffSkill : WeaponSkill
{
    float m_FirstAngle;

    protected override bool TakeAim(int index)
    {
        if (index > 0) return true;
        if (AimAtTarget() is not { } angle) return false;
        m_FirstAngle = angle;
        m_Hero.DoAnimAttack(1);
        return true;
    }

    /// <summary>
    /// With 4 projectiles and a first angle of 30, they leave at 30, 120, 210 and 300 degrees.
    /// </summary>
    protected sealed override void Fire(int index) => SpawnMagicBlast(InRing(m_FirstAngle, index, Stat.projectileCount));

    protected virtual void SpawnMagicBlast(Vector2 direction) =>
        Spawn<MagicStaffBlast>(Chest, Size)?.StartMove(direction, Speed, canSplit: true);
}
