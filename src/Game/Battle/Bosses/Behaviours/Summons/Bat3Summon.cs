/*
 * Plays one clip and passes SummonEnemies along as the action for its event.
 */
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A swarm that comes at the event of a clip.</summary>
public sealed class Bat3Summon(BossController boss, EnemyNameCode enemyToSummon, int summonCount, string animationName, string eventName)
    : SummonSwarmBehavior(boss, enemyToSummon, summonCount)
{
    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventName);

    /// <summary>
    /// Leaves out the base call, since SummonBehavior's Begin would summon at once, ahead of the
    /// event.
    /// </summary>
    protected override void Begin() => BossSounds.WindUp();

    protected override IEnumerator<Wait> IPerform()
    {
        yield return Play(animationName, eventName, SummonEnemies);
    }
}
