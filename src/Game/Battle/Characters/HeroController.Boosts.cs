/*
 * Each timed boost goes through Boost, which switches a state on with its setter and books a
 * delayed call, under that setter's name, to switch it off again. The setters write flags or live
 * stats, then have speed or attack worked out anew. EndTimedBoosts runs the same setters with
 * false, both on death, where the booked calls are cancelled, and in ResetBuff.
 */
namespace Gildrun.Battle.Characters;

// What lasts a few seconds. A second start renews a boost; it never doubles it.
public sealed partial class HeroController
{
    const float RadiationAttackLasts = 3, RadiationSpeedLasts = 2, GoldBoostLasts = 3;
    const float BoomerangCatchEvery = 3;
    const float SpeedItemBonus = 0.5f, SpeedItemLasts = 10;
    const float HealthItemShare = 0.3f, HealthItemAtLeast = 500, HealthItemStepEvery = 0.25f;
    const int HealthItemSteps = 8;

    [Child] Particles m_IceSlowEffect = null!;
    [Child] SceneObject m_FXSpeedUp = null!;

    /// <summary>Set by the boomerang: whether it takes one back now.</summary>
    public Func<bool>? m_OnRecollectBoomerang;

    /// <summary>
    /// One flag for each source, so that the end of one boost leaves the others running.
    /// </summary>
    bool m_SpeedBoostRadiation, m_SpeedBoostGoldCollect, m_SpeedBoostItem;
    float m_NextBoomerangCatch;

    public bool m_IsSlowedDown { get; private set; }

    public void StartBoostATKRadiation()
    {
        if (m_HeroData.m_ATKonRadiation > 0) Boost(nameof(SetRadiationAttack), SetRadiationAttack, RadiationAttackLasts);
    }

    public void StartBoostSpeedRadiation()
    {
        if (m_HeroData.m_MoveSpeedOnRadiation > 0) Boost(nameof(SetRadiationSpeed), SetRadiationSpeed, RadiationSpeedLasts);
    }

    public void StartIceSlowDown(float slowTime, bool playEffect)
    {
        // Asks about death as Boost does: on a dead hero no end would be booked to hide the
        // effect.
        if (playEffect && !IsDead) m_IceSlowEffect.Show();
        Boost(nameof(SetIceSlow), SetIceSlow, slowTime);
    }

    /// <summary>Whether he catches a returning boomerang.</summary>
    public bool PickupBoomerang()
    {
        if (!m_HeroData.m_Stat_Boomerang_Collect || Clock.Time < m_NextBoomerangCatch) return false;
        // Without a handler, or when it refuses, the wait does not start and the next try may come
        // at once.
        if (m_OnRecollectBoomerang?.Invoke() != true) return false;
        m_NextBoomerangCatch = Clock.Time + BoomerangCatchEvery;
        return true;
    }

    public void ApplyItem(ItemType type)
    {
        if (type == ItemType.ItemSpeed) Boost(nameof(SetItemSpeed), SetItemSpeed, SpeedItemLasts);
        else if (!IsDead) Run(IUseHealthItem());
    }

    /// <summary>A fresh start after a respawn or a change of heroes.</summary>
    public void ResetBuff()
    {
        if (m_HeroDataCurrent.m_Stat_BonusRegen > 0) StartRegenerate();
        AddGoldStacks();
        AddPotionStacks();
        EndTimedBoosts();
        DoEndKnockback();
        // DoRespawnEnd grants its immortality after this method; in the other order it would be
        // lost here.
        DoEndImmortal();
    }

    void StartBoostSpeedGold()
    {
        if (m_HeroData.m_SpeedOnGold > 0) Boost(nameof(SetGoldBoost), SetGoldBoost, GoldBoostLasts);
    }

    void Boost(string name, Action<bool> set, float seconds)
    {
        if (IsDead) return;
        // A pending end would cut the renewed boost short: a speed item taken at 0 s and again at
        // 6 s must last until 16 s, not 10.
        CancelCalls(name);
        After(name, seconds, () => set(false));
        set(true);
    }

    void EndTimedBoosts()
    {
        SetItemSpeed(false);
        SetRadiationAttack(false);
        SetRadiationSpeed(false);
        SetGoldBoost(false);
        SetIceSlow(false);
    }

    void SetRadiationAttack(bool on)
    {
        // Set rather than added, so a renewal leaves the same value.
        m_HeroDataCurrent.m_ATKBoostOnRadiation = on ? m_HeroData.m_ATKonRadiation : 0;
        CalcATKStat();
    }

    void SetRadiationSpeed(bool on)
    {
        m_SpeedBoostRadiation = on;
        CalcMovingSpeed();
    }

    void SetGoldBoost(bool on)
    {
        m_SpeedBoostGoldCollect = on;
        m_HeroDataCurrent.m_ATKBoostOnGoldCollect = on ? m_HeroData.m_SpeedOnGoldATK : 0;
        CalcMovingSpeed();
        CalcATKStat();
    }

    void SetItemSpeed(bool on)
    {
        m_SpeedBoostItem = on;
        m_FXSpeedUp.SetActive(on);
        CalcMovingSpeed();
    }

    void SetIceSlow(bool on)
    {
        m_IsSlowedDown = on;
        if (!on) m_IceSlowEffect.Hide();
        CalcMovingSpeed();
    }

    IEnumerator<Wait> IUseHealthItem()
    {
        // With 1000 full HP the share is 300, so the floor of 500 counts: eight steps of 62.5, the
        // first at once and the last after 1.75 s. SetHPChange leaves out his healing bonus, and
        // UpdateHP caps the result at full health.
        float total = MathF.Max(m_HeroData.m_HP * HealthItemShare, HealthItemAtLeast);
        for (int step = 0; step < HealthItemSteps; step++)
        {
            ShowFXHPUp();
            SetHPChange(total / HealthItemSteps, showTextHP: true);
            yield return Wait.Seconds(HealthItemStepEvery);
        }
    }
}
