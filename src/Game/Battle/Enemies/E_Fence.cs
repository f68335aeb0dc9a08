using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A post of the fence around a boss fight: no hit harms it, and it hurts a hero who touches it.</summary>
public class E_Fence : E_Fixture
{
    const float SnapSwell = 0.35f, SnapSeconds = 0.45f;

    static readonly Color s_SnapColor = Color.FromHex(0xff2f46);

    /// <summary>Told each time that it has cost the hero health.</summary>
    public Action<E_Fence>? m_OnBite;

    protected override float FlashStrength => 1;

    protected override float FlashSeconds => SnapSeconds;

    public override bool DoHitted(
        in DamModel damModel, Action<EnemyController>? onDeath = null, Action<EnemyController>? onDisappear = null) => false;

    public override void ActionAppearFinish()
    {
        CAN_GET_DAM = true;
        DoIdle(true);
        PlayLiving();
    }

    public override void DoDie(float dam, DamType damType, bool animDie)
    {
        if (!IS_ALIVE) return;
        OneShot.Play(m_DeathEffect, Position);
        Perish(NotificationKey.OnFenceRemoved, false);
        DoDisappear();
    }

    /// <summary>Turns red and jumps, so that the hero's player sees what he bleeds from.</summary>
    public void Snap()
    {
        m_SkeletonAnim.FlashColor = s_SnapColor;
        m_SkeletonAnim.Flash = FlashStrength;
        Tween.KillAll(m_AnimationHolder);
        m_AnimationHolder.LocalScale = System.Numerics.Vector2.One;
        m_AnimationHolder.PunchScale(SnapSwell, SnapSeconds);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_ZombieDamBox?.m_OnHitHero = _ => m_OnBite?.Invoke(this);
    }
}
