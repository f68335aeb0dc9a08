using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A summons at once, spread over the whole arena; the boss then stands until its time is up.</summary>
public class SummonCloneBehavior(BossController boss, EnemyNameCode enemyToSummon, int summonCount)
    : SummonBehavior(boss, enemyToSummon, summonCount);
