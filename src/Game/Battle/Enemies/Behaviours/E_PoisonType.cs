namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that leaves a poison cloud where it dies.</summary>
public class E_PoisonType : E_Shooter
{
    public float m_PoisonLifetime = 5;

    public E_PoisonType() => m_BulletSpawnOnDie = true;

    protected override void FireOnDie() => LeaveCloud(m_ZombieData.m_DamMelee, m_PoisonLifetime);
}
