using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>What the cells of the shop draw alike.</summary>
public static class ShopLook
{
    public static Picture? IconOf(DBShopItem item) => GameUtils.LoadImage($"Images/Shop/{item.data.icon}");

    /// <summary>The light behind a row's goods.</summary>
    public static Color LightOf(DBShopItem item) => LightOf(item.data.bg_color) ?? GameUtils.GetColorOfQuality(ItemRarity.Common);

    /// <summary>Null for a name that is not one of the four.</summary>
    public static Color? LightOf(string? name) => name switch
    {
        "green" => GameUtils.GetColorOfQuality(ItemRarity.UnCommon),
        "blue" => GameUtils.GetColorOfQuality(ItemRarity.Rare),
        "purple" => GameUtils.GetColorOfQuality(ItemRarity.Epic),
        "yellow" => GameUtils.GetColorOfQuality(ItemRarity.Legendary),
        _ => null,
    };

    /// <summary>"2/1" for a price in keys, and null for any other.</summary>
    public static string? KeysOf(Deal deal) =>
        deal.Price is { Item: RewardType.key } price ? $"{DBHelper.GetKey(price.Code)}/{price.Amount}" : null;

    /// <summary>Shows the time until a timed row is free again, or hides the label when there is none.</summary>
    public static void CountToFree(TimeLeft label, DBShopItem item, Action isFree)
    {
        bool waits = ShopUtils.GetChestStatus(item).sale_wait > 0;
        label.Object.SetActive(waits);
        if (waits) label.Until(ShopUtils.GetFreeTime(item), isFree);
    }
}
