using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>Rolls the boxes of the gacha table into reward bundles; granting them is <see cref="OfflineLogic.GetReward"/>'s job.</summary>
public static partial class GachaManager
{
    /// <summary>The item of the rows that a shop's bonus makes likelier.</summary>
    const string BonusItem = "SpecialChestEquipment";

    const string MaterialTag = "Material";
    internal const int SureChance = 10_000;
    internal const int DeepestBox = 6;

    /// <summary>What a battle adds to a roll.</summary>
    /// <param name="materialChance">Added to the chance, out of 10,000, of rows tagged as material.</param>
    public sealed record DropData(float materialChance);

    /// <summary>
    /// Rolls a box once: one row by weight if any has a weight, else each row by its own chance if any has one, else all rows.
    /// Null when no row came up.
    /// </summary>
    /// <param name="multiply">Repeats the one roll; it does not roll again.</param>
    /// <param name="depth">How many boxes this one lies in.</param>
    /// <param name="bonusSChance">Scales the odds of the rows that hold S equipment.</param>
    public static OfferData? OpenGachaBox(string? boxId, int multiply = 1, int depth = 0, DropData? data = null, float bonusSChance = 1) =>
        OpenGachaBox(RowsOf(boxId), multiply, depth, data, bonusSChance);

    /// <inheritdoc cref="OpenGachaBox(string?, int, int, DropData?, float)"/>
    public static OfferData? OpenGachaBox(
        IReadOnlyList<DBGachaBox>? rows, int multiply = 1, int depth = 0, DropData? data = null, float bonusSChance = 1)
    {
        OfferData? bundle = null;
        foreach (var row in Pick(rows ?? [], data, bonusSChance)) (bundle ??= new OfferData()).AddOffer(DoGetOne(row, multiply, depth));
        return bundle;
    }

    /// <summary>The rows that one roll of a box picks, not opened.</summary>
    public static List<DBGachaBox> GetRandomGachaBoxes(string boxId) => Pick(RowsOf(boxId), null, 1);

    /// <summary>Whether a box, or one inside it, can take the advertisements away.</summary>
    public static bool HasRemoveAds(string? boxId) => Holds(boxId, RemoveAdsItem, 0);

    /// <summary>The same for the things of a season's event.</summary>
    public static bool HasEventItem(string? boxId) => Holds(boxId, "EventItem", 0);

    static bool Holds(string? boxId, string item, int depth) =>
        RowsOf(boxId).Any(row => row.item == item || (depth < DeepestBox && Holds(row.item, item, depth + 1)));

    static List<DBGachaBox> RowsOf(string? boxId) => string.IsNullOrEmpty(boxId) ? [] : DBHelper.GetListGachaBox(boxId);

    static List<DBGachaBox> Pick(IReadOnlyList<DBGachaBox> rows, DropData? data, float bonus)
    {
        if (rows.Any(row => row.weight > 0)) return DoRandomBoxByWeight(rows, bonus);
        return rows.Any(row => row.chance > 0) ? DoRandomBoxByChance(rows, data, bonus) : [.. rows];
    }

    static List<DBGachaBox> DoRandomBoxByChance(IReadOnlyList<DBGachaBox> rows, DropData? data, float bonus)
    {
        int Extra(DBGachaBox row) => row.tag == MaterialTag ? (int)(data?.materialChance ?? 0) : 0;
        return [.. rows.Where(row => Dice.Range(0, SureChance) <= Odds(row, row.chance, bonus) + Extra(row))];
    }

    static List<DBGachaBox> DoRandomBoxByWeight(IReadOnlyList<DBGachaBox> rows, float bonus)
    {
        int left = Dice.Range(0, rows.Sum(row => Odds(row, row.weight, bonus)));
        foreach (var row in rows)
        {
            left -= Odds(row, row.weight, bonus);
            if (left < 0) return [row];
        }
        return [];
    }

    static int Odds(DBGachaBox row, int plain, float bonus) => Math.Max(0, row.item == BonusItem ? (int)(plain * bonus) : plain);

    static OfferData? DoGetOne(DBGachaBox row, int multiply, int depth)
    {
        int count = Dice.Range(row.min, Math.Max(row.min, row.max));
        var bundle = GetByBoxItemByName(row.item, row.tag, count, row.rarity, row.random_each > 0, hideEquipment: false, row.data);
        if (bundle is null && depth < DeepestBox) bundle = OpenGachaBox(row.item, count, depth + 1);
        bundle?.Multiple(multiply);
        return bundle;
    }
}
