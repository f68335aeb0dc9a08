using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>Where a decoy is hurt; its owner decides what a hit does.</summary>
public sealed class HeroIllusionHitboxController : Component, ICompanionHitbox
{
    public Action<DamModel, EnemyController?>? m_OnHitByEnemies;
    public bool m_CanBeHit = true;

    public void DoHittedByEnemies(DamModel damModel, EnemyController? enemy)
    {
        if (m_CanBeHit) m_OnHitByEnemies?.Invoke(damModel, enemy);
    }

    protected override void OnCreate() => Object.Tag = GameTag.HERO_ILLUSION;
}
