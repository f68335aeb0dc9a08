using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A decoy: it takes the blows of the mobs that it has drawn, and bursts when its time or its health runs out.</summary>
public sealed class Shroom : SkillProjectile
{
    const int MostVictims = 50;
    const float ImmortalSeconds = 0.2f;
    const float SproutSeconds = 0.25f;

    /// <summary>The puffs are painted smaller than a burst of size 1.</summary>
    const float ImpactScale = 1.6f;

    /// <summary>How long it swells before it bursts.</summary>
    const float FuseSeconds = 0.4f;

    public float m_AOERange = 1.5f;
    public Template? m_ImpactEffect;

    [Child] Particles m_Look = null!;
    [Child] Ring m_Marker = null!;
    [Child] ShroomProvoke m_Provoke = null!;
    [Child] ZombieTargetAttack m_Target = null!;
    [Child] HeroIllusionHitboxController m_Hitbox = null!;
    [Child] BloodBar m_HPBar = null!;

    ShroomSkill? m_Skill;
    float m_MaxHP;
    float m_BlastScale;
    float m_MortalAgainAt;

    public float currentHP { get; private set; }
    public bool IS_DETONATING { get; private set; }

    /// <summary>Its lure is no blow.</summary>
    public override float DamageToScenery => 0;

    /// <summary>Scales how far it draws mobs, and how far it hurts.</summary>
    public void Reach(float lure, float blast)
    {
        m_Provoke.Object.LocalScale = new Vector2(lure);
        m_BlastScale = blast;
        m_Marker.Radius = m_AOERange * blast;
    }

    public void Deploy(ShroomSkill skill, float health, float seconds)
    {
        m_Skill = skill;
        m_MaxHP = health;
        currentHP = health;
        IS_DETONATING = false;
        m_MortalAgainAt = 0;
        m_Target.CAN_ATTACK = true;
        m_HPBar.SetValue(1);
        Begin(seconds);
        Pose();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Hitbox.m_OnHitByEnemies += DoHittedByEnemies;
    }

    protected override void OnFrame()
    {
        m_Target.CAN_ATTACK = Clock.Time >= m_MortalAgainAt;
        Pose();
    }

    protected override void OnTouch(CharacterBase foe) { }

    protected override void OnTimeUp()
    {
        if (IS_DETONATING) Burst();
        else Detonate();
    }

    void DoHittedByEnemies(DamModel hit, EnemyController? enemy)
    {
        if (IS_DETONATING || Clock.Time < m_MortalAgainAt) return;

        m_MortalAgainAt = Clock.Time + ImmortalSeconds;
        m_Target.CAN_ATTACK = false;
        currentHP -= (int)hit.m_Dam;
        if (currentHP < 1) currentHP = 0;
        m_HPBar.SetValue(Maths.InverseLerp(0, m_MaxHP, currentHP), true);
        TextDMGEffect.Spawn(m_HPBar.Position, -hit.m_Dam, hit.m_IsCrit, hit.m_DamBySkill);
        if (currentHP == 0) Detonate();
    }

    void Detonate()
    {
        IS_DETONATING = true;
        LiveFor(FuseSeconds);
    }

    void Burst()
    {
        if (GameSetting.getInstance().SHOW_IMPACT_EFFECT)
            GunImpactEffect.Spawn(m_ImpactEffect, Position, scale: m_BlastScale * ImpactScale);
        SoundConfig.getInstance().PlaySoundMagicBallImpact();
        HitAround(m_AOERange * m_BlastScale, MostVictims, EnemyController.Layers);
        m_Skill?.OnBurst(m_Target.Position);
        End();
    }

    // It sprouts, then breathes; a blow makes it flash, and on its fuse it swells and pales.
    void Pose()
    {
        float age = Clock.Time - m_StartTime;
        float fuse = IS_DETONATING ? Maths.Clamp01(age / FuseSeconds) : 0;
        float size = IS_DETONATING ? 1 + 0.5f * fuse * fuse : Maths.Clamp01(age / SproutSeconds);
        float breath = 0.05f * MathF.Sin(age * (IS_DETONATING ? 40 : 6));
        m_Look.Object.LocalScale = size * new Vector2(1 + breath, 1 - breath);
        m_Look.Flash = 0.8f * MathF.Max(fuse, Maths.Clamp01((m_MortalAgainAt - Clock.Time) / ImmortalSeconds));
    }
}
