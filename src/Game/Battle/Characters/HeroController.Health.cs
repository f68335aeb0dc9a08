using Gildrun.Battle.Hud;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Characters;

// His HP, and all that gives it back.
public sealed partial class HeroController
{
    const float Half = 0.5f;
    const float RegenerateEvery = 5;
    const float UsualPotion = 0.05f;

    /// <summary>Told the share of HP that is left.</summary>
    public Action<float>? m_OnUpdateHPBar;

    Routine? m_Regeneration;
    float m_StartRoomHP, m_InRoomHPLoss, m_OriginDamReceive;

    public bool m_IsHPUpper50 { get; private set; }
    public bool m_IsLowHP => GetHeroHPRatio() <= GameConfigManager.CF_LOW_HP_THRESHOLD;
    public bool IsRegenerating => m_Regeneration is { IsRunning: true };

    /// <summary>How he has fared since <see cref="StartRoomReset"/>.</summary>
    public RoomHealth RoomHealth => new(m_StartRoomHP, m_InRoomHPLoss, m_HeroDataCurrent.m_HP, m_OriginDamReceive);

    public void StartRoomReset()
    {
        m_StartRoomHP = m_HeroDataCurrent.m_HP;
        m_InRoomHPLoss = 0;
        m_OriginDamReceive = 0;
    }

    public float GetHeroHPRatio() => m_HeroData.m_HP > 0 ? m_HeroDataCurrent.m_HP / m_HeroData.m_HP : 0;

    /// <summary>To be called after every change of HP.</summary>
    /// <param name="updateSub">Whether the bar trails what was lost.</param>
    public void UpdateHP(bool updateSub)
    {
        m_HeroDataCurrent.m_HP = MathF.Min(m_HeroDataCurrent.m_HP, m_HeroData.m_HP);
        float left = GetHeroHPRatio();
        m_BloodBar.SetValue(left, updateSub);
        m_OnUpdateHPBar?.Invoke(left);
        if (left >= Half == m_IsHPUpper50) return;
        m_IsHPUpper50 = left >= Half;
        CalcMovingSpeed();
        CalcATKStat();
    }

    /// <summary>Changes HP by just this much, whatever his bonuses.</summary>
    public void SetHPChange(float valueChange, bool showTextHP)
    {
        m_HeroDataCurrent.m_HP += valueChange;
        UpdateHP(updateSub: true);
        if (showTextHP && IsLive) TextDMGEffect.Spawn(GetTextFXPosition(), MathF.Truncate(valueChange), false, false);
    }

    /// <summary>Answers the amount with his bonus on healing, as its number shows it.</summary>
    public float HealHero(float value, bool showText)
    {
        if (!IS_ALIVE) return 0;
        float amount = value * (1 + m_HeroData.m_Stat_BonusHealing);
        SetHPChange(amount, showText);
        if (m_HeroData.m_RadiationOnHeal) m_SkillsController.Trigger(EquipmentPerkSkill.RadiationIdle, Position);
        return amount;
    }

    public void HealHeroRatio(float ratio, bool showText) => HealHero(m_HeroData.m_HP * ratio, showText);

    public void HealOnKill(float scale)
    {
        if (scale > 0 && m_HeroDataCurrent.m_HP < m_HeroData.m_HP) HealHeroRatio(scale, showText: true);
    }

    /// <summary>What a potion heals, as a share of his full health.</summary>
    public float PotionHeals => PotionShare * (1 + m_HeroData.m_Stat_BonusHealing);

    float PotionShare => DBHelper.GetConfigFloat("health_kit_percent", UsualPotion) + m_HeroDataCurrent.m_Stat_BonusHealthKit;

    public void HealthPotionPickedUp()
    {
        HealHeroRatio(PotionShare, showText: true);
        ShowFXHPUp();
        RunData.m_PotionPickedUp++;
        AddPotionStacks();
    }

    /// <summary>Heals at once and then every few seconds, until he dies.</summary>
    public void StartRegenerate()
    {
        StopRegenerate();
        m_Regeneration = Run(IRegenerate());
    }

    public void StopRegenerate() => m_Regeneration?.Stop();

    IEnumerator<Wait> IRegenerate()
    {
        while (!IsDead)
        {
            HealHeroRatio(MathF.Max(m_HeroDataCurrent.m_Stat_BonusRegen, 0), showText: true);
            yield return Wait.Seconds(RegenerateEvery);
        }
    }
}
