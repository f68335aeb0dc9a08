namespace Gildrun.Battle.Enemies;

/// <summary>Something that an enemy has sent on its way.</summary>
public class EnemyProjectile : Component;
