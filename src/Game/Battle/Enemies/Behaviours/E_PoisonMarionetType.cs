namespace Gildrun.Battle.Enemies;

/// <summary>A shooter that winds up, and leaves a poison cloud where it dies.</summary>
public class E_PoisonMarionetType : E_ShooterMarionet
{
    public float m_PoisonLifetime = 5;

    public E_PoisonMarionetType() => m_BulletSpawnOnDie = true;

    protected override void FireOnDie() => LeaveCloud(m_ZombieData.m_DamMelee, m_PoisonLifetime);
}
