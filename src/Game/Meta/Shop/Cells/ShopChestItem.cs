using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>A chest on its shelf: opened for an ad, a key or its price, once or ten times, with its guarantee counted down.</summary>
public class ShopChestItem : Component, IShopItem
{
    [Child] Label txtName = null!;
    [Child] Label txtDesc = null!;
    [Child] Label txtPityDesc = null!;
    [Child] Image bg = null!;
    [Child] SceneObject chestObj = null!;
    [Child] ChestAnimation chestAnim = null!;
    [Child] PriceButton btnPrice = null!;
    [Child] PriceButton? btnPrice10 = null;
    [Child] PriceButton? btnAds = null;
    [Child] TimeLeft? txtFreeTime = null;

    protected DBShopItem Row { get; private set; } = new();

    protected virtual float BonusSChance => 1;

    ShopHelper Till => Object.GetInParent<ShopHelper>() ?? throw new InvalidOperationException($"{Object} stands in no shop");

    public void SetShopItem(DBShopItem shopItem)
    {
        if (shopItem != Row) chestAnim.ShowAnim(shopItem.data.icon);
        Row = shopItem;
        Object.Name = Row.name_code;
        txtName.Term = $"Shop/{Row.name_code}";
        txtDesc.Term = $"Shop/{Row.name_code}_desc";
        bg.Color = ShopLook.LightOf(Row);

        // The shop's tutorial points at it by this name.
        btnAds?.Object.Name = Row.name_code == "Chest1" ? "btnOpenAdsSilver" : nameof(btnAds);
        ReloadShopItem();
    }

    public void ReloadShopItem()
    {
        var status = ShopUtils.GetChestStatus(Row);
        MyUtils.ShowNoticeOnObject(Object, ShopUtils.IsFreeToOpen(Row));
        txtPityDesc.Text = PityText();

        btnPrice.Wording = ShopLook.KeysOf;
        Offer(btnPrice, ShopWay.Price, isOffered: true);
        Offer(btnPrice10, ShopWay.Ten, status.alt_price_unit != "");
        Offer(btnAds, ShopWay.Ad, status.ads_available);
        if (txtFreeTime is not null) ShopLook.CountToFree(txtFreeTime, Row, () => ShopHelper.UpdateItem(Row.name_code));
    }

    public string GetNameCode() => Row.name_code;

    public void ClickBuy(bool clickAds) => Till.ClickOpenChest(Row, chestObj, clickAds, BonusSChance);

    public void ClickBuy10() => Till.ClickOpen10Chest(Row, chestObj, bonusSChance: BonusSChance);

    /// <summary>Empty for a chest without a guarantee.</summary>
    protected virtual string PityText() =>
        Row.data.pity_box == "" ? "" : Countdown(ShopUtils.GetOpeningsToPity(Row), "Shop/txt_pity_count", "Shop/txt_pity_guarantee");

    /// <summary>The texts have their count as {0} or as {1}.</summary>
    protected static string Countdown(int openings, string within, string next) => Texts.Of(openings >= 2 ? within : next, openings, openings);

    void Offer(PriceButton? button, ShopWay way, bool isOffered)
    {
        if (button is null) return;

        var order = new ShopOrder(Row, way);
        button.Object.SetActive(isOffered);
        button.Show(() => order.Deal);
    }
}

/// <summary>The chest with two guarantees, of which a monthly card brings the greater nearer.</summary>
public sealed class ShopSpecialChestItem : ShopChestItem
{
    protected override float BonusSChance => Math.Max(1, MonthlyCardUtils.GetBonusSGradeChance());

    protected override string PityText()
    {
        if (Row.data.pity_box == "") return "";

        int toEpic = ShopUtils.GetOpeningsToAltPity(Row);
        int toSpecial = ShopUtils.GetOpeningsToPity(Row, BonusSChance);
        return Countdown(toEpic, "Shop/txt_special_alt_pity_count", "Shop/txt_special_alt_pity_guarantee") + "\n"
            + Countdown(toSpecial, "Shop/txt_special_pity_count", "Shop/txt_special_pity_guarantee");
    }
}

/// <summary>The chest of stones.</summary>
public sealed class ShopAlchemyItem : ShopChestItem
{
    protected override string PityText() => Row.data.alt_pity_box == ""
        ? ""
        : Countdown(ShopUtils.GetOpeningsToAltPity(Row), "Shop/txt_shop_alchemy_alt_pity_count", "Shop/txt_shop_alchemy_alt_pity_guarantee");
}

/// <summary>The chest of hero shards, which promises nothing.</summary>
public sealed class ShopHeroShardItem : ShopChestItem
{
    protected override string PityText() => "";
}
