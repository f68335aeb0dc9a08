using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

// Dying and leaving the field.
public partial class EnemyController
{
    /// <summary>Mobs fall by the dozen, and their bodies must not be taken for the living.</summary>
    const float MobFallPace = 1.8f;

    /// <summary>Seconds from a death that is not played out to its return to the pool.</summary>
    public float m_TimeWaitDisappear = 2;

    /// <summary>What bursts from it when it is killed, and what its body goes up in.</summary>
    public Template? m_DeathEffect, m_DisappearEffect;

    float m_TimeToDisappear;

    public virtual void DoDie(float dam, DamType damType, bool animDie)
    {
        if (!IS_ALIVE || IsDying) return;
        if (!IsMob || Clutter.Sparks.Allows(Position)) OneShot.Play(m_DeathEffect, Middle, EffectScale);
        PlaySoundDie();
        Perish(NotificationKey.OnEnemyDie, animDie);
    }

    /// <summary>Dies because its time is up, which is nobody's kill.</summary>
    public virtual void Expire(bool animDie)
    {
        if (IS_ALIVE && !IsDying) Perish(NotificationKey.OnEnemyExpired, animDie);
    }

    public void ForceDie() => DoDie(0, DamType.Bullet, true);

    public void ForceDisappear(float time)
    {
        CancelCalls(nameof(ForceDie));
        After(nameof(ForceDie), time, ForceDie);
    }

    /// <summary>Tells its last listeners and returns to the pool.</summary>
    public virtual void DoDisappear()
    {
        if (!IsLive) return;
        if (m_AnimationHolder.ActiveSelf && (!IsMob || Clutter.Puffs.Allows(Position)))
            OneShot.Play(m_DisappearEffect, PlaceOfBody, EffectScale);
        m_OnDisappear?.Invoke(this);
        RemoveListDamFX();
        TrashMan.despawn(Object);
    }

    public void ClearCallback(bool completeReset)
    {
        m_OnDie = m_OnHitted = null;
        m_OnHPUpdated = null;
        if (completeReset) m_OnDisappear = null;
        m_MitosisCount = m_GroundBulletCount = 0;
    }

    protected virtual void PlaySoundDie() => SoundConfig.getInstance().PlaySoundEnemyDie();

    // A fall leaves it beside the feet, by which it stood.
    Vector2 PlaceOfBody => new((m_SkeletonAnim.BonePosition("body").X + m_SkeletonAnim.BonePosition("head").X) / 2, Position.Y);

    float EffectScale => Height * Object.LocalScale.Y;

    /// <summary>The one way out of the battle: stops, tells the notice, leaves its legacy and falls.</summary>
    protected void Perish(string notice, bool animDie)
    {
        DoBlindEnd();
        CancelCalls();
        DropShields();
        EndFreezing();
        m_TimeToExpire = 0;
        m_HitBox.Hide();
        m_ZombieDamBox?.EndDamage();
        CAN_GET_DAM = CAN_MOVE = IS_ALIVE = CAN_FOCUS = false;
        SetColliders(false);
        if (!IS_KNOCKING_BACK) Halt();
        m_CurrentState = ZombieState.Die;

        m_OnDie?.Invoke(this);
        Announce(notice);

        // A listener may have cleared the field.
        if (!IsLive) return;
        LeaveLegacy();
        Fall(animDie);
        ClearCallback(false);
        DoSleepEnd();
    }

    // Timed by the clip's length and not by its end, so that nothing that happens to the figure can keep a body on the field.
    void Fall(bool animDie)
    {
        HideShadow();
        m_SkeletonAnim.Rest();
        m_SkeletonAnim.Order = Orders.Standing - 1;
        float pace = IsMob ? MobFallPace : 1;
        var fall = animDie ? m_SkeletonAnim.Play(DieClip, blend: 0).AtSpeed(pace) : default;
        m_AnimationHolder.SetActive(fall.Exists);
        m_TimeToDisappear = MathF.Max(fall.Exists ? fall.Seconds / pace : m_TimeWaitDisappear, float.Epsilon);
    }
}
