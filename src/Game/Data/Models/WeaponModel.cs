/*
 * Holds the numbers of one weapon and derives its damage. The damage comes either from
 * calcDMGValue, by the formula for the weapon's rarity, or from LoadStat, out of a piece of
 * equipment. Both write m_Dmg, but m_TotalDamage takes that value over only in Normalize, so
 * Normalize, ResetData or Clone has to follow them.
 */
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A hero's weapon, at a level and a rarity.</summary>
public sealed class WeaponModel
{
    const int HighestSubRarity = 20;

    /// <summary>The colours that a weapon's bullets can have.</summary>
    public enum BulletColor
    {
        orange, green, blue, pink, purple, yellow, turquoise, red, blue_yellow, pink_yellow, purple_blue, turquoise_pink,
    }

    public string m_PlayerWeaponUId = "";
    public int m_WeaponConfigId = -1;
    public string m_Name = "";
    public string m_NameCode = "";
    public int m_Level = 1;
    public ItemRarity m_Rarity;
    public WeaponPoseType m_Pose = WeaponPoseType.gun1;
    public int m_SubRarity;
    public int m_SpecialType;
    public float m_DmgShow;
    public float m_Dmg;
    public float m_DPS;
    public int m_CountSpecialBullet;
    public BulletColor m_BulletColor;
    public StatValue? m_Stats;
    public float m_BasePower;
    public bool m_ConsumeBullet = true;
    public bool m_IsDefault;
    public float m_TimePrepare;
    public float m_TotalDamage;

    /// <summary>
    /// Any weapon without a case of its own is held like a gun, in pose gun1.
    /// </summary>
    public static WeaponPoseType LoadWeaponTypePose(string? nameCode) => Enums.Named<WeaponType>(nameCode) switch
    {
        WeaponType.MagicStaff => WeaponPoseType.gun2,
        WeaponType.OldSword or WeaponType.SwordOfLight => WeaponPoseType.melee_1,
        WeaponType.IronMace or WeaponType.DemonScythe or WeaponType.PumpkinBomb => WeaponPoseType.melee_2,
        WeaponType.ShadowBlade => WeaponPoseType.melee_3,
        _ => WeaponPoseType.gun1,
    };

    public WeaponModel Clone()
    {
        // The copy is shallow, and Normalize then sets its total damage back to m_Dmg, whatever
        // the source had reached.
        var copy = (WeaponModel)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize()
    {
        // Keeps the sub-rarity within 0 to 20: 25 becomes 20, and -1 becomes 0.
        m_SubRarity = Math.Clamp(m_SubRarity, 0, HighestSubRarity);
        m_TotalDamage = m_Dmg;
    }

    public void ResetData() => Normalize();

    public float CalcValue(float base_stats, int level) => GameUtils.CalcStat(base_stats, level, 1);

    public float calcSupportValue(float base_stats) => CalcValue(base_stats, m_Level);

    /// <summary>Works out the damage at this level and rarity and keeps it; 0, and nothing kept, when weapons have no formula.</summary>
    public float calcDMGValue()
    {
        int rarity = (int)m_Rarity;
        string formula = DBHelper.GetEquipmentCalcStat(EquipmentType.weapon, rarity);
        if (formula.Length == 0) return 0;

        // Without stats the formula starts from a base of 0. m_DmgShow and m_TotalDamage keep
        // their former values here.
        return m_Dmg = GameUtils.CalcItemStat(formula, m_Stats?.GetStatValueByRarity(rarity) ?? 0, m_Level, rarity);
    }

    public void LoadStat(EquipmentModel equipment)
    {
        // Equipment whose main stat is not atk leaves both damages as they were.
        if (equipment.main_stat != nameof(ItemStatType.atk)) return;
        // The equipment's rarity picks the value, not this weapon's own; atk equipment without
        // stats sets both damages to 0.
        m_DmgShow = m_Dmg = equipment.FindStats()?.GetStatValueByRarity(equipment.m_Rarity) ?? 0;
    }

    public ItemRarity GetRarity() => m_Rarity;

    public Picture? GetDefaultSprite() => GameUtils.LoadWeaponImage(m_NameCode);

    public string GetName() => m_Name;

    public EquipmentType GetItemType() => EquipmentType.weapon;

    /// <summary>
    /// Goes by the name in any letter case, and not by m_IsDefault.
    /// </summary>
    public bool isDefault() => m_Name.Equals("default", StringComparison.OrdinalIgnoreCase);
}
