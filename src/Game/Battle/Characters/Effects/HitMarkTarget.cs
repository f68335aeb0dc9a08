using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>A mark that keeps on an enemy, upright, for as long as that enemy lives.</summary>
public sealed class HitMarkTarget : Component
{
    EnemyController? m_Target;
    int m_TargetLife;

    public void SetTarget(EnemyController? enemy)
    {
        m_Target = enemy;
        m_TargetLife = enemy?.Object.Life ?? 0;
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    // Not as a child of the enemy, who would take it along into the pool.
    void Follow()
    {
        var hitBox = m_Target is { IS_ALIVE: true } enemy && enemy.Object.Lives(m_TargetLife) ? enemy.m_HitBox : null;
        if (hitBox is not null) Position = hitBox.Position;
        SetActive(hitBox is not null);
    }
}
