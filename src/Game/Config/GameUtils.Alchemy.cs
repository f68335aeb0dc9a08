using Gildrun.Data;

namespace Gildrun.Config;

public static partial class GameUtils
{
    /// <summary>The flat attack or HP that a perk gives; 0 for any other perk.</summary>
    public static float GetAlchemyStatFromPerk(EquipmentPerkModel? perk) =>
        perk is { namecode: nameof(EquipmentPerk.BonusATKFlat) or nameof(EquipmentPerk.BonusHPFlat) } ? perk.value : 0;

    public static float GetMainAlchemyStats(AlchemyStoneModel stone) => PerksReachedBy(stone).Sum(GetAlchemyStatFromPerk);

    /// <summary>True for a perk that is worth a line of its own, because it does more than raise attack or HP.</summary>
    public static bool VerifyAlchemyPerk(EquipmentPerkModel? perk) => perk is
    {
        namecode: not (nameof(EquipmentPerk.BonusHP) or nameof(EquipmentPerk.BonusATK)
            or nameof(EquipmentPerk.BonusATKFlat) or nameof(EquipmentPerk.BonusHPFlat)),
    };

    public static void AddToPerkDict(Dictionary<string, float> table, EquipmentPerkModel perk) =>
        table[perk.namecode] = table.GetValueOrDefault(perk.namecode) + perk.value;

    /// <summary>The stone's special perks up to its rarity, those of one name summed.</summary>
    public static List<(AlchemyStoneModel Stone, EquipmentPerkModel Perk)> GetAlchemyPerksModel(AlchemyStoneModel stone)
    {
        var sums = new Dictionary<string, float>();
        foreach (var perk in PerksReachedBy(stone).Where(VerifyAlchemyPerk)) AddToPerkDict(sums, perk);
        return [.. sums.Select(sum => (stone, new EquipmentPerkModel { namecode = sum.Key, value = sum.Value }))];
    }

    static IEnumerable<EquipmentPerkModel> PerksReachedBy(AlchemyStoneModel stone) =>
        Enum.GetValues<ItemRarity>()
            .Where(rarity => rarity >= ItemRarity.Common && (int)rarity <= stone.m_Rarity)
            .Select(rarity => stone.m_ListPerks?.GetEquipmentPerkModelByRarity((int)rarity))
            .OfType<EquipmentPerkModel>();
}
