namespace Gildrun.Battle.Enemies;

/// <summary>An enemy's bullet.</summary>
public class E_BulletController : EnemyProjectile;
