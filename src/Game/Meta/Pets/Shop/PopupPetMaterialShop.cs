/*
 * Shows the pet deals of the shop and the pet pass. Show lets ShopUtils check for a new day before
 * it draws either, and while the popup is enabled a shop update redraws the deals alone.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The pets' wagon: their supplies of the day, and their pass.</summary>
public sealed class PopupPetMaterialShop : SingletonPopup<PopupPetMaterialShop>
{
    [Child] Layout m_Supplies = null!;
    [Child] PetPassItem petPassItem = null!;

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        ShopUtils.CheckNewDay();
        petPassItem.UpdateUI();
        ShowSupplies();
    }

    public override void Hide()
    {
        base.Hide();
        // A deal taken here can change the meadow's marks; PopupPet may not exist, hence the null
        // check.
        PopupPet.instance?.CheckNotiPet();
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, ShowSupplies);

    protected override void OnDisable() => Messages.Remove(this);

    void ShowSupplies() => m_Supplies.SetItems(ShopUtils.GetPetDeals(), (ShopItem cell, DBShopItem row) => cell.SetShopItem(row));
}
