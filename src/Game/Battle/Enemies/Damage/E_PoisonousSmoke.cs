/*
 * Runs a pooled trap for a set lifetime: Leave spawns it, sets its damage and starts it, then
 * OnFrame ages and fades it until EndPoison, with striking left to TrapDPS.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A cloud or puddle that hurts the hero when he enters it, and twice a second while he stays.</summary>
public class E_PoisonousSmoke : TrapDPS
{
    const float SwellSeconds = 0.15f, FadeSeconds = 0.3f;

    [Child] Particles m_PoisonousEffect = null!;

    float m_Age, m_LifeTime;

    /// <summary>Takes one from the pool and starts it.</summary>
    public static E_PoisonousSmoke? Leave(Template? template, Vector2 position, float dam, float seconds, float size = 1)
    {
        var cloud = TrashMan.spawn<E_PoisonousSmoke>(template, position);
        cloud?.SetDmg(dam);
        cloud?.StartPoison(seconds, size);
        return cloud;
    }

    public void SetDmg(float dmg) => m_Dam = dmg;

    public void StartPoison(float time, float size = 1)
    {
        // A cloud from the pool may still hold the age of its last use, which would end this one
        // early.
        m_Age = 0;
        m_LifeTime = time;
        m_PoisonousEffect.Opacity = 0;
        Object.LocalScale = new Vector2(size);
        ActiveTrap();
    }

    public void EndPoison() => EndTrap();

    protected override void OnHeroEnter(HeroController hero) => Strike(hero);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IS_ACTIVE) return;
        m_Age += Clock.Delta;
        // The lower ramp wins: with a lifetime of 5, opacity is 0.5 at 0.075 seconds and again at
        // 4.85; a lifetime under 0.45 never reaches full opacity.
        m_PoisonousEffect.Opacity = Maths.Clamp01(MathF.Min(m_Age / SwellSeconds, (m_LifeTime - m_Age) / FadeSeconds));
        if (m_Age >= m_LifeTime) EndPoison();
    }
}
