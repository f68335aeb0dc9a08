/*
 * Applies perks that change numbers instead of adding an attack. ApplyPassivePerk works out which
 * levels are new, ApplyLevels picks their values, and ApplyPerkHeroStats adds each to the hero's
 * stats. Most bonuses go to the live stats, while percentages are taken from the run's stats or
 * from Original, so they add up without compounding. Nothing here takes a bonus back, so a level
 * must be applied only once.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// Perks that raise the hero's stats.
public sealed partial class HeroSkillController
{
    /// <summary>The passive perks that he has, each with its level.</summary>
    public readonly List<PerkModel> m_ListPassiveSkill = [];

    /// <param name="applyMaxLevel">A perk that is new to him comes with all its levels.</param>
    public void ApplyPassivePerk(PerkModel perkModel, bool applyMaxLevel)
    {
        if (perkModel.m_PassivePerkStats is not { } passive) return;
        // A supply is used up at once: only the first value of its first stat counts, and it never
        // enters the list of passives.
        if (perkModel.m_Category == PerkCategory.Supply && passive.m_Stats is [{ m_ListSupportValue: [var value, ..] } supply, ..])
            ApplyPerkHeroStats(supply.m_SupportType, value);
        if (perkModel.m_Category != PerkCategory.PassiveSkill) return;

        var owned = m_ListPassiveSkill.Find(perk => perk.m_PerkName == perkModel.m_PerkName);
        int from = owned?.currentStacking ?? 0;
        // With 5 levels, a new perk goes from 0 to 1, or from 0 to 5 with applyMaxLevel. One
        // already at 5 stays there, and the empty range then applies nothing.
        int to = owned is null && applyMaxLevel ? passive.totalLevel : Math.Min(from + 1, passive.totalLevel);
        if (owned is null) m_ListPassiveSkill.Add(owned = perkModel.Clone());
        owned.currentStacking = to;
        ApplyLevels(owned, from, to);
    }

    public void ApplyPerkHeroStats(PerkStatSupport perkType, float perkValue)
    {
        var run = m_Hero.m_HeroData;
        var live = m_Hero.m_HeroDataCurrent;
        switch (perkType)
        {
            case PerkStatSupport.bonus_exp: live.m_Stat_BonusEXP += perkValue; break;
            case PerkStatSupport.bonus_gold: live.m_Stat_BonusGold += perkValue; break;
            // With 100 damage in the run's stats, two bonuses of 0.1 give 120, not 121.
            case PerkStatSupport.bonus_atk: live.m_Dmg += run.m_Dmg * perkValue; break;
            case PerkStatSupport.bonus_dmg: live.m_BonusDmg += perkValue; break;
            case PerkStatSupport.bonus_speed: live.m_MoveSpeed += run.m_MoveSpeed * MathF.Max(perkValue, 0); break;
            case PerkStatSupport.bonus_duration: live.m_Stat_ExtendedDuration += perkValue; break;
            case PerkStatSupport.bullet_speed: live.m_Stat_BonusBulletSpeed += perkValue; break;
            case PerkStatSupport.magnet_range: live.m_Stat_BonusMagnetRange += perkValue; break;
            case PerkStatSupport.atk_speed: live.m_Stat_CooldownReduction += perkValue; break;
            case PerkStatSupport.cooldown_reduction: live.m_Stat_CooldownReductionPerk += perkValue; break;
            case PerkStatSupport.damage_reduction: live.m_Stat_ReduceDmgAllPerk += perkValue; break;
            case PerkStatSupport.bonus_range: RaiseRange(perkValue); break;
            case PerkStatSupport.hp_max: RaiseMostHP(perkValue); break;
            case PerkStatSupport.bonus_regen: RaiseRegeneration(perkValue); break;
            case PerkStatSupport.regenerate: DrinkPotion(perkValue); break;
            case PerkStatSupport.add_gold: GameDataManager.getInstance().CollectCoin(perkValue); break;
        }
        m_Hero.ReCalcStat();
    }

    // Each level adds its own value to those before it.
    void ApplyLevels(PerkModel perk, int from, int to)
    {
        if (perk.m_PassivePerkStats is not { } passive) return;
        foreach (var stat in passive.m_Stats)
        {
            // Skips the levels already applied: going from 1 to 2 takes only the second value. The
            // clamp keeps a hero skill's configured level within the perk's own levels.
            foreach (float value in stat.m_ListSupportValue.Take(from..Math.Clamp(to, 0, passive.totalLevel)))
                ApplyPerkHeroStats(stat.m_SupportType, value);
        }
    }

    void RaiseRange(float share)
    {
        // Raised before the skills are told, so that one reading the stat in OnRangeChanged finds
        // the new sum.
        m_Hero.m_HeroDataCurrent.m_Stat_BonusBulletRange += share;
        foreach (var skill in m_ActiveSkills)
        {
            if (skill.m_Active) skill.OnRangeChanged();
        }
    }

    void RaiseMostHP(float share)
    {
        // Read before the maximum changes, to keep the same share of health. At a ratio of 0.5
        // with an Original of 100, a share of 0.2 makes the maximum 120 and leaves 60 HP.
        float left = m_Hero.GetHeroHPRatio();
        m_Hero.m_HeroData.m_HP += m_Hero.Original.m_HP * MathF.Max(share, 0);
        m_Hero.m_HeroDataCurrent.m_HP = m_Hero.m_HeroData.m_HP * left;
        m_Hero.UpdateHP(updateSub: false);
    }

    void RaiseRegeneration(float share)
    {
        m_Hero.m_HeroDataCurrent.m_Stat_BonusRegen += share;
        // For a hero not yet in play only the stat is raised; StartMission starts the regeneration
        // when he takes the field.
        if (m_Hero is { IS_ACTIVE: true, IsRegenerating: false }) m_Hero.StartRegenerate();
    }

    void DrinkPotion(float share)
    {
        SoundConfig.getInstance().PlaySoundHealingPotion();
        m_Hero.HealHeroRatio(share, showText: true);
        m_Hero.ShowFXHPUp();
    }
}
