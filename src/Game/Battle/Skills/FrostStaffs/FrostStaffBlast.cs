using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>An icicle: it marks its spot, falls on it, and hurts all who stand there. Mobs are slowed, and may be frozen.</summary>
public sealed class FrostStaffBlast : SkillProjectile
{
    const int MostVictims = 50;

    // Seconds from the start.
    public float m_TimeFlyBullet;
    public float m_TimeExplode;
    public float m_TimeDespawn;

    /// <summary>Where the icicle starts to fall, from the spot.</summary>
    public Vector2 m_SpawnHeight;

    [Child] SceneObject m_BulletOBJ = null!;
    [Child] SceneObject m_Impact = null!;
    [Child] Collider m_DmgCollider = null!;

    Phase m_Phase;
    float m_SlowIntervals;
    bool m_Freezes;

    enum Phase { Marked, Falling, Exploded }

    public void Deploy(float slowSeconds, bool freezes)
    {
        m_SlowIntervals = slowSeconds;
        m_Freezes = freezes;
        m_Phase = Phase.Marked;
        m_BulletOBJ.Hide();
        m_Impact.Hide();
        Begin(m_TimeFlyBullet);
    }

    protected override void OnFrame()
    {
        if (m_Phase == Phase.Falling) m_BulletOBJ.LocalPosition = m_SpawnHeight * (1 - LifeShare);
    }

    protected override void OnTimeUp()
    {
        if (m_Phase == Phase.Marked) FlyBullet();
        else if (m_Phase == Phase.Falling) Explode();
        else End();
    }

    protected override void OnTouch(CharacterBase foe)
    {
        if (Hit(foe) && foe is EnemyController { IsMob: true } mob) mob.SlowDown(m_SlowIntervals);
    }

    // An enemy takes it as a skill's damage, a hero as a weapon's.
    protected override DamModel HitOn(CharacterBase foe) => base.HitOn(foe) with
    {
        m_Dam = foe is HeroController ? m_Hero.m_DmgWithBuff * m_DmgRatio : Damage,
        m_DamEffect = m_Freezes ? m_DmgEffect : default,
    };

    void FlyBullet()
    {
        m_Phase = Phase.Falling;
        m_BulletOBJ.LocalPosition = m_SpawnHeight;
        m_BulletOBJ.LocalRotation = (-m_SpawnHeight).Angle();
        m_BulletOBJ.Show();
        SoundConfig.getInstance().PlaySoundFrostStaffBullet();
        LiveFor(m_TimeExplode - m_TimeFlyBullet);
    }

    void Explode()
    {
        m_Phase = Phase.Exploded;
        m_BulletOBJ.Hide();
        m_Impact.Show();
        SoundConfig.getInstance().PlaySoundFrostStaffImpact();
        LiveFor(m_TimeDespawn - m_TimeExplode);
        foreach (var collider in Physics.Overlap(m_DmgCollider, Foes.Layers, MostVictims))
            if (Foes.At(collider, m_Hero) is { } foe) OnTouch(foe);
    }
}
