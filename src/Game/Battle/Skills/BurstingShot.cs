using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>A projectile that bursts: at its first touch, or after it has gone through some foes, or when its time is up.</summary>
public class BurstingShot : SkillProjectile
{
    public float m_AOERange = 1.5f;

    /// <summary>The most that one burst hurts.</summary>
    public int m_MostVictims = Physics.MostResults;

    /// <summary>How many foes it hurts on its way before it bursts; with 0 it bursts at the first.</summary>
    public int m_MaxHitCount;

    public string m_BoomSound = "";

    [Child] SceneObject m_Look = null!;
    [Child] Particles m_Boom = null!;

    int m_HitCount;

    bool HasBurst => !IS_ACTIVE;

    protected virtual float BurstRadius => m_AOERange * Object.LocalScale.X;

    public override void ResetData()
    {
        base.ResetData();
        m_HitCount = 0;
        m_Look.Show();
        m_Boom.Object.Hide();
    }

    protected virtual void OnFirstImpact() { }

    protected override void OnTouch(CharacterBase foe)
    {
        if (m_MaxHitCount > 0 ? !Hit(foe) : !foe.CanHitted()) return;
        if (m_HitCount++ == 0) OnFirstImpact();
        if (m_HitCount >= m_MaxHitCount) DoBoom();
    }

    protected override void OnTimeUp()
    {
        if (HasBurst) End();
        else DoBoom();
    }

    protected override DamModel HitOn(CharacterBase foe) => HasBurst
        ? base.HitOn(foe) with { m_DamBySkill = true, m_ImpactDirect = Vector2.Zero, m_Knockback = 0 }
        : base.HitOn(foe);

    protected override IEnumerable<string> Check() => SkillSounds.Check(m_BoomSound);

    void DoBoom()
    {
        IS_ACTIVE = false;
        m_Rigidbody.Velocity = Vector2.Zero;
        DoAnimBoom();
        SkillSounds.Play(m_BoomSound);
        LiveFor(m_Boom.Duration);
        CheckDMGAOE(BurstRadius, m_MostVictims);
    }

    // As wide as what is hurt. An effect's radius reaches to the corner of its picture, and the ring only to the side.
    void DoAnimBoom()
    {
        m_Look.Hide();
        float painted = (m_Boom.Effect?.Radius ?? 1) / MathF.Sqrt(2);
        m_Boom.Object.LocalScale = new Vector2(BurstRadius / painted) / Object.LocalScale;
        m_Boom.Object.Show();
    }
}
