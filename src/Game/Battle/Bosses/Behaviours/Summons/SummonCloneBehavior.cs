using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses.Behaviours.Summons;

/// <summary>A summons at once, spread over the whole arena; the boss then stands until its time is up.</summary>
public class SummonCloneBehavior(BossController boss, EnemyNameCode enemyToSummon, int summonCount)
    : SummonBehavior(boss, enemyToSummon, summonCount);
