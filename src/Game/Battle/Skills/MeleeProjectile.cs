using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>One blow of a weapon: for as long as its effect plays, it hurts each foe in its area once and pushes it away.</summary>
public sealed class MeleeProjectile : SkillProjectile
{
    /// <summary>What it leaves on its victims, for a hero whose gear makes them bleed.</summary>
    public DamEffectModel m_BleedDmgEffect;

    [Child] Particles m_Effect = null!;

    public void Swing(Vector2 direction)
    {
        // Mirrored to the left, so that a blow always comes from above.
        Object.Rotation = direction.Angle();
        if (direction.X < 0) Object.LocalScale *= new Vector2(1, -1);
        Begin(m_Effect.Duration);
    }

    protected override DamModel HitOn(CharacterBase foe) => base.HitOn(foe) with
    {
        m_ImpactDirect = (Foes.MiddleOf(foe) - Position).Normalized(),
        m_DamEffect = Gear.m_MaceBleed ? m_BleedDmgEffect : default,
    };
}
