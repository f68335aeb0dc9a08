using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>The dragon roars, and waves of icicles come down all over its court.</summary>
public sealed class GreatDragonIcicleBehavior(BossController boss, string animationName, int iciclesPerWave, int waves)
    : PointWavesBehavior(boss, animationName, iciclesPerWave, waves)
{
    public Action<Vector2>? OnSummonIcicle;

    protected override IEnumerator<Wait> IActivity()
    {
        BossSounds.Roar();
        return base.IActivity();
    }

    protected override void Drop(Vector2 point) => OnSummonIcicle?.Invoke(point);
}
