using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>A thing that stands on the field, and is an enemy only so that the hero's attacks and the battle's notices know it.</summary>
public abstract class E_Fixture : EnemyController
{
    public override void DoFindTargetAttack() { }

    protected override void LoadConfig()
    {
        m_ZombieData = new ZombieModel { m_HP = 0, m_CanBeDamagedByBomb = false };
        m_RigidBody.IsStatic = true;
    }
}
