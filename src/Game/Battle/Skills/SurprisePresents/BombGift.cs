using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A present that waits for its time or for an enemy's touch, rattles, and explodes.</summary>
public sealed class BombGift : SkillProjectile
{
    const string AppearAnim = "appear", WaitAnim = "idle", DetonateAnim = "detonate";
    const int MostVictims = 50;

    public Template? m_ImpactEffect;

    /// <summary>At size 1, which is also the size that its effect is drawn at.</summary>
    public float m_ExplosionRadius = 1;

    [Child] Figure m_BombGiftAnimation = null!;

    float m_Scale = 1;
    Action<Vector2>? m_OnExplode;

    public bool IS_DETONATING { get; private set; }

    public void Deploy(float seconds, Action<Vector2> onExplode)
    {
        m_OnExplode = onExplode;
        IS_DETONATING = false;
        m_BombGiftAnimation.Rest();
        m_BombGiftAnimation.Play(AppearAnim, blend: 0);
        m_BombGiftAnimation.Queue(WaitAnim, loop: true);
        Begin(seconds);
    }

    /// <summary>The gear that widens a shroom's blast widens this one too.</summary>
    public void SetExplosionSize(float size) => m_Scale = HeroActiveSkill.Grown(size, Gear.m_Stat_Shroom_AOE);

    protected override void OnTouch(CharacterBase foe)
    {
        if (foe is EnemyController && !IS_DETONATING) Detonate();
    }

    protected override void OnTimeUp()
    {
        if (IS_DETONATING) Burst();
        else Detonate();
    }

    protected override IEnumerable<string> Check() => m_BombGiftAnimation.Lacks(AppearAnim, WaitAnim, DetonateAnim);

    void Detonate()
    {
        IS_DETONATING = true;
        LiveFor(m_BombGiftAnimation.Play(DetonateAnim).Seconds);
    }

    void Burst()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position, m_Scale);
        SoundConfig.getInstance().PlaySoundSantaBombGift();
        CheckDMGAOE(m_ExplosionRadius * m_Scale, MostVictims);
        m_OnExplode?.Invoke(Position);
        End();
    }
}
