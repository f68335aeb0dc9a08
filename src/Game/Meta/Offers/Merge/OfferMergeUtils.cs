using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Offers;

/// <summary>The offer of two more of his weapon to a player who keeps losing: for ads, or where that is switched off, for money.</summary>
public static class OfferMergeUtils
{
    /// <summary>Under it is stored its last showing.</summary>
    public const string Key = "offer_merge";

    const int LeastLosses = 2;

    public static bool IsForAds => GameConfigManager.getInstance().CF_ENABLE_AD_OFFER_MERGE;

    public static DBPlayerEquipmentItem? GetCurOfferEquipment() => DBHelper.GetDBPlayerEquipmentFromDB(DBHelper.GetPlayerEquipment().weapon);

    public static DBShopItem? GetShopItem(ItemRarity equipmentRarity) => DBHelper.GetShopByNameCode($"OfferMerge_{equipmentRarity}");

    /// <summary>Whether all its ads are watched and only the claim is left, which no win may take.</summary>
    public static bool IsEarned => IsForAds && DBHelper.State.current_ad_offer_merge_watched is > 0 and var watched
        && GetCurOfferEquipment() is { rarity: var rarity } && watched >= GetMergeAdRequireByRarity((ItemRarity)rarity);

    /// <summary>The row for the weapon in hand if the player may have it, whatever its window says.</summary>
    public static DBShopItem? GetCurShopItem() =>
        (DBHelper.State.count_seri_lose >= LeastLosses || IsEarned) && DBHelper.GetConfigInt("enable_offer_merge", 1) > 0
        && GetCurOfferEquipment() is { rarity: var rarity }
        && rarity >= DBHelper.GetConfigInt("min_offer_merge_rarity", 2) && rarity <= DBHelper.GetConfigInt("max_offer_merge_rarity", 9)
        && GetShopItem((ItemRarity)rarity) is { } row && ShopUtils.IsInStock(row)
            ? row
            : null;

    /// <summary>Begins the window.</summary>
    public static bool CheckShouldShow() => GetCurShopItem() is { } row
        && (IsForAds ? CheckTimeAvailAdOfferMerge(row) : ShopOfferUtils.CheckTimeAvail(passCondition: true, row));

    /// <summary>A new window counts its ads anew. None shuts before the claim of a prize that they have earned.</summary>
    public static bool CheckTimeAvailAdOfferMerge(DBShopItem shopItem) =>
        IsEarned || ShopOfferUtils.WindowOf(shopItem).Check(AdKeyOf(shopItem), () =>
        {
            DBHelper.State.current_ad_offer_merge_watched = 0;
            DBHelper.SaveGameData();
        });

    /// <inheritdoc cref="OfferWindow.SecondsLeft"/>
    public static double GetSecondsLeft(DBShopItem shopItem)
    {
        if (IsEarned) return double.PositiveInfinity;

        var window = ShopOfferUtils.WindowOf(shopItem);
        return IsForAds || window.IsEndless
            ? window.SecondsLeft(AdKeyOf(shopItem))
            : Math.Max(0, ShopOfferUtils.GetOfferTimeRemain(shopItem, MyTimeManager.Now));
    }

    public static int GetMergeAdRequireByRarity(ItemRarity equipmentRarity) =>
        DBHelper.GetConfigInt($"offer_merge_{equipmentRarity}_ad_require".ToLowerInvariant(), 60);

    /// <summary>Two more of the weapon, and a revive.</summary>
    public static OfferData GetMergeBundle(DBPlayerEquipmentItem weapon)
    {
        return new() { equipments = [Copy(), Copy()], revive = 1 };

        EquipmentItem Copy() => new() { e_name_code = weapon.e_name_code, rarity = weapon.rarity };
    }

    static string AdKeyOf(DBShopItem row) => $"{row.name_code}_ad";
}
