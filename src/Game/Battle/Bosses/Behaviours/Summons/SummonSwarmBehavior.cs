using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A summons at once, close around the boss; in a walled court, anywhere.</summary>
public class SummonSwarmBehavior(BossController boss, EnemyNameCode enemyToSummon, int summonCount)
    : SummonBehavior(boss, enemyToSummon, summonCount)
{
    /// <summary>A formation that comes at each place instead of a single enemy.</summary>
    public Vector2[] spawnPositions = [];

    protected override IEnumerable<Vector2> Places(MapControllerGenerate map)
    {
        var places = map.m_MapExpandType == MapExpandType.Square ? base.Places(map) : AroundBoss(map.m_BossFence);
        return spawnPositions.Length == 0 ? places : places.SelectMany(place => spawnPositions.Select(offset => place + offset));
    }

    IEnumerable<Vector2> AroundBoss(BossFence fence)
    {
        int radius = 0;
        for (int i = 0; i < SummonCount; i++)
        {
            if (i == 0 || !fence.m_IsCircularFence) radius = Dice.Range(1, 3);
            yield return m_Boss.Position + Dice.InDisc * radius;
        }
    }
}
