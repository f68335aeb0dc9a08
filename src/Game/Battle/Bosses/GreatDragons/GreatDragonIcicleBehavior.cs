using System.Numerics;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>The dragon roars, and waves of icicles come down all over its court, each with any of their looks.</summary>
public sealed class GreatDragonIcicleBehavior(BossController boss, string animationName, Template[] icicles, int iciclesPerWave, int waves)
    : PointWavesBehavior(boss, animationName, iciclesPerWave, waves)
{
    const int Bin = 15;

    public override void Initialize()
    {
        foreach (var icicle in icicles) GamePrefabManager.CreateRecyleBin(icicle, Bin);
    }

    protected override IEnumerator<Wait> IActivity()
    {
        BossSounds.Roar();
        return base.IActivity();
    }

    protected override void Drop(Vector2 point) => SkyfallAttack.Drop(Dice.Pick(icicles), point, owner: m_Boss);
}
