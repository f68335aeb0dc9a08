using Gildrun.Data;

namespace Gildrun.Meta.Shop;

/// <summary>The rules of the shop.</summary>
public static partial class ShopUtils
{
    /// <summary>Draws today's deal for a shop item; a shop that is closed has none.</summary>
    public static ShopDailyItem? GenNewShopDailyItem(DBShopItem item) => null;
}
