using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>The evolved staff: every blast has two companions, which leave backward on either side.</summary>
public sealed class StaffOfDoomSkill : MagicStaffSkill
{
    const float SideAngle = 10 * Maths.ToDegrees;

    protected override void SpawnMagicBlast(Vector2 direction)
    {
        for (int side = -1; side <= 1; side++) base.SpawnMagicBlast(direction.Rotated(side * SideAngle));
    }
}
