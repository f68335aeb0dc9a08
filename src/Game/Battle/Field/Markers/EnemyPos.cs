using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>Shows where a living enemy is: the one that it is given, or else the one that it belongs to.</summary>
public sealed class EnemyPos : EdgeMarker
{
    EnemyController? m_Zombie;

    protected override Vector2? Target => m_Zombie != null && m_Zombie.IS_ALIVE ? m_Zombie.Middle : null;

    public void SetEnemy(EnemyController? enemy) => m_Zombie = enemy;

    protected override void OnCreate() => SetEnemy(Object.GetInParent<EnemyController>());
}
