using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A perk that an item grants, and how strongly.</summary>
public sealed class EquipmentPerkModel
{
    public float value;

    EquipmentPerk? m_Perk;

    public string namecode { get; init; } = "";

    /// <summary>What the name stands for. It is looked up once, as a hero's stats ask for each perk of all that he wears.</summary>
    public EquipmentPerk Perk => m_Perk ??= Enums.Named<EquipmentPerk>(namecode);

    /// <summary>Reads "BonusATK:0.06"; a number that is missing or unreadable is 0, and an empty text is no perk.</summary>
    public static EquipmentPerkModel? GetPerkModel(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;

        string[] parts = text.Split(':');
        return new() { namecode = parts[0], value = float.TryParse(parts.ElementAtOrDefault(1), out float value) ? value : 0 };
    }

    public static ListEquipmentPerkModel? GetListEquipmentPerkModel(DBEquipmentPerk? perks)
    {
        if (perks is null) return null;

        var models = new ListEquipmentPerkModel();
        for (int rarity = 0; rarity < Rarities.Count; rarity++)
        {
            if (GetPerkModel(perks.At(rarity)) is { namecode.Length: > 0 } perk) models.At(rarity) = perk;
        }
        return models;
    }
}

/// <summary>The parsed perks of a piece of gear, a stone or a pet.</summary>
public sealed class ListEquipmentPerkModel : PerksByRarity<EquipmentPerkModel>
{
    public EquipmentPerkModel? GetEquipmentPerkModelByRarity(int rarity) => At(rarity);

    public EquipmentPerkModel? GetEquipmentPerkModelByRarity(ItemRarity rarity) => At((int)rarity);
}
