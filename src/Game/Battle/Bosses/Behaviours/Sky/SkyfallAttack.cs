using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>Something that falls on a marked spot and tells of its landing. The blow itself hurts only if it has an owner.</summary>
public class SkyfallAttack : EnemyProjectile
{
    /// <summary>Told of the landing; without it nothing strikes.</summary>
    public Action<SceneObject>? m_OnEventPlay;

    /// <summary>Seconds from its start to its landing, and to its return to the pool.</summary>
    public float m_TimeToPlayEvent = 1.2f, m_LifeTime = 1.8f;

    /// <summary>It is seen falling from so high, in the last seconds before it lands.</summary>
    public float m_FallHeight = 6, m_FallSeconds = 0.45f;

    [Child] MarkedBlow m_Mark = null!;
    [Child] SceneObject m_Falling = null!;
    [Child] SceneObject m_Impact = null!;

    /// <summary>Takes one from the pool and lets it fall on a point.</summary>
    public static void Drop(
        Template? template, Vector2 point, Action<SceneObject>? onLanding = null, EnemyController? owner = null, float size = 1)
    {
        if (TrashMan.spawn<SkyfallAttack>(template, point) is not { } falling) return;
        falling.m_OnEventPlay = onLanding;
        falling.m_Owner = owner;
        falling.Deploy(size: size);
    }

    /// <param name="size">Of what falls; its mark stays as large as what it leaves.</param>
    public void Deploy(float timeScale = 1, float size = 1)
    {
        StopRoutines();
        m_Falling.Hide();
        m_Impact.Hide();
        m_Falling.LocalScale = new Vector2(size);
        Run(IFall(m_TimeToPlayEvent / timeScale));
    }

    public void ClearCallback() => m_OnEventPlay = null;

    protected override void OnDisable() => ClearCallback();

    protected virtual void PlayFalling() { }

    protected virtual void PlayLanding() => SoundConfig.getInstance().PlaySoundFirecrackerImpact();

    protected virtual void Land(MarkedBlow mark)
    {
        if (m_OnEventPlay is not { } onLanding) return;
        if (m_Owner is { } owner) mark.Strike(owner, owner.m_DMGShoot, DamType.Bullet);
        onLanding(Object);
    }

    IEnumerator<Wait> IFall(float seconds)
    {
        m_Mark.Lay(Position, seconds);
        for (float left = seconds; left > 0; left -= Clock.Delta)
        {
            if (left <= m_FallSeconds && !m_Falling.ActiveSelf) ComeIntoView();
            m_Falling.LocalPosition = new Vector2(0, m_FallHeight * Maths.InverseLerp(0, m_FallSeconds, left));
            yield return Wait.NextFrame;
        }
        Detonate();
        yield return Wait.Seconds(m_LifeTime - m_TimeToPlayEvent);
        ForceEnd();
    }

    void ComeIntoView()
    {
        m_Falling.Show();
        PlayFalling();
    }

    void Detonate()
    {
        m_Falling.Hide();
        m_Impact.Show();
        m_Mark.Lift();
        PlayLanding();
        if (InGameManager.Battle is not { IS_ENDED_GAME: true }) Land(m_Mark);
    }
}
