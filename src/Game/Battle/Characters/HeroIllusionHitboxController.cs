using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>Where a decoy is hurt.</summary>
public class HeroIllusionHitboxController : Component
{
    public void DoHittedByEnemies(DamModel damModel, EnemyController? enemy) { }
}
