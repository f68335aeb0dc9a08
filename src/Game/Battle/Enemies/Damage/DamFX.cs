using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>Fire, ice or poison that sticks to an enemy or a hero, and hurts once a second for as long as it lasts.</summary>
public sealed class DamFX : Component
{
    const float FirstTick = 0.5f, TickEvery = 1;

    public DamEffect m_DamEffect;

    [Child] Particles m_FX = null!;

    EnemyController? m_Enemy;
    HeroController? m_EnemyHero;
    float m_Dmg, m_TimeLeft;
    float m_DmgTime = FirstTick;

    public bool IS_ACTIVE { get; private set; }

    /// <summary>The one of a kind among those that a victim carries; a new one, put on the victim, when there is none.</summary>
    public static DamFX? Attach(List<DamFX> carried, DamEffect kind, SceneObject victim, Vector2 position)
    {
        foreach (var known in carried)
            if (known.m_DamEffect == kind) return known;

        var template = GamePrefabManager.getInstance().GetPrefabDamFX(kind);
        if (TrashMan.spawn<DamFX>(template, position, parent: victim) is not { } added) return null;
        added.m_DamEffect = kind;
        added.m_DmgTime = FirstTick;
        added.Object.LocalScale = Vector2.One;
        carried.Add(added);
        return added;
    }

    /// <summary>Ends all that a victim carries, and returns them to the pool.</summary>
    public static void RemoveAll(List<DamFX> carried)
    {
        foreach (var effect in carried)
        {
            effect.EndFX();
            TrashMan.despawn(effect.Object);
        }
        carried.Clear();
    }

    /// <summary>Starts it, or starts its time anew without an extra tick. Only mobs are shown in ice.</summary>
    public void StartDamFX(EnemyController enemy, DamEffectModel dmgEffect)
    {
        m_Enemy = enemy;
        Begin(dmgEffect, seen: dmgEffect.m_Type != DamEffect.Ice || enemy.IsMob);
    }

    public void StartDamFXHero(HeroController victim, DamEffectModel dmgEffect)
    {
        m_EnemyHero = victim;
        Begin(dmgEffect, seen: dmgEffect.m_Type != DamEffect.Ice);
        if (dmgEffect.m_Type == DamEffect.Ice) victim.AddBuff(AlignmentStatus.IceSlow, dmgEffect.m_EffectTime);
        if (dmgEffect.m_Type == DamEffect.Fire) victim.AddBuff(AlignmentStatus.Burn, dmgEffect.m_EffectTime);
    }

    public void EndFX()
    {
        IS_ACTIVE = false;
        m_Enemy = null;
        m_EnemyHero = null;
        SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (!IS_ACTIVE) return;
        if (m_TimeLeft <= 0)
        {
            EndFX();
            return;
        }

        m_TimeLeft -= Clock.Delta;
        m_DmgTime -= Clock.Delta;
        if (m_DmgTime > 0) return;
        m_DmgTime = TickEvery;
        if (m_Dmg > 0) Tick();
    }

    void Begin(DamEffectModel effect, bool seen)
    {
        m_DamEffect = effect.m_Type;
        m_TimeLeft = effect.m_EffectTime;
        m_Dmg = effect.m_EffectValue * effect.m_Value;
        IS_ACTIVE = true;
        SetActive(true);
        m_FX.Visible = seen;
        m_FX.Play();
    }

    void Tick()
    {
        var hit = DamModel.Fresh(m_Dmg);
        if (m_Enemy is { IS_ALIVE: true } enemy) enemy.DoHitted(hit);
        if (m_EnemyHero is { IS_ALIVE: true } hero) hero.Hurt(hit with { m_Source = Object }, null);
    }
}
