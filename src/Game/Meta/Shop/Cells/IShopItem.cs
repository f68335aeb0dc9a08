using Gildrun.Data;

namespace Gildrun.Meta.Shop;

/// <summary>A cell that shows one row of the shop's table.</summary>
public interface IShopItem
{
    void SetShopItem(DBShopItem shopItem);

    /// <summary>Asks anew how its row sells, and draws that.</summary>
    void ReloadShopItem();

    string GetNameCode();
}
