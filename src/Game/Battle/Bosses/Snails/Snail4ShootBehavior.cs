using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>The snail spits at the event of a clip, out of the two chimneys of its shell.</summary>
public sealed class Snail4ShootBehavior(BossController boss, string animationName, string eventShootName, string boneFirePointName)
    : AimingBehavior(boss)
{
    readonly string[] m_Bones = [$"{boneFirePointName}_1", $"{boneFirePointName}_2"];

    /// <summary>The first batch leaves by one bone, and all later ones by the other.</summary>
    public Vector2 FirePointOf(int batch) => Figure.BonePosition(m_Bones[Math.Min(batch, 1)]);

    public override IEnumerable<string> Check() =>
    [
        .. m_Boss.Needs(animationName, eventShootName),
        .. m_Bones.Where(bone => Figure.Data?.HasBone(bone) == false).Select(bone => $"{Figure.Data} has no bone \"{bone}\""),
    ];

    protected override IEnumerator<Wait> IPerform()
    {
        BossSounds.WindUp();
        yield return Play(animationName, eventShootName, OnShootProjectile);
    }
}
