/*
 * Drives an axe's size and life from two clocks: OnFrame moves the growth between 0 and 1, while
 * OnTimeUp starts another spell of hitting each time one runs out. Once ShrinkAway has set
 * m_IsLeaving, the same callback ends the axe instead.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>One axe of a ring: it grows, hurts each foe at most once a second, and shrinks away.</summary>
public sealed class Axe : SkillProjectile
{
    const float GrowSeconds = 0.5f;
    const float ShrinkSeconds = 1;

    public float m_TimeBeforeRefreshDMG = 1;

    float m_Size;
    float m_Grown;
    bool m_IsLeaving;

    public void StartAxe(float size)
    {
        m_Size = size;
        m_Grown = 0;
        m_IsLeaving = false;
        Begin(m_TimeBeforeRefreshDMG);
    }

    public void ShrinkAway()
    {
        IS_ACTIVE = false;
        m_IsLeaving = true;
        LiveFor(ShrinkSeconds);
    }

    protected override void OnFrame()
    {
        m_Grown = Maths.Clamp01(m_Grown + Clock.Delta / (m_IsLeaving ? -ShrinkSeconds : GrowSeconds));
        // Eases out: at half growth the factor is 0.5 * 1.5, so the axe already has 0.75 of its
        // full size.
        Object.LocalScale = new Vector2(m_Size * m_Grown * (2 - m_Grown));
    }

    protected override void OnTimeUp()
    {
        if (m_IsLeaving) End();
        else Begin(m_TimeBeforeRefreshDMG);
    }

    protected override void OnTouch(CharacterBase foe)
    {
        SoundConfig.getInstance().PlaySoundAxeImpact();
        Hit(foe);
    }

    /// <summary>
    /// The impact points from the hero to the foe, whichever way the axe is circling.
    /// </summary>
    protected override DamModel HitOn(CharacterBase foe) =>
        base.HitOn(foe) with { m_ImpactDirect = (foe.Position - m_Hero.Position).Normalized() };
}
