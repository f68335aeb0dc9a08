/*
 * Keeps a single aura going instead of firing volleys: Tick does nothing, and activation and each
 * level-up call UseSkill, which arms, scales and restarts it with the current stats. The aura is
 * started with an endless duration, so StopSkill has to end it.
 */
using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>An aura that stays on the hero, hurts and slows. It has no cooldown.</summary>
public sealed class CrossSkill : HeroActiveSkill
{
    const float NarrowedSize = 0.75f;

    [Child] CrossEffect m_CrossEffect = null!;

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        if (Gear.m_Stat_Cross_RangeDMG > 0) Stat.size *= NarrowedSize;
        float heat = MathF.Max(Gear.m_Stat_Cross_RangeDMG, 0) + MathF.Max(Gear.m_Stat_Cross_DMG, 0);
        // Both bonuses add up to one factor that is at least 1: 1.5 and 0.5 double the damage, 0.3
        // and 0.2 leave it as it is.
        Stat.dmgRatio *= MathF.Max(heat, 1);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        UseSkill();
    }

    public override void LevelUp()
    {
        base.LevelUp();
        UseSkill();
    }

    public override void UseSkill()
    {
        if (!MayUse) return;
        m_CrossEffect.Arm(m_Hero, perkName, Stat.dmgRatio);
        m_CrossEffect.Object.LocalScale = new Vector2(Stat.size);
        m_CrossEffect.StartRadiating(float.PositiveInfinity);
        m_CrossEffect.Pulse.Restart();
    }

    public override void StopSkill() => m_CrossEffect.End();

    protected override void Tick() { }
}
