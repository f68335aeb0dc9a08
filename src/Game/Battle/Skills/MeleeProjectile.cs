using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>One blow of a weapon: for as long as its effect plays, it hurts each foe in its area once and pushes it away.</summary>
public sealed class MeleeProjectile : SkillProjectile
{
    /// <summary>What it leaves on its victims, for a hero whose gear makes them bleed.</summary>
    public DamEffectModel m_BleedDmgEffect;

    /// <summary>Below 1 it counts as 1.</summary>
    public float m_MeleeDmgMultiplier = 1;

    [Child] Particles m_Effect = null!;

    protected override float Damage => base.Damage * MathF.Max(m_MeleeDmgMultiplier, 1);

    public void StartMove(Vector2 direction)
    {
        // Mirrored to the left, so that a blow always comes from above.
        Object.Rotation = direction.Angle();
        if (direction.X < 0) Object.LocalScale *= new Vector2(1, -1);
        Begin(m_Effect.Duration);
    }

    protected override DamModel HitOn(CharacterBase foe) =>
        base.HitOn(foe) with { m_ImpactDirect = (Foes.MiddleOf(foe) - Position).Normalized() };

    protected override void OnTouch(CharacterBase foe)
    {
        if (!Hit(foe) || !Gear.m_MaceBleed || m_BleedDmgEffect.m_Type == DamEffect.None) return;

        var bleeding = m_BleedDmgEffect with { m_Value = m_Hero.m_ATKCache };
        if (foe is EnemyController enemy) enemy.ApplyDirectHarmfulEffet(bleeding);
        else if (foe is HeroController { IS_ALIVE: true } opponent) opponent.ApplyDmgEffect(bleeding);
    }
}
