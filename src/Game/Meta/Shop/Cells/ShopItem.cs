using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The plain cell of the shop: a daily deal, or a pack of gold, rubies or tokens. Its screen carries a <see cref="ShopHelper"/>.</summary>
[Requires(typeof(Image))]
public sealed class ShopItem : Component, IShopItem
{
    [Child] Image m_Light = null!;
    [Child] Image iconImg = null!;
    [Child] ItemReward itemReward = null!;
    [Child] Label txtName = null!;
    [Child] Label txtValue = null!;
    [Child] Label txtSale = null!;
    [Child] SceneObject saleTag = null!;
    [Child] Label txtChance = null!;
    [Child] TimeLeft txtFreeTime = null!;
    [Child] SceneObject checkHolder = null!;
    [Child] PriceButton m_BtnBuy = null!;

    DBShopItem _dbShopItem = new();

    bool IsDailyDeal => _dbShopItem.Category == ShopCategory.Daily;

    public void SetShopItem(DBShopItem shopItem)
    {
        _dbShopItem = shopItem;
        Object.Name = shopItem.name_code;
        ReloadShopItem();
    }

    public void ReloadShopItem()
    {
        txtName.Term = $"Shop/{_dbShopItem.name_code}";
        itemReward.Object.SetActive(IsDailyDeal);
        iconImg.Object.SetActive(!IsDailyDeal);
        txtValue.Object.SetActive(!IsDailyDeal);
        m_Light.Object.SetActive(_dbShopItem.data.bg_color != "");
        m_Light.Color = ShopLook.LightOf(_dbShopItem);
        if (IsDailyDeal) ShowGoods(ShopUtils.GetDeal(_dbShopItem).reward_data);
        else ShowPack();

        var order = new ShopOrder(_dbShopItem);
        m_BtnBuy.Wording = AdWords;
        m_BtnBuy.Show(() => order.Deal);
    }

    public string GetNameCode() => _dbShopItem.name_code;

    public void ClickBuy() => ShopHelper.Request(_dbShopItem, IsDailyDeal ? itemReward.Object : iconImg.Object);

    public void ShowDeal(Deal deal)
    {
        Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>(deal.IsSoldOut ? "Controls/row/done" : "Controls/row/plain");
        checkHolder.SetActive(deal.IsSoldOut);
        ShowTag(deal);
        MyUtils.ShowNoticeOnObject(Object, deal.Calls);
        txtChance.Object.SetActive(_dbShopItem.Category == ShopCategory.DailyItem);
        txtChance.SetParameter("TIMES", $"{deal.Left}");
        ShopLook.CountToFree(txtFreeTime, _dbShopItem, ReloadShopItem);
    }

    void ShowGoods(OfferData goods)
    {
        var entries = goods.GetListItemRewardData();
        if (entries.Count == 0) return;

        // Materials for several slots stand in one cell, which lists them when it is chosen.
        bool isMixed = goods.material.Count > 1;
        var mix = new ItemRewardData { type = RewardType.material, e_name_code = OfflineLogic.AnyOne, count = goods.material.Values.Sum() };
        itemReward.SetData(isMixed ? mix : entries[0]);
        itemReward.OnClickAction = entries.Count > 1 ? cell => List(entries, cell) : null;
    }

    static void List(List<ItemRewardData> entries, ItemReward cell) => PopupTooltip.getInstance()
        .ShowInfo(string.Join('\n', entries.Select(entry => entry.GetNameAndCount())), cell.Object);

    void ShowPack()
    {
        iconImg.Picture = ShopLook.IconOf(_dbShopItem);
        long amount = ShopUtils.GetPackAmount(_dbShopItem);
        txtValue.Text = AbbrevationUtils.AbbreviateNumber(amount - RubyBonus());
    }

    /// <summary>Half of a ruby pack is called its bonus.</summary>
    long RubyBonus() => _dbShopItem.Category == ShopCategory.Ruby ? ShopUtils.GetPackAmount(_dbShopItem) / 2 : 0;

    void ShowTag(Deal deal)
    {
        bool isCut = IsDailyDeal && deal is { IsOpen: true, Price.Kind: PriceKind.Item };
        int percent = isCut ? (int)((decimal)ShopUtils.GetDeal(_dbShopItem).sale * 100) : 0;
        long bonus = RubyBonus();
        saleTag.SetActive(percent > 0 || bonus > 0);
        txtSale.Text = percent > 0 ? Texts.Of("Shop/price_off", ("x", percent)) : $"+{bonus}";
    }

    // With how often an ad still pays today.
    string? AdWords(Deal deal)
    {
        bool isCounted = IsDailyDeal || _dbShopItem.data.alt_price_unit == ShopUtils.DailyFree;
        if (!isCounted || deal is not { IsOpen: true, Price.Kind: PriceKind.Ad }) return null;

        string price = QLAdUtils.TakesToken ? "1" : Texts.Of("Common/free");
        return $"{price} ({(IsDailyDeal ? deal.Left : ShopUtils.GetFreeClaimsLeft(_dbShopItem))})";
    }
}
