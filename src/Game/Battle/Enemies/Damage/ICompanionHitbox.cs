namespace Gildrun.Battle.Enemies;

/// <summary>Where a decoy or a pet is hurt: on the object of a collider that has such a tag.</summary>
public interface ICompanionHitbox
{
    void DoHittedByEnemies(DamModel damModel, EnemyController? enemy);
}
