using Gildrun.Data;

namespace Gildrun.Meta.Shop;

/// <summary>A title over the cells of some rows; without any it hides.</summary>
public sealed class ShopContainer : Component
{
    readonly List<IShopItem> listShopItems = [];

    [Child] Label txtTitle = null!;
    [Child] Grid layoutHolder = null!;

    /// <summary>Cells of the same rows as before stay, so that the focus and a purchase under way keep theirs.</summary>
    public void SetListItems(string title, List<DBShopItem> listItems)
    {
        txtTitle.Term = title;
        Object.SetActive(listItems.Count > 0);
        if (listShopItems.Select(cell => cell.GetNameCode()).SequenceEqual(listItems.Select(row => row.name_code)))
        {
            listShopItems.ForEach(cell => cell.ReloadShopItem());
            return;
        }
        layoutHolder.Object.DestroyChildren();
        listShopItems.Clear();
        listItems.ForEach(AddShopItem);
    }

    public void AddShopItem(DBShopItem shopItem)
    {
        if (ShopUtils.AddShopItem(layoutHolder.Object, shopItem) is not { } made || made.Get<IShopItem>() is not { } cell) return;

        if (listShopItems.Count == 0) layoutHolder.Cell = made.GetOrAdd<Rect>().Size;
        cell.SetShopItem(shopItem);
        listShopItems.Add(cell);
    }
}
