/*
 * Collision and trigger callbacks feed Touch, which remembers at most one hero, one illusion and
 * one pet. While any is remembered and the game is not paused, OnFrame runs down a single timer
 * shared by all three, and HurtAll strikes them together. ResetData empties that memory, so damage
 * stops until a new contact.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;

namespace Gildrun.Battle.Enemies;

/// <summary>Hurts the hero, a decoy or a pet that touches an enemy's body: at once, and then at a steady pace.</summary>
public sealed class ZombieDamBox : Component
{
    public EnemyController? m_ZombieController;

    /// <summary>Its hits count as a laser's.</summary>
    public bool m_BeLaser;

    public float m_DmgTouchModifier = 1;

    /// <summary>Told the health that each touch has really cost the hero.</summary>
    public Action<float>? m_OnHitHero;

    HeroController? m_Hero;
    Collider? m_Illusion, m_Pet;
    float m_TimeToHit;

    public void SetDmgTouchModifier(float dmgModifier) => m_DmgTouchModifier = dmgModifier;

    /// <summary>Forgets who touches it; they are hurt again only when they touch it anew.</summary>
    public void ResetData()
    {
        m_Hero = null;
        m_Illusion = null;
        m_Pet = null;
    }

    public void EndDamage() => ResetData();

    protected override void OnCollisionEnter(Collision collision) => Touch(collision.Other, touching: true);

    protected override void OnCollisionExit(Collision collision) => Touch(collision.Other, touching: false);

    protected override void OnTriggerEnter(Collider other)
    {
        // A hero's trigger is passed over, so he counts by collision only; PET_HITBOX passes this
        // test, but Touch ignores it.
        if (Victims.IsCompanion(other)) Touch(other, touching: true);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Victims.IsCompanion(other)) Touch(other, touching: false);
    }

    protected override void OnFrame()
    {
        if (m_Hero is null && m_Illusion is null && m_Pet is null || InGameManager.IS_PAUSE) return;
        m_TimeToHit -= Clock.Delta;
        // The timer restarts only if HurtAll found someone to hurt; otherwise it stays spent and
        // each frame tries again, so a hero who could not be hit is struck once he can be.
        if (m_TimeToHit <= 0 && m_ZombieController is { IS_ALIVE: true, m_DMGMelee: > 0 } owner && HurtAll(owner))
            m_TimeToHit = GameConfigManager.getInstance().CF_ENEMY_TIME_TO_HIT;
    }

    void Touch(Collider other, bool touching)
    {
        // Only a new contact needs a living owner; partings are still handled after its death.
        if (touching && m_ZombieController is not { IS_ALIVE: true }) return;

        if (other.Tag == GameTag.HERO) Note(ref m_Hero, other.Get<HeroController>(), touching);
        else if (other.Tag == GameTag.HERO_ILLUSION) Note(ref m_Illusion, other, touching);
        else if (other.Tag == GameTag.PET) Note(ref m_Pet, other, touching);
    }

    /// <summary>
    /// A newcomer replaces the one known and makes the shared timer due for all. A parting clears
    /// only the one known, so a replaced toucher's exit does not drop its successor.
    /// </summary>
    void Note<T>(ref T? known, T? toucher, bool touching) where T : class
    {
        if (touching)
        {
            known = toucher;
            m_TimeToHit = 0;
        }
        else if (ReferenceEquals(known, toucher)) known = null;
    }

    bool HurtAll(EnemyController owner)
    {
        var hit = new DamModel { m_Dam = owner.m_DMGMelee * m_DmgTouchModifier, m_DamType = m_BeLaser ? DamType.Laser : DamType.Melee };
        // Read before the blow, so that the result does not hang on what the blow does to
        // CanImpact.
        bool heroIsOpen = m_Hero != null && m_Hero.CanImpact();
        if (heroIsOpen && m_Hero is { } hero) HurtHero(hero, hit, owner);
        if (m_Illusion is not null && !Victims.HurtCompanion(m_Illusion, hit, owner)) m_Illusion = null;
        if (m_Pet is not null && !Victims.HurtCompanion(m_Pet, hit, owner)) m_Pet = null;
        return heroIsOpen || m_Illusion is not null || m_Pet is not null;
    }

    void HurtHero(HeroController hero, in DamModel hit, EnemyController owner)
    {
        // Measured from health: a fall from 100 to 88 reports 12, and no loss reports nothing.
        float before = hero.m_HeroDataCurrent.m_HP;
        hero.Hurt(hit, owner);
        float lost = before - hero.m_HeroDataCurrent.m_HP;
        if (lost > 0) m_OnHitHero?.Invoke(lost);
    }
}
