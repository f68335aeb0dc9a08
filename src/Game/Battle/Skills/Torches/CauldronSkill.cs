using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>The evolved torch: a fixed ring, thrown clockwise from straight up.</summary>
public sealed class CauldronSkill : TorchSkill
{
    protected override Vector2 DirectionOf(int index) => LikeAClock(index, Stat.projectileCount);
}
