using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A decoy: it takes the blows of the mobs that it has drawn, and bursts when its time or its health runs out.</summary>
public sealed class Shroom : SkillProjectile
{
    const int MostVictims = 50;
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
    [Child] DecoyHealth m_Health = null!;

    ShroomSkill? m_Skill;
    float m_BlastScale;

    public float currentHP => m_Health.currentHP;
    public bool IS_DETONATING { get; private set; }

    /// <summary>Its lure is no blow.</summary>
    public override float DamageToScenery => 0;

    /// <summary>Scales how far it draws mobs, and how far it hurts.</summary>
    public void Reach(float size)
    {
        m_Provoke.SetProvokerArea(m_Hero, size);
        m_BlastScale = HeroActiveSkill.Grown(size, Gear.m_Stat_Shroom_AOE);
        m_Marker.Radius = m_AOERange * m_BlastScale;
    }

    public void Deploy(ShroomSkill skill, float health, float seconds)
    {
        m_Skill = skill;
        m_Health.SetHP(health);
        m_Health.CanBeHit = true;
        IS_DETONATING = false;
        Begin(seconds);
        Pose();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Health.Emptied += Detonate;
    }

    protected override void OnFrame() => Pose();

    protected override void OnTouch(CharacterBase foe) { }

    protected override void OnTimeUp()
    {
        if (IS_DETONATING) Burst();
        else Detonate();
    }

    void Detonate()
    {
        IS_DETONATING = true;
        m_Health.CanBeHit = false;
        LiveFor(FuseSeconds);
    }

    void Burst()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position, m_BlastScale * ImpactScale);
        SoundConfig.getInstance().PlaySoundMagicBallImpact();
        CheckDMGAOE(m_AOERange * m_BlastScale, MostVictims, EnemyController.Layers);
        m_Skill?.OnEndShroom(m_Health.m_Target.Position);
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
        m_Look.Flash = 0.8f * MathF.Max(fuse, m_Health.Sting);
    }
}
