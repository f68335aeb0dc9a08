/*
 * Guards an enemy with two separate shields. The immortal one runs in a timed cycle:
 * StartImmortalShield begins it once the enemy has appeared, CountDownImmortalShield switches it
 * whenever the timer ends, and SwallowsHit tells whether it takes a hit. The other wears out under
 * damage and calls OnHPShieldBroken, which raises the stats.
 */
namespace Gildrun.Battle.Enemies;

// What stands before its health: a shield that wears out, and spells in which nothing hurts it.
public partial class EnemyController
{
    [Child] public EnemyHPShield? m_HPShield;
    [Child] public ShieldBubble? m_ImmortalShieldEffect;

    /// <summary>By which shares it grows fiercer when its shield breaks.</summary>
    public float m_DmgShootShieldBoost, m_DmgMeleeShieldBoost, m_SpeedShieldBoost;

    public bool m_HaveImmortalShield;
    public float m_DelayImmortalShield;
    public float m_ImmortalShieldDuration = 2, m_ImmortalShieldCD = 2;

    float m_TimeToSwitchShield;

    public bool m_ActiveImmortalShield { get; private set; }

    public void SetHPShield(float shieldHP, float shieldAbsorbtion)
    {
        if (shieldHP > 0) m_HPShield?.SetShield(shieldHP, shieldAbsorbtion);
    }

    public void OnHPShieldBroken()
    {
        // Counts from the originals, so repeated breaks do not add up: 10 with a boost of 0.5
        // gives 15 each time. The model gets the value too, because the end of a slowdown restores
        // the speed from there.
        m_DMGShoot = m_ZombieData.m_DamShot = m_DMGShoot_Original * (1 + m_DmgShootShieldBoost);
        m_DMGMelee = m_ZombieData.m_DamMelee = m_DMGMelee_Original * (1 + m_DmgMeleeShieldBoost);
        m_MoveSpeed = m_ZombieData.m_MoveSpeed = m_MoveSpeed_Original * (1 + m_SpeedShieldBoost);
    }

    bool SwallowsHit()
    {
        if (!m_HaveImmortalShield || !m_ActiveImmortalShield) return false;
        m_ImmortalShieldEffect?.Flash();
        return true;
    }

    void StartImmortalShield()
    {
        if (!m_HaveImmortalShield) return;
        if (m_DelayImmortalShield > 0) m_TimeToSwitchShield = m_DelayImmortalShield;
        else SwitchImmortalShield(true);
    }

    void CountDownImmortalShield()
    {
        if (RunsOut(ref m_TimeToSwitchShield)) SwitchImmortalShield(!m_ActiveImmortalShield);
    }

    void SwitchImmortalShield(bool up)
    {
        m_ActiveImmortalShield = up && m_HaveImmortalShield;
        m_ImmortalShieldEffect?.SetActive(m_ActiveImmortalShield);
        // RunsOut ignores a timer at zero, so a span of zero becomes a tiny one to keep the cycle
        // going.
        m_TimeToSwitchShield = m_HaveImmortalShield ? MathF.Max(up ? m_ImmortalShieldDuration : m_ImmortalShieldCD, float.Epsilon) : 0;
    }

    void DropShields()
    {
        // Cleared first, so that the switch below also stops the timer.
        m_HaveImmortalShield = false;
        SwitchImmortalShield(false);
        m_HPShield?.TurnOffShield();
    }

    void ResetDefences()
    {
        DropShields();
        m_DelayImmortalShield = 0;
        m_DamHistory.ResetData();
        RemoveListDamFX();
    }
}
