using System.Numerics;
using Gildrun.Battle.Field;

namespace Gildrun.Battle.Skills;

/// <summary>A tower's bullet: it belongs to no hero, hurts by the tower's stats, and ends in the first enemy that takes it.</summary>
public sealed class EndlessBulletController : SkillProjectile
{
    public Template? m_ImpactEffect;

    /// <summary>Told the damage of its hit.</summary>
    public Action<float>? m_OnHit;

    EndlessTowerStatModel m_Tower = new();

    public override float DamageToScenery => 0;

    protected override float Damage => m_Tower.atk * m_Tower.bullet_dmg_ratio;

    public void StartMove(EndlessTowerStatModel tower, Vector2 direction)
    {
        m_Tower = tower;
        Object.LocalScale = new Vector2(tower.bullet_size);
        StartMove(direction, tower.bullet_speed);
    }

    public override void End()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position);
        base.End();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IS_ACTIVE || Foes.EnemyAt(other) is not { } enemy) return;

        var hit = HitOn(enemy);
        hit.m_DamEffect.m_Value = m_Tower.atk;
        SkillHit.RollCrit(m_Tower.crit_rate, m_Tower.crit_dmg, ref hit);
        if (!enemy.DoHitted(hit)) return;
        m_OnHit?.Invoke(hit.m_Dam);
        End();
    }
}
