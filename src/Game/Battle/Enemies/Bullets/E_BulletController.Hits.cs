using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

// What it meets, and how it bursts.
public partial class E_BulletController
{
    const float SplintersBehind = 0.5f, SplintersBehindInAir = 0.25f;

    /// <summary>How far the blast of a gun that bursts on impact reaches.</summary>
    public float m_DamRadius = 2.5f;

    public bool m_ShakeWhenBoom;

    /// <summary>Told of each direct hit on the hero in this flight.</summary>
    public Action? m_OnBoomHero;

    /// <summary>Whether solid platforms stop it.</summary>
    public bool InteractWithGround;

    /// <summary>The gun whose bullets fly from it when it bursts, and their template where that is not the gun's own.</summary>
    public EnemyGunModel? m_Bullet2Config;

    public Template? m_Bullet2Pre;

    /// <summary>The same for the burst of those bullets in turn.</summary>
    public EnemyGunModel? m_Bullet3Config;

    public Template? m_Bullet3Pre;

    (EnemyGunModel? Gun, Template? Bullet) m_Splinters;

    /// <summary>Bursts where it is, as on a wall or at the end of its range.</summary>
    public virtual void DoBoomWithGround() => Explode(SplintersBehind);

    public void DoBoomOnAir() => Explode(SplintersBehindInAir);

    /// <summary>Hurts every hero within its blast.</summary>
    public void CheckDamAOE()
    {
        foreach (var collider in Physics.OverlapCircle(Position, m_DamRadius, Layer.HeroHitBox))
            if (Victims.HeroOf(collider) is { } hero) hero.Hurt(HitOf(DamType.Melee, collider.Position - Position), m_Owner);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IS_ALIVE) return;
        switch (other.Tag)
        {
            case GameTag.HERO_HITBOX: DoCollideWithHero(other); break;
            case GameTag.HERO_ILLUSION or GameTag.PET_HITBOX: DoCollideWithCompanion(other); break;
            case GameTag.GROUND or GameTag.PHYSICS_OBJECT when !other.IsTrigger && !m_BulletData.m_IgnoreGround: MeetWall(); break;
            case GameTag.PLATFORM when InteractWithGround && !other.IsTrigger: DoBoomWithGround(); break;
            case GameTag.HERO_SHIELD when m_BulletData.m_Removable: EndMove(); break;
        }
    }

    protected virtual void SpawnImpactFX()
    {
        // A blast must be seen whatever the player has switched off: it tells how far it hurts.
        if (m_BulletData.m_BoomAtImpact || GameSetting.getInstance().SHOW_IMPACT_EFFECT) OneShot.Play(m_ImpactEffect, Position);
    }

    DamModel HitOf(DamType type, Vector2 direction) =>
        new() { m_Dam = m_BulletData.m_Dam, m_DamEffect = m_DmgEffect, m_DamType = type, m_ImpactDirect = direction, m_Source = Object };

    void DoCollideWithHero(Collider hitBox)
    {
        if (!m_BulletData.m_Piercing) RestartCounts();
        if (Victims.HeroOf(hitBox) is not { } hero || !hero.CanHitted()) return;
        if (m_BulletData.m_BoomAtImpact) CheckDamAOE();
        else HitDirectly(hero);
        if (m_ShakeWhenBoom) InGameManager.ShakeCamBig();
        if (!m_BulletData.m_Piercing) Burst();
    }

    void HitDirectly(HeroController hero)
    {
        hero.Hurt(HitOf(DamType.Bullet, m_MoveDirect), m_Owner);
        m_OnBoomHero?.Invoke();
    }

    void DoCollideWithCompanion(Collider hitBox)
    {
        if (!m_BulletData.m_BoomAtImpact)
            Victims.HurtCompanion(hitBox, HitOf(DamType.Bullet, m_MoveDirect) with { m_DamEffect = default }, m_Owner);
        if (m_ShakeWhenBoom) InGameManager.ShakeCamBig();
        if (!m_BulletData.m_Piercing) DoBoomWithGround();
    }

    void Explode(float splintersBehind)
    {
        if (!IS_ALIVE) return;

        DoSpawnBullet2(Position - m_MoveDirect * splintersBehind);
        if (m_BulletData.m_BoomAtImpact) CheckDamAOE();
        Burst();
    }

    // The hit that led here may have ended the run, and with it this flight.
    void Burst()
    {
        if (!IS_ALIVE) return;
        IS_ALIVE = m_Collider.Enabled = false;
        m_Rigibody.Sleep();
        m_BulletSprite?.SetActive(false);
        SpawnImpactFX();
        if (m_DelayDisappear > 0) After(nameof(EndMove), m_DelayDisappear, EndMove);
        else EndMove();
    }

    void LoadSplinters()
    {
        var prefabs = GamePrefabManager.getInstance();
        if (m_Bullet2Config is not null) m_Bullet2Pre ??= prefabs.GetPrefabEnemyBullet(m_Bullet2Config);
        if (m_Bullet3Config is not null) m_Bullet3Pre ??= prefabs.GetPrefabEnemyBullet(m_Bullet3Config);
    }

    // The manager carries the burst, which may take longer than the bullet and its shooter last.
    void DoSpawnBullet2(Vector2 from)
    {
        if (m_Splinters is not ({ } gun, { } bullet) || m_Owner is null) return;
        var burst = new Splinters(gun, bullet, m_Owner, m_Bullet3Config, m_Bullet3Pre);
        InGameManager.getInstance().Run(burst.IFly(from, (-m_MoveDirect).Angle()));
    }

    readonly record struct Splinters(
        EnemyGunModel Gun, Template Bullet, EnemyController Shooter, EnemyGunModel? NextGun, Template? NextBullet)
    {
        public IEnumerator<Wait> IFly(Vector2 from, float aim)
        {
            for (int batch = 0; batch < Math.Max(1, Gun.m_BatchCount); batch++)
            {
                for (int i = 0; i < Gun.m_BulletsPerShot && Shooter != null; i++)
                {
                    Load(Bullet, from, Gun, Shooter)?.StartMove(Gun.DirectionOf(i, aim), NextGun, NextBullet);
                    if (Gun.m_BulletDeltaTime > 0) yield return Wait.Seconds(Gun.m_BulletDeltaTime);
                }
                if (Gun.m_BatchDelay > 0) yield return Wait.Seconds(Gun.m_BatchDelay);
            }
        }
    }
}
