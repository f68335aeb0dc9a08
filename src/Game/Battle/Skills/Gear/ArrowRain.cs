using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>Arrows that fall on one place: each that meets a foe is a hit of its own, and slows all but bosses.</summary>
public sealed class ArrowRain : SkillProjectile
{
    /// <summary>The seconds that an arrow slows.</summary>
    public float m_DmgIntervals = 0.5f;

    [Child] Particles m_ArrowRainParticle = null!;

    float m_Dmg;

    protected override float Damage => m_Dmg;

    /// <summary>All its arrows are as strong as the hero is now.</summary>
    public void Strike(float seconds)
    {
        m_Dmg = base.Damage * (Gear.m_ArrowRainDMGx2 ? 2 : 1);
        m_ArrowRainParticle.Strikes = Foes.Layers;
        Begin(seconds);
    }

    protected override void OnCreate() => m_ArrowRainParticle.Struck += OnArrowStruck;

    void OnArrowStruck(RayHit arrow)
    {
        if (!IS_ACTIVE || Foes.At(arrow.Collider, m_Hero) is not { } foe) return;
        if (Hit(foe) && foe is EnemyController enemy && !Foes.IsBoss(enemy)) enemy.SlowDown(m_DmgIntervals);
    }
}
