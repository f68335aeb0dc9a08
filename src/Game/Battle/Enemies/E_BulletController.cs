namespace Gildrun.Battle.Enemies;

/// <summary>An enemy's bullet.</summary>
public class E_BulletController : EnemyProjectile
{
    /// <summary>What it leaves where it strikes; pooled together with the bullet.</summary>
    public Template? m_ImpactEffect;
}
