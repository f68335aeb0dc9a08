using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A projectile with the usual ways: it flies straight, hurts the foes that it touches, and ends when its time is up.</summary>
public class SkillProjectile : ActiveProjectile
{
    const float FadeOutSeconds = 0.15f;

    public DamType m_DamType = DamType.Bullet;

    /// <summary>Whether its hits are shown and counted as a skill's.</summary>
    public bool m_DamBySkill;

    /// <summary>Whether its damage grows from the hero's attack instead of his skill damage.</summary>
    public bool m_UsesWeaponDamage;

    /// <summary>Whether every touch hurts; otherwise it hurts each foe once.</summary>
    public bool m_HitsAtEachContact;

    /// <summary>Whether its art, which points to the right, is turned to where it flies.</summary>
    public bool m_FacesItsWay;

    /// <summary>Whether its hits push along its way.</summary>
    public bool m_PushesAhead;

    /// <summary>Whether its flight lasts longer by the hero's bonus on durations.</summary>
    public bool m_FlightExtends;

    /// <summary>How far it flies, unless its skill gives it a time.</summary>
    public float m_Range = 8;

    /// <summary>They last for one life.</summary>
    public KillListeners m_OnKill;

    protected Body m_Rigidbody = null!;

    public float m_Speed { get; private set; }

    /// <summary>Of one hit, before the critical roll.</summary>
    protected virtual float Damage => (m_UsesWeaponDamage ? m_Hero.m_DmgWithBuff : m_Hero.m_DmgSkillWithBuff) * m_DmgRatio;

    /// <summary>Whether it flies through a hero, and hurts him only where its flight ends.</summary>
    protected virtual bool StrikesOnlyAtItsEnd => false;

    protected HeroModel Gear => m_Hero.m_HeroData;

    /// <summary>How much of the time up to <see cref="OnTimeUp"/> has passed, from 0 to 1.</summary>
    protected float LifeShare => m_LifeTime > 0 ? Maths.Clamp01((Clock.Time - m_StartTime) / m_LifeTime) : 1;

    /// <summary>An opacity that goes to 0 in its last moment, for what is too large to vanish at once.</summary>
    protected float FadeOut => Maths.Clamp01((m_StartTime + m_LifeTime - Clock.Time) / FadeOutSeconds);

    /// <summary>Takes one from the pool on a hero's behalf; it does nothing until it is started.</summary>
    public static T? Spawn<T>(Template? template, HeroController hero, PerkType perk, float dmgRatio, Vector2 at, float scale)
        where T : SkillProjectile
    {
        if (TrashMan.spawn<T>(template, at) is not { } made) return null;
        made.Arm(hero, perk, dmgRatio);
        made.Object.LocalScale = new Vector2(scale);
        return made;
    }

    /// <summary>Without speed a flight is over at once, not never.</summary>
    public static float FlightTime(float range, float speed) => speed > 0 ? range / speed : 0;

    public virtual void StartMove(Vector2 direction, float speed) => StartMove(direction, speed, FlightTime(m_Range, speed));

    public void StartMove(Vector2 direction, float speed, float seconds)
    {
        if (InGameManager.IsPVP()) TeamRing.PutAround(Object, m_Hero.m_PlayTeam);
        Turn(direction, speed);
        Begin(m_FlightExtends ? Extended(seconds) : seconds);
    }

    /// <summary>Starts a life of some seconds where it is.</summary>
    public void Begin(float seconds)
    {
        IS_ACTIVE = true;
        LiveFor(seconds);
        if (StrikesOnlyAtItsEnd) LandAtOpponent();
        ResetData();
    }

    /// <summary>Another way and speed for the same flight.</summary>
    protected void Turn(Vector2 direction, float speed)
    {
        m_MoveDirection = direction;
        m_Speed = speed;
        if (m_FacesItsWay) Object.Rotation = direction.Angle();
        m_Rigidbody.Velocity = direction * speed;
    }

    /// <summary>Sets when <see cref="OnTimeUp"/> comes next.</summary>
    protected void LiveFor(float seconds)
    {
        m_StartTime = Clock.Time;
        m_LifeTime = seconds;
    }

    /// <summary>For a flight that would pass the opponent: it ends at him.</summary>
    void LandAtOpponent()
    {
        if (m_Hero.GetClosestEnemyHeroInRadius(float.MaxValue) is not { } opponent) return;
        m_LifeTime = MathF.Min(m_LifeTime, FlightTime(Vector2.Distance(Position, Foes.MiddleOf(opponent)), m_Speed));
    }

    protected float Extended(float seconds) => HeroActiveSkill.Grown(seconds, m_Hero.m_HeroDataCurrent.m_Stat_ExtendedDuration);

    protected virtual void OnTimeUp() => End();

    protected virtual void OnTouch(CharacterBase foe) => Hit(foe);

    /// <summary>Hurts a foe, and answers whether it took the hit.</summary>
    protected bool Hit(CharacterBase foe)
    {
        if (m_HitsAtEachContact) RenewId();
        return Deal(foe, HitOn(foe));
    }

    /// <summary>Rolls for a critical hit, adds the bonuses of whoever strikes, and hands the hit over.</summary>
    protected virtual bool Deal(CharacterBase foe, DamModel hit) => SkillHit.Deal(m_Hero, foe, hit, m_OnKill);

    /// <summary>Hurts the foes around it, nearest first, under an id of their own.</summary>
    protected void CheckDMGAOE(float radius, int most, Layer? layers = null)
    {
        RenewId();
        foreach (var collider in Physics.OverlapCircle(Position, radius, layers ?? Foes.Layers, most))
            if (Foes.At(collider, m_Hero) is { } foe) Hit(foe);
    }

    protected virtual DamModel HitOn(CharacterBase foe) => new()
    {
        m_Dam = Damage,
        m_DamType = m_DamType,
        m_DamBySkill = m_DamBySkill,
        m_DamEffect = !m_DmgEffectDamageBoss && Foes.IsBoss(foe) ? default : m_DmgEffect,
        m_PerkUsed = m_PerkType,
        m_InstanceID = m_DmgIDInstance,
        m_ImpactDirect = m_PushesAhead ? m_MoveDirection : Vector2.Zero,
        m_Knockback = m_Knockback,
    };

    /// <summary>Another projectile of the same owner and perk, where this one is.</summary>
    protected T? Leave<T>(Template? template, float dmgRatio, float scale) where T : SkillProjectile =>
        Spawn<T>(template, m_Hero, m_PerkType, dmgRatio, Position, scale);

    protected override void OnCreate() => m_Rigidbody = Object.GetOrAdd<Body>();

    protected override void OnDisable()
    {
        IS_ACTIVE = false;
        m_OnKill = default;
    }

    protected override void OnLateFrame()
    {
        if (!InGameManager.IS_PAUSE && Clock.Time >= m_StartTime + m_LifeTime) OnTimeUp();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (IS_ACTIVE && Foes.At(other, m_Hero) is { } foe) OnTouch(foe);
    }
}
