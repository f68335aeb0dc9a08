namespace Gildrun.Meta.Shop;

/// <summary>All packs of rubies, inside a battle.</summary>
public sealed class PopupShopIngame : ShopPopup<PopupShopIngame>
{
    [Child] ShopGem shopGem = null!;

    protected override void UpdateItem() => shopGem.UpdateUI();
}
