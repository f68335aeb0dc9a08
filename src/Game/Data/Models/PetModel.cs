using Gildrun.Config;
using Gildrun.Meta.Pets;

namespace Gildrun.Data;

/// <summary>A pet with its stats, for the screens and for battle.</summary>
public sealed partial class PetModel
{
    public string m_Uid = "";
    public string m_PlayerUid = "";
    public string m_Namecode = "";
    public int m_Rarity;
    public int m_Level;
    public int special;
    public bool m_OnNew;
    public bool m_CanMerge;

    /// <summary>Nobody would miss it, or not much.</summary>
    public bool m_IsSpare;

    public bool m_IsMergeMaterial;

    public float m_BaseHP;
    public float m_BaseATK;
    public float m_HP;
    public float m_ATK;
    public float m_HPMultiplier = 1;
    public float m_ATKMultiplier = 1;
    public float m_AtkSpeedMultiplier = 1;
    public float m_SkillDmg = 1;
    public float m_CritRate;
    public float m_CritDmg;
    public float m_MoveSpeed;
    public float m_AtkCD;
    public float m_DetectRange;
    public float m_SqrAtkRange;
    public float m_SqrFollowRange;

    /// <summary>Sums of what the perks add.</summary>
    public float m_BonusHPPercent, m_BonusATKPercent, m_BonusATKSpeed;

    public ListEquipmentPerkModel? m_ListPerks;
    public ActiveWeaponStat? m_AttackStat;

    public void Normalize() => Normalize(PetUtils.IsMergeMaterial(m_Namecode));

    /// <summary>Merge material has no level, is never special, and knows only the first grade of each tier.</summary>
    public void Normalize(bool isMergeMaterial)
    {
        m_Level = Math.Max(m_Level, 1);
        m_IsMergeMaterial = isMergeMaterial;
        if (!isMergeMaterial) return;

        special = m_Level = 0;
        m_Rarity = (int)Rarities.Tier((ItemRarity)m_Rarity);
    }

    /// <summary>HP and attack before any perk: a share of the hero's that goes by rarity, grown by level.</summary>
    public void CalcMainStat(float heroHP, float heroATK)
    {
        var share = DBHelper.GetDBPetStatByRarity(m_Rarity) ?? new DBPetStat();
        m_AtkSpeedMultiplier = 1;
        m_BaseHP = share.hp_scale * heroHP;
        m_BaseATK = share.atk_scale * heroATK;
        CalcMainStat();
    }

    /// <summary>The same from the shares already taken.</summary>
    public void CalcMainStat()
    {
        string formula = DBHelper.GetEquipmentCalcStat("pet", m_Rarity);
        m_HP = GameUtils.CalcItemStat(formula, m_BaseHP, m_Level, m_Rarity);
        m_ATK = GameUtils.CalcItemStat(formula, m_BaseATK, m_Level, m_Rarity);
    }

    /// <summary>A copy as the pet was; the pet itself is then put in order.</summary>
    public PetModel Clone()
    {
        var copy = (PetModel)MemberwiseClone();
        Normalize();
        return copy;
    }

    /// <summary>Negative puts this one first.</summary>
    public int CompareTo(EquipmentSortType sortType, PetModel otherModel) => sortType switch
    {
        EquipmentSortType.ELevel => otherModel.m_Level.CompareTo(m_Level),
        EquipmentSortType.ERarity => otherModel.m_Rarity.CompareTo(m_Rarity),
        _ => 0,
    };
}
