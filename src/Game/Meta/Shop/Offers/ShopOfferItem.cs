/*
 * Fills one card from a DBShopItem. SetShopItem is the full redraw: it stores the row first,
 * because the narrower updates after it read the row from the field. Those updates tolerate a card
 * that has no row yet, so it may be enabled before it gets its goods. While enabled, it listens
 * for a change of language and for news of the weapon ads.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The wide card of a pack, a hero or an S weapon. A press on its price asks the screen's <see cref="ShopHelper"/>.</summary>
public sealed class ShopOfferItem : Component, IShopItem
{
    [Child] Label txtName = null!;
    [Child] Label txtDesc = null!;
    [Child] Label txtMultiple = null!;
    [Child] OldPrice txtOldPrice = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] TimeLeft txtTime = null!;
    [Child] SceneObject icBonus = null!;
    [Child] AdGoalButton btnClaimFreeAd = null!;
    [Child] SceneObject m_BtnTrial = null!;
    [Child] SceneObject bg = null!;
    [Child] SceneObject iconPack = null!;
    [Child] PosedFigure m_Hero = null!;

    DBShopItem? _shopItem;
    string? m_ShownHero;

    public void SetShopItem(DBShopItem shopItem)
    {
        _shopItem = shopItem;
        Object.Name = $"{nameof(ShopOfferItem)}_{shopItem.name_code}";
        UpdateText();
        gachaBoxItem.ShowContents(shopItem);
        GameUtils.LoadShopOfferItemBG(bg, shopItem);
        // A chapter banner does not count as the row's own picture, so such a pack keeps its icon,
        // as does one whose bg_img is empty.
        bool hasOwnPicture = shopItem.data.bg_img != "" && !shopItem.data.bg_img.Contains("chapter_banner");
        iconPack.SetActive(!hasOwnPicture && shopItem.Category is not (ShopCategory.Hero or ShopCategory.WeaponS));
        ShowHero(shopItem.Category == ShopCategory.Hero ? OfferTexts.HeroIn(shopItem) : null);
        icBonus.SetActive(shopItem.Category != ShopCategory.WeaponS);
        m_BtnTrial.SetActive(OfferTexts.TrialOf(shopItem) is not null && SceneHome.instance is not null);
        UpdateTime();
        UpdateStatus();
        UpdateUnlockAd();
    }

    /// <summary>
    /// Redraws the button and the old price alone, which leaves the hero and the countdown as they
    /// are.
    /// </summary>
    public void ReloadShopItem() => UpdateStatus();

    public string GetNameCode() => _shopItem?.name_code ?? "";

    public void OnlyUpdateUI()
    {
        if (_shopItem is not null) SetShopItem(_shopItem);
    }

    public void UpdateUnlockAd()
    {
        btnClaimFreeAd.Object.SetActive(_shopItem is not null && OfflineLogic.IsWeaponForAds(_shopItem));
        if (_shopItem is not { Category: ShopCategory.WeaponS } row) return;

        int needed = GameConfigManager.getInstance().CF_CLAIM_WEAPON_S_AD_TIME;
        // The goal holds on to this row and not to the field, so the ads count for the weapon they
        // were begun for, even if the card is given another row. Changed posts the message that
        // leads back to UpdateUnlockAd.
        btnClaimFreeAd.Show(new AdGoal(
            OfflineLogic.WeaponAdPlace, needed, DBHelper.GetWatchAdSEquipmentTime, watched => OfflineLogic.EarnWeaponByAds(row, watched))
        {
            Item = row.name_code,
            TakesAllTokens = true,
            Changed = () => Messages.Post(GameEvent.EVENT_SHOP_UPDATE_S_EQUIPMENT_OFFER),
        });
    }

    public void ClickBuy()
    {
        if (_shopItem is not null) ShopHelper.Request(_shopItem);
    }

    /// <summary>A trial run starts from the offer's own popup.</summary>
    public void ClickTrial() => PopupOffer.getInstance().Show(_shopItem);

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateText);
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_S_EQUIPMENT_OFFER, UpdateUnlockAd);
        // The language may have changed while the card was disabled and observed nothing.
        UpdateText();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateText()
    {
        if (_shopItem is not { } row) return;

        txtName.Term = OfferTexts.NameOf(row);
        txtDesc.Text = OfferTexts.DescriptionOf(row);
        // A multiple of 5 reads "×5"; a multiple of 1 or less, or a season event special, gets the
        // text of WorthOf.
        txtMultiple.Text = row.data.multiple > 1 && row.Category != ShopCategory.SeasonEventSpecialOffers
            ? $"×{NumberHelper.Plain(row.data.multiple)}"
            : OfferTexts.WorthOf(row);
    }

    // He makes his entrance once, not after each purchase.
    void ShowHero(string? nameCode)
    {
        m_Hero.Object.SetActive(nameCode is not null);
        if (nameCode is not null && nameCode != m_ShownHero) m_Hero.Present(nameCode);
        // Null is stored as well, so a hero who returns after a row without one is presented anew.
        m_ShownHero = nameCode;
    }

    void UpdateTime()
    {
        txtTime.Object.SetActive(_shopItem is not null && ShopUtils.GetTimeOffer(_shopItem, MyTimeManager.Now).limited);
        if (_shopItem is not { } row) return;

        // The formatter is given minutes: 7200 seconds go in as 120.
        txtTime.Format = seconds => MyUtils.FormatTimeDayOrHour(seconds / 60);
        txtTime.Count(() => ShopOfferUtils.GetOfferTimeRemain(row, MyTimeManager.Now), () => ShopHelper.UpdateItem(row.name_code));
    }

    void UpdateStatus()
    {
        if (_shopItem is null) return;

        var order = new ShopOrder(_shopItem);
        m_BtnBuy.Wording = ShopLook.KeysOf;
        // The button gets a function, so it can ask the order for its deal again; the old price is
        // drawn from the deal as it stands now.
        m_BtnBuy.Show(() => order.Deal);
        txtOldPrice.Show(order.Deal.Price);
    }
}
