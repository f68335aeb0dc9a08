using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>A dragon's flame: it holds still, sweeps over the court and holds again, and sets the ground alight.</summary>
public sealed class GreatDragonBreath : EnemyProjectile
{
    /// <summary>The length of its sound.</summary>
    const float SoundEvery = 1.6f;

    const float WallMargin = 0.7f;

    /// <summary>The seconds of the sweep, and for which it holds still before and after.</summary>
    public float m_FlameDuration, m_DelayFlame;

    public Template? m_FlameRemainPref;
    public float m_DmgRatio = 1, timeToSpawnFlameCircle = 1, smallFlameDuration = 3;

    /// <summary>How far from the mouth the ground catches fire.</summary>
    public float m_RemainsReach = 5;

    [Child] Particles m_FlameParticle = null!;
    [Child] E_OctopusArrowRainDamager m_Damager = null!;

    public bool IS_ACTIVE { get; private set; }

    /// <summary>It sweeps the shorter way from one angle to the other.</summary>
    public void Deploy(float startAngle, float endAngle)
    {
        StopRoutines();
        IS_ACTIVE = m_Damager.m_DamageOn = true;
        m_Damager.m_Owner = m_Owner;
        m_FlameParticle.Restart();
        Run(DoRotateFlame(startAngle, Maths.DeltaAngle(startAngle, endAngle)));
        Run(IRepeat(SpawnCircularFlame, timeToSpawnFlameCircle));
        Run(IRepeat(BossSounds.Breath, SoundEvery));
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IS_ACTIVE || m_Owner is not { } owner) return;
        var hit = new DamModel
        {
            m_Dam = owner.m_DMGMelee * m_DmgRatio,
            m_DamType = DamType.Melee,
            m_ImpactDirect = (Position - other.Position).Normalized(),
            m_Source = Object,
        };
        Victims.Strike(other, hit, owner);
    }

    protected override void OnDisable() => IS_ACTIVE = m_Damager.m_DamageOn = false;

    static IEnumerator<Wait> IRepeat(Action action, float every)
    {
        while (true)
        {
            action();
            yield return Wait.Seconds(every);
        }
    }

    IEnumerator<Wait> DoRotateFlame(float from, float arc)
    {
        float whole = m_FlameDuration + 2 * m_DelayFlame;
        for (float age = 0; age < whole; age += Clock.Delta)
        {
            Object.Rotation = from + arc * Maths.InverseLerp(m_DelayFlame, m_DelayFlame + m_FlameDuration, age);
            yield return Wait.NextFrame;
        }
        ForceEnd();
    }

    void SpawnCircularFlame()
    {
        if (m_Owner is not { } owner || InGameManager.Battle is not { } battle) return;
        var spot = BossFight.KeepInArena(battle.m_MissionController.m_MapController, Position + Object.Right * m_RemainsReach, WallMargin);
        E_PoisonousSmoke.Leave(m_FlameRemainPref, spot, owner.m_DMGMelee, smallFlameDuration);
    }
}
