using Gildrun.Data.Store.Items;
using Gildrun.Data.Store.Player;
using Gildrun.Data.Store.Tables.Heroes;

namespace Gildrun.Battle.Characters;

/// <summary>A hero: what the configuration says of it, how far the player has brought it, and its stats.</summary>
public sealed partial class HeroModel
{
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
    public DBPlayerEquipment? m_PlayerEquipment;

    public float m_HP;
    public float m_Dmg;
    public float m_Crit;
    public float m_CritChance;
    public float m_MoveSpeed;
    public float m_SkillDmg;
    public float m_Stat_Armor;
    public float m_Stat_BonusEXP, m_Stat_BonusGold, m_Stat_BonusGoldEquipment;
    public bool m_CrossbowStartNextLevel;
    public string m_WeaponNameCode = "";
    public float m_Stat_CooldownReduction;

    public HeroModel Clone() => (HeroModel)MemberwiseClone();

    /// <summary>A copy with the stats of the bare hero.</summary>
    public HeroModel CalcStats()
    {
        var hero = Clone();
        (hero.m_HP, hero.m_Dmg) = (m_BaseHP, m_BaseDmg);
        return hero;
    }
}
