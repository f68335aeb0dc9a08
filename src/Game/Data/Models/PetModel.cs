using Gildrun.Config;
using Gildrun.Meta.Pets;

namespace Gildrun.Data;

/// <summary>A pet with its stats, for the screens and for battle.</summary>
public sealed partial class PetModel : GradedItemModel
{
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

    public ActiveWeaponStat? m_AttackStat;

    /// <summary>The name code, as pets have always spelled it.</summary>
    public string m_Namecode { get => m_NameCode; set => m_NameCode = value; }

    public override ItemRarity LastRarity => ItemRarity.Mythical;

    public void Normalize() => Normalize(PetUtils.IsMergeMaterial(m_Namecode));

    public override void Normalize(bool isMergeMaterial)
    {
        m_Level = Math.Max(m_Level, 1);
        base.Normalize(isMergeMaterial);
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
