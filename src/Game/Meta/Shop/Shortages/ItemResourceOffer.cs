using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The banner of a pack of what is missing.</summary>
public sealed class ItemResourceOffer : Component
{
    [Child] SceneObject bg_image = null!;
    [Child] Label pack_name = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] PriceButton m_BtnBuy = null!;

    public void SetOffer(DBShopItem dbShopItem, Action<DBShopItem> onClickBuy)
    {
        var order = new ShopOrder(dbShopItem);
        if (dbShopItem.data.bg_img != "") GameUtils.LoadShopOfferItemBG(bg_image, dbShopItem);
        pack_name.Term = $"Shop/{dbShopItem.name_code}";
        gachaBoxItem.ShowGachaBox(dbShopItem.box);
        m_BtnBuy.Show(() => order.Deal);
        m_BtnBuy.Button.Click = () => onClickBuy(dbShopItem);
    }
}
