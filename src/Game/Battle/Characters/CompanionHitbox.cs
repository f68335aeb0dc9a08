using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>Where one of the hero's companions is hurt; its owner decides what a hit does.</summary>
public abstract class CompanionHitbox : Component, ICompanionHitbox
{
    public Action<DamModel, EnemyController?>? m_OnHitByEnemies;
    public bool m_CanBeHit = true;

    public void DoHittedByEnemies(DamModel damModel, EnemyController? enemy)
    {
        if (m_CanBeHit) m_OnHitByEnemies?.Invoke(damModel, enemy);
    }
}
