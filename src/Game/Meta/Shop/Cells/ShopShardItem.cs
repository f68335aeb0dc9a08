using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>A row with a picture and a few words, and its old price struck through.</summary>
public sealed class ShopShardItem : Component, IShopItem
{
    [Child] Label txtName = null!;
    [Child] Label txtDesc = null!;
    [Child] Image imgIcon = null!;
    [Child] Image bg = null!;
    [Child] TimeLeft txtFreeTime = null!;
    [Child] StrikePriceItem strikePriceItem = null!;
    [Child] PriceButton m_BtnBuy = null!;

    DBShopItem _shopItem = new();

    public void SetShopItem(DBShopItem shopItem)
    {
        _shopItem = shopItem;
        txtName.Term = $"Shop/{shopItem.name_code}";
        txtDesc.Term = $"Shop/{shopItem.name_code}_desc";
        imgIcon.Picture = ShopLook.IconOf(shopItem);
        bg.Color = ShopLook.LightOf(shopItem);
        ReloadShopItem();
    }

    public void ReloadShopItem()
    {
        var order = new ShopOrder(_shopItem);
        m_BtnBuy.Show(() => order.Deal);
        MyUtils.ShowNoticeOnObject(Object, order.Deal.Calls);
        ShopLook.CountToFree(txtFreeTime, _shopItem, ReloadShopItem);
        strikePriceItem.SetUpPrice(_shopItem, ShopUtils.GetChestStatus(_shopItem));
    }

    public string GetNameCode() => _shopItem.name_code;

    public void ClickBuy() => ShopHelper.Request(_shopItem, imgIcon.Object);
}

/// <summary>What a row cost before.</summary>
[Requires(typeof(Label))]
public sealed class StrikePriceItem : Component
{
    public void SetUpPrice(DBShopItem shopItem, ShopSaleStatus saleStatus)
    {
        string unit = saleStatus.price_unit == ShopUtils.Ad ? shopItem.data.alt_price_unit : saleStatus.price_unit;
        var label = Object.GetOrAdd<Label>();
        Object.SetActive(shopItem.data.strike_price >= 1);
        label.SetNumber(shopItem.data.strike_price);
        label.Icon = Price.FromUnit(unit, 1, "", "") is { Kind: PriceKind.Item } price ? RewardLook.Of(price.ToReward()).Icon : null;
    }
}
