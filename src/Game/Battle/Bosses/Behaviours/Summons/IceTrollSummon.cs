using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A summons at the event of a clip: at fixed places around the boss or, without any, anywhere in the arena.</summary>
public class IceTrollSummon(
    BossController boss, string animationName, string eventName, EnemyNameCode enemyToSummon, int summonCount)
    : SummonCloneBehavior(boss, enemyToSummon, summonCount)
{
    public Vector2[] summonPoint = [];

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventName);

    protected override void Begin() => BossSounds.WindUp();

    protected override IEnumerator<Wait> IPerform()
    {
        yield return Play(animationName, eventName, SummonEnemies);
    }

    protected override IEnumerable<Vector2> Places(MapControllerGenerate map) =>
        summonPoint.Length == 0 ? base.Places(map) : summonPoint.Select(offset => m_Boss.Position + offset);
}
