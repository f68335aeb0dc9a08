/*
 * Runs an envelope through the three phases in m_Phase. RedEnvelopeSkill spawns it at scale 0,
 * hangs it in the turning container and calls StartEnvelope, then PrepareToLaunch once the spin is
 * over. That second call sets a time limit, and when it runs out OnTimeUp launches the envelope.
 * Only a touch in flight bursts it; a flight that times out just ends.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>An envelope: it strikes from its place in a ring, gathers in the middle, waits its turn, flies, and bursts on a foe.</summary>
public sealed class FortuneEnvelope : SkillProjectile
{
    const float GrowSeconds = 0.5f;
    const float GatherSeconds = 0.25f;
    const int MostVictims = 20;

    public Template? m_ImpactEffect;

    /// <summary>At size 1, which is also the size that its effect is drawn at.</summary>
    public float m_BaseExplosionRadius = 0.5f;

    Phase m_Phase;
    float m_Scale;
    float m_FlightSpeed;
    float m_Born;
    Vector2 m_RingPlace;
    Quarry m_Target;

    enum Phase { Circling, Gathering, Flying }

    /// <summary>Starts it where it lies in its carrier.</summary>
    public void StartEnvelope(float size, float flightSpeed)
    {
        m_Phase = Phase.Circling;
        m_Scale = size;
        m_FlightSpeed = flightSpeed;
        m_Born = Clock.Time;
        // No time limit while circling: PrepareToLaunch sets one, or the skill's StopSkill ends
        // it.
        Begin(float.PositiveInfinity);
    }

    public void PrepareToLaunch(CharacterBase? target, float delay)
    {
        m_Phase = Phase.Gathering;
        m_Target = new Quarry(target);
        m_RingPlace = Object.LocalPosition;
        // With launches 0.5 seconds apart, the third envelope has a delay of 1 and leaves after
        // 1.25 seconds, resting in the middle for the last one.
        LiveFor(GatherSeconds + MathF.Max(0, delay));
    }

    protected override void OnFrame()
    {
        Object.LocalScale = new Vector2(m_Scale * Ease.OutQuad.At((Clock.Time - m_Born) / GrowSeconds));
        if (m_Phase != Phase.Gathering) return;
        // Halfway through the gathering the ease gives 0.75, so a quarter of the ring's radius is
        // left.
        Object.LocalPosition = m_RingPlace * (1 - Ease.OutQuad.At((Clock.Time - m_StartTime) / GatherSeconds));
    }

    protected override void OnTimeUp()
    {
        if (m_Phase == Phase.Gathering) Fire();
        else End();
    }

    protected override void OnTouch(CharacterBase foe)
    {
        if (m_Phase == Phase.Flying)
        {
            Burst();
            return;
        }
        SoundConfig.getInstance().PlaySoundAxeImpact();
        RenewId();
        Hit(foe);
    }

    /// <summary>
    /// Before the flight a blow pushes the foe straight away from the hero, wherever the envelope
    /// is.
    /// </summary>
    protected override DamModel HitOn(CharacterBase foe) => m_Phase == Phase.Flying
        ? base.HitOn(foe) with { m_Knockback = 0 }
        : base.HitOn(foe) with { m_DamType = DamType.Melee, m_ImpactDirect = (foe.Position - m_Hero.Position).Normalized() };

    void Fire()
    {
        m_Phase = Phase.Flying;
        // Detached first, or the container's turning would bend the flight. Without a living
        // target it flies along +X.
        Object.SetParent(null, keepPlace: true);
        StartMove(m_Target.Foe is { } target ? (Foes.MiddleOf(target) - Position).Normalized() : Vector2.UnitX, m_FlightSpeed);
    }

    void Burst()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position, m_Scale);
        CheckDMGAOE(m_BaseExplosionRadius * m_Scale, MostVictims);
        End();
    }
}
