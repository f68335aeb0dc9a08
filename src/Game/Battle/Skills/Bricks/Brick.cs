using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>A brick, which hurts once on its way up and once on its way down; or a bell, which flies straight.</summary>
public sealed class Brick : SkillProjectile
{
    const float BellSpin = 1080;

    /// <summary>How long it flies for a hero without a bonus on durations.</summary>
    public float m_FlightSeconds = 1;

    /// <summary>Whether it breaks after some hits.</summary>
    public bool m_LimitHit;

    public int m_DefaultMaxHitCount = 3;

    int m_HitsLeft;
    bool m_IsRising;

    /// <summary>Throws it; its gravity brings it down.</summary>
    public void Lob(Vector2 impulse)
    {
        Begin(Extended(m_FlightSeconds));
        m_IsRising = true;
        m_Rigidbody.AddImpulse(impulse);
    }

    public void Fling(Vector2 direction, float speed)
    {
        StartMove(direction, speed, Extended(m_FlightSeconds));
        m_Rigidbody.Spin = BellSpin;
    }

    public override void ResetData()
    {
        base.ResetData();
        m_IsRising = false;
        m_HitsLeft = Gear.m_Stat_Brick_DMGCount > 0 ? Gear.m_Stat_Brick_DMGCount : m_DefaultMaxHitCount;
    }

    protected override void OnFrame()
    {
        if (!m_IsRising || m_Rigidbody.Velocity.Y >= 0) return;
        m_IsRising = false;
        RenewId();
    }

    protected override void OnTouch(CharacterBase foe)
    {
        if (Hit(foe) && m_LimitHit && --m_HitsLeft <= 0) End();
    }

    protected override DamModel HitOn(CharacterBase foe) => base.HitOn(foe) with { m_ImpactDirect = m_Rigidbody.Velocity.Normalized() };
}
