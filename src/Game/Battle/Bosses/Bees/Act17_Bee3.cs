using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A bee that calls a swarm twice as often as it fires.</summary>
public sealed class Act17_Bee3 : Act4_Bee2
{
    public Vector2[] cloneSpawnPos = [];

    protected override BossRotation BuildRotation()
    {
        var usual = base.BuildRotation();
        var swarm = new SummonSwarmBehavior(this, EnemyNameCode.act17_bee4, 5) { spawnPositions = cloneSpawnPos }.For(1);
        return usual with { Attacks = [swarm, swarm, .. usual.Attacks] };
    }
}
