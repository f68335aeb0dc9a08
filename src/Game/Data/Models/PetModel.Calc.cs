using Gildrun.Core;
using Gildrun.Meta.Pets;

namespace Gildrun.Data;

// From the hero's strength, perks and training to a pet's stats. Each computation answers a new record, so it may be repeated.
public sealed partial class PetModel
{
    /// <summary>The grades that bring a perk of their own; those between them bring none.</summary>
    static readonly ItemRarity[] s_PerkGrades =
    [
        ItemRarity.Common, ItemRarity.UnCommon, ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Legendary, ItemRarity.Mythical, ItemRarity.Exalted,
    ];

    /// <summary>The player's pet beside such a hero; null, and logged, when its tables know nothing of it.</summary>
    public static PetModel? CalcStat(DBPlayerPetItem? playerPetItem, float heroHP, float heroATK) =>
        CalcStat_Outsider(playerPetItem, heroHP, heroATK, OwnTraits(playerPetItem?.uid));

    /// <summary>Another player's pet, with the traits that he trained.</summary>
    public static PetModel? CalcStat_Outsider(
        DBPlayerPetItem? playerPetItem, float heroHP, float heroATK, Dictionary<int, string>? pet_traits)
    {
        var pet = DBHelper.GetPetModelByUid(playerPetItem);
        if (pet is null || DBHelper.GetDBPetStatByRarity(pet.m_Rarity) is null)
        {
            Log.Warning($"No stats for the pet {playerPetItem?.name_code} of rarity {playerPetItem?.rarity}");
            return null;
        }
        pet.CalcMainStat(heroHP, heroATK);
        pet.ResetBonusStat();
        pet.CalcBonusStat();
        pet.ApplyTrainingPet(pet_traits);
        return pet;
    }

    /// <summary>This pet as it is stored now, beside such a hero; this model stays as it is.</summary>
    public PetModel? CalcStat(float heroHP, float heroATK) => CalcStat(DBHelper.GetPlayerPetByUID(m_Uid), heroHP, heroATK);

    /// <summary>This pet beside the hero who is chosen now.</summary>
    public PetModel? CalcStat() => DBHelper.GetCurrentHero()?.CalcStats() is { } hero ? CalcStat(hero.m_HP, hero.m_Dmg) : null;

    /// <summary>The same after its next level, or after so many more.</summary>
    public PetModel? CalcNextStat(int levels = 1)
    {
        if (DBHelper.GetPlayerPetByUID(m_Uid) is not { } row || DBHelper.GetCurrentHero()?.CalcStats() is not { } hero) return null;

        var next = new DBPlayerPetItem
        {
            uid = m_Uid,
            playerUid = row.playerUid,
            name_code = row.name_code,
            rarity = row.rarity,
            level = row.level + levels,
        };
        return CalcStat(next, hero.m_HP, hero.m_Dmg);
    }

    public void ResetBonusStat() => m_BonusHPPercent = m_BonusATKPercent = m_BonusATKSpeed = 0;

    /// <summary>Adds the perks of all grades that the pet has reached, and multiplies its stats.</summary>
    public void CalcBonusStat()
    {
        foreach (var grade in s_PerkGrades)
        {
            if (m_Rarity >= (int)grade) ApplyEquipmentPerk(m_ListPerks?.GetEquipmentPerkModelByRarity(grade));
        }
        m_HP *= (1 + m_BonusHPPercent) * m_HPMultiplier;
        m_ATK *= (1 + m_BonusATKPercent) * m_ATKMultiplier;
        m_AtkSpeedMultiplier *= 1 + m_BonusATKSpeed;
    }

    public void ApplyEquipmentPerk(EquipmentPerkModel? perk)
    {
        if (perk is null) return;

        switch (Enums.Named(perk.namecode, EquipmentPerk.None))
        {
            case EquipmentPerk.BonusHP: m_BonusHPPercent += perk.value; break;
            case EquipmentPerk.BonusATK: m_BonusATKPercent += perk.value; break;
            case EquipmentPerk.CritRate: m_CritRate += perk.value; break;
            case EquipmentPerk.CritDMG: m_CritDmg += perk.value; break;
            case EquipmentPerk.AttackSpeed: m_BonusATKSpeed += perk.value; break;
        }
    }

    public void ApplyTrainingPet() => ApplyTrainingPet(OwnTraits(m_Uid));

    /// <summary>One trait multiplies after the other.</summary>
    public void ApplyTrainingPet(Dictionary<int, string>? pet_traits)
    {
        if (pet_traits is null) return;

        foreach (string name in pet_traits.Values)
        {
            if (TraitUtils.GetTraitModelByNamecode(name) is { } trait) Apply(trait);
            else Log.Warning($"The pet {m_Namecode} goes without its unknown trait {name}");
        }
    }

    void Apply(TraitModel trait)
    {
        float factor = 1 + trait.value;
        switch (trait.type)
        {
            case TraitStats.ATK: m_ATK *= factor; break;
            case TraitStats.HP: m_HP *= factor; break;
            case TraitStats.CritChance: m_CritRate *= factor; break;
            case TraitStats.CritDmg: m_CritDmg *= factor; break;
            case TraitStats.CD: m_AtkCD /= factor; break;
            case TraitStats.SkillDmg: m_SkillDmg *= factor; break;
        }
    }

    static Dictionary<int, string>? OwnTraits(string? uid) => DBHelper.State.pet_trait.GetValueOrDefault(uid ?? "");
}
