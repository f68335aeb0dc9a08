using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A cloud of arrows: it marks the hero, stands still for a second, and then follows him while it rains into its mark.</summary>
public sealed class E_OctopusArrowRain : EnemyProjectile
{
    const float StandSeconds = 1, FadeSeconds = 1;

    /// <summary>The seconds for which it marks the hero, and for which it then rains.</summary>
    public float m_StartTime, m_LifeTime;

    public float m_FollowSpeed = 2;
    public Action<E_OctopusArrowRain>? m_OnEndChasing;

    [Child] Particles m_ArrowRainStart = null!;
    [Child] Particles m_ArrowRainParticle = null!;
    [Child] E_OctopusArrowRainDamager m_Damager = null!;

    public bool IS_ACTIVE { get; private set; }
    public E_ArrowRainState m_CurrentState { get; private set; }

    public void StartArrowRain()
    {
        StopRoutines();
        Run(IRain());
    }

    protected override void OnFrame()
    {
        if (!IS_ACTIVE || InGameManager.Hero is not { } hero) return;
        if (m_CurrentState == E_ArrowRainState.Start) Position = hero.Position;
        if (m_CurrentState == E_ArrowRainState.Pursue) Position = Maths.MoveTowards(Position, hero.Position, m_FollowSpeed * Clock.Delta);
    }

    protected override void OnDisable()
    {
        IS_ACTIVE = false;
        m_Damager.m_DamageOn = false;
        m_OnEndChasing = null;
    }

    IEnumerator<Wait> IRain()
    {
        IS_ACTIVE = true;
        m_CurrentState = E_ArrowRainState.Start;
        m_ArrowRainParticle.Clear();
        m_ArrowRainStart.Restart();
        yield return Wait.Seconds(m_StartTime);

        m_CurrentState = E_ArrowRainState.StartToPursue;
        yield return Wait.Seconds(StandSeconds);

        m_CurrentState = E_ArrowRainState.Pursue;
        m_Damager.m_Owner = m_Owner;
        m_Damager.m_DamageOn = true;
        m_ArrowRainParticle.Play();
        yield return Wait.Seconds(m_LifeTime);

        IS_ACTIVE = m_Damager.m_DamageOn = false;
        m_ArrowRainStart.Clear();
        m_ArrowRainParticle.Stop();
        TrashMan.despawnAfterDelay(Object, FadeSeconds);
        m_OnEndChasing?.Invoke(this);
    }
}

/// <summary>The phases of an arrow rain.</summary>
public enum E_ArrowRainState { Start, StartToPursue, Pursue }
