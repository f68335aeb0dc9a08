using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A hero: what the configuration says of it, how far the player has brought it, and its stats.</summary>
public sealed partial class HeroModel
{
    const int LastEvolve = 5;

    public string m_PlayerHeroUId = "";
    public int m_HeroConfigId = -1;
    public string m_Name = "";
    public string m_NameCode = "";
    public ItemRarity m_Rarity;
    public float m_BaseDmg;
    public float m_BaseHP;
    public float m_BasePower;
    public DBHeroData? m_Data;

    public bool m_IsUnlock;
    public int m_Level;
    public int m_Evolve;
    public string m_SkinName = "default";
    public string m_SkinNameCode = "";
    public string m_SkinWeaponName = "";

    /// <summary>The unique skill, if the hero has reached it: no entry or one.</summary>
    public List<HeroSkillNameLevel> m_HeroSkills = [];

    /// <summary>The most HP; in a hero's live record, what he has left.</summary>
    public float m_HP;
    public float m_Dmg;

    /// <summary>What a critical hit adds, as a share.</summary>
    public float m_Crit;
    public float m_CritChance;
    public float m_MoveSpeed;
    public float m_SkillDmg;
    public float m_BonusDmg;
    public float m_BonusHPFlat, m_BonusHPPercent;
    public float m_BonusATKFlat, m_BonusATKPercent;

    // Shares of attack that come and go during a run.
    public float m_ATKBoostOnRevive, m_ATKBoostOnRadiation, m_ATKBoostOnGoldCollect;

    public float m_Stat_Armor, m_Stat_MeleeArmor, m_Stat_DodgeChance;
    public float m_Stat_ReduceDmgAll, m_Stat_ReduceDmgAllPerk, m_Stat_ReduceDmgMelee, m_Stat_ReduceDmgGunner;
    public float m_Stat_ReduceDmgMob, m_Stat_ReduceDmgElite, m_Stat_ReduceDmgBoss;
    public float m_Stat_BonusDmgAll, m_Stat_BonusDmgMelee, m_Stat_BonusDmgGunner;
    public float m_Stat_BonusDmgMob, m_Stat_BonusDmgElite, m_Stat_BonusDmgBoss;
    public float m_Stat_BonusHealing, m_Stat_BonusHealthKit, m_Stat_HealLevelUp, m_Stat_BonusRegen;
    public float m_Stat_BonusEXP, m_Stat_BonusGold, m_Stat_BonusGoldEquipment, m_Stat_BonusEquipment, m_Stat_BonusMaterial;
    public float m_Stat_ExtendedDuration, m_Stat_BonusBulletSpeed, m_Stat_BonusBulletRange, m_Stat_BonusMagnetRange;
    public float m_Stat_SizeScale = 1;

    /// <summary>Shortens the weapon's cooldown.</summary>
    public float m_Stat_CooldownReduction;

    /// <summary>Shortens the cooldowns of skills.</summary>
    public float m_Stat_CooldownReductionPerk;

    /// <summary>The attack that the player is shown.</summary>
    public float m_DmgShow => m_Dmg;

    /// <summary>A copy that shares the items and lists.</summary>
    public HeroModel Clone()
    {
        var hero = (HeroModel)MemberwiseClone();
        hero.Normalize();
        return hero;
    }

    public void Normalize()
    {
        m_Level = Math.Max(m_Level, 1);
        m_Evolve = Math.Clamp(m_Evolve, 1, LastEvolve);
    }

    /// <summary>His name in the player's language.</summary>
    public string GetName() => LanguageUtils.GetLocalizeString(m_NameCode, m_Name, LanguageCategory.Hero);

    /// <summary>The bonus that his present level has opened, if it has.</summary>
    public HeroLevelBonusStat? GetBonusOfLevel() => m_Data?.level_stat_bonus.Find(bonus => bonus.level == m_Level);

    /// <summary>Becomes a hero who is hired or lent, and keeps his own level, stars and gear.</summary>
    public void Recast(string nameCode)
    {
        m_IsUnlock = true;
        if (DBHelper.GetHeroConfigByNameCode(nameCode) is not { } other) return;

        m_HeroConfigId = other.heroId;
        m_NameCode = other.hero_name_code;
        m_Name = other.hero_name;
    }

    public float GetDMG() => m_Dmg * (1 + m_ATKBoostOnRevive + m_ATKBoostOnRadiation + m_ATKBoostOnGoldCollect);

    public float CalculateDmgBonusRatio(bool isSkill) => MathF.Max(0, m_BonusDmg + (isSkill ? MathF.Max(0, m_SkillDmg) : 0));

    public float CalcDam_Effect(float dmgScale) => m_Dmg * dmgScale;

    public void ApplyStat(EquipmentStat stat)
    {
        float value = stat.value;
        switch (stat.m_StatType)
        {
            case ItemStatType.hp: m_HP += value; break;
            case ItemStatType.atk: m_Dmg += value; break;
            case ItemStatType.hp_percent: m_BonusHPPercent += value; break;
            case ItemStatType.atk_percent: m_BonusATKPercent += value; break;
            case ItemStatType.skill_dmg: m_SkillDmg += value; break;
            case ItemStatType.crit_chance: m_CritChance += value; break;
            case ItemStatType.movement_speed: m_MoveSpeed += value; break;
            case ItemStatType.attack_speed: m_Stat_CooldownReduction += value; break;
            case ItemStatType.armor: m_Stat_Armor += value; break;
            case ItemStatType.dodge: m_Stat_DodgeChance += value; break;
            case ItemStatType.re_dmg_all: m_Stat_ReduceDmgAll += value; break;
            case ItemStatType.re_dmg_melee: m_Stat_ReduceDmgMelee += value; break;
            case ItemStatType.re_dmg_ranged: m_Stat_ReduceDmgGunner += value; break;
            case ItemStatType.bonus_dmg_all: m_Stat_BonusDmgAll += value; break;
            case ItemStatType.bonus_dmg_melee: m_Stat_BonusDmgMelee += value; break;
            case ItemStatType.bonus_dmg_gunner: m_Stat_BonusDmgGunner += value; break;
            case ItemStatType.heal_level_up: m_Stat_HealLevelUp += value; break;
            case ItemStatType.heal_ingame: m_Stat_BonusHealthKit += value; break;
            case ItemStatType.gold_drop: m_Stat_BonusGold += value; break;
            case ItemStatType.equipment_drop: m_Stat_BonusEquipment += value; break;
            case ItemStatType.material_drop: m_Stat_BonusMaterial += value; break;
        }
    }
}
