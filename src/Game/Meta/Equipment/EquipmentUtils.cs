using Gildrun.Core;
using Gildrun.Data;
using static Gildrun.Data.EquipmentPerk;

namespace Gildrun.Meta.Equipment;

/// <summary>The rules of gear and stones that the screens and the offline rules share. None of them saves anything.</summary>
public static partial class EquipmentUtils
{
    const int LevelsPerRarity = 10;

    /// <summary>The perks whose value is a share.</summary>
    static readonly HashSet<EquipmentPerk> s_PercentPerks =
    [
        BonusHP, BonusATK, RegenWhileMoving, CritRate, CritDMG, AttackSpeed, HealAll, HealPotion, SpeedOnPotion, RegenOn200Kill,
        DamageMob, DamageBosses, ArmorMob, ArmorBoss, ArmorOnKill, ATKOnKill, ReduceCDOnKill, DamageOnKillMob, SpeedHP50, ArmorHP50,
        InstaKill, DodgeOnMove, ATKOnRadiation, ArrowDMG, WeaponCD, AOEPlus, GoldValue, ArmorOnGold, ArmorOnGoldx2, ATKOnGold,
        SpeedOnGold, SpeedOnGoldATK, MysticalArrow_Speed, Chakram_BonusDMG, Axe_BonusDMG, MassiveRock_Size, ScarecrowRate,
        FireDrake_BonusDMG, Mjolnir_AOE, Shroom_AOE, Shroom_Range, Cross_DMGMultiply, Cross_RangeDMG,
    ];

    public static bool IsMergeMaterial(string? nameCode) => EquipmentModel.NamesMergeMaterial(nameCode);

    public static string CreateMergeMaterialNameCode(int slotType) => $"{RewardType.merge_material}_{(EquipmentType)slotType}";

    /// <summary>The slot that a merge material is for; 0 when its name holds none.</summary>
    public static EquipmentType GetMergeMaterialSlotType(string nameCode) =>
        Enums.Named<EquipmentType>(nameCode.Replace($"{RewardType.merge_material}_", ""));

    public static int GetEquipmentMaxLevel(EquipmentModel gear) => GetEquipmentMaxLevel(gear.m_Rarity);

    public static int GetEquipmentMaxLevel(int rarity) => (rarity + 1) * LevelsPerRarity;

    public static string GetEquipmentPerkDesc(EquipmentPerkModel perk) =>
        Texts.Of($"PerkEquipment/perk_desc_{perk.namecode}", GetEquipmentPerkValueFormat(perk.namecode, perk.value));

    /// <summary>The words of the perk that an item's own rarity brings, if there is one.</summary>
    public static string? GetNewestPerkDesc(OwnedItemModel item) =>
        item.m_ListPerks?.GetEquipmentPerkModelByRarity(item.m_Rarity) is { } perk ? GetEquipmentPerkDesc(perk) : null;

    public static string GetEquipmentPerkValueFormat(string nameCode, float value) => Enums.Named<EquipmentPerk>(nameCode) switch
    {
        MoveSpeed or MoveSpeedOnRadiation => MyUtils.GetStatValueFormat(nameof(ItemStatType.movement_speed), value),
        var perk when s_PercentPerks.Contains(perk) => value.percentValue(),
        _ => NumberHelper.Plain(value),
    };
}
