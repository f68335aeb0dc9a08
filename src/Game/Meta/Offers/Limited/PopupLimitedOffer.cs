/*
 * Shows limited offers one at a time on a single card, with a dot for each. Show fills m_Offers
 * with either the one given or the manager's fresh list, and turning then only moves m_Index
 * within it. The popup hides when the shown offer's time ends or a shop item is updated.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>One limited offer, or all of them to leaf through.</summary>
public sealed class PopupLimitedOffer : OfferPopup<PopupLimitedOffer>
{
    [Child] LimitedOfferItem m_Item = null!;
    [Child] SceneObject m_Turning = null!;
    [Child] Layout m_Dots = null!;

    List<DBShopItem> m_Offers = [];
    int m_Index;

    protected override string Mark => LimitedOfferMgr.Mark;

    public override void Show() => Show(null);

    /// <param name="shopItem">Null for all that run.</param>
    public void Show(DBShopItem? shopItem)
    {
        var manager = LimitedOfferMgr.getInstance();
        if (shopItem is null) manager.LoadLimitedOfferList();
        m_Offers = shopItem is null ? manager.m_ListLimitedOffers : [shopItem];
        // An empty list must stop here, since ShowOffer(0) would index past its end and Turn would
        // divide by zero.
        if (m_Offers.Count == 0 || !GameFeaturesUtils.IsUnlockedFeature(GameFeature.LimitedOffer)) return;

        base.Show();
        if (shopItem is not null) QLGameLog.LogOfferShow(shopItem.name_code);
        m_Turning.SetActive(m_Offers.Count > 1);
        ShowOffer(0);
    }

    public void ClickNext() => Turn(1);

    /// <summary>
    /// Steps forward by one less than the count, because % in C# can give a negative result. With
    /// three offers, going back from index 0 gives (0 + 2) % 3 = 2, the last one.
    /// </summary>
    public void ClickPrev() => Turn(m_Offers.Count - 1);

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, Hide);

    void Turn(int steps) => ShowOffer((m_Index + steps) % m_Offers.Count);

    void ShowOffer(int index)
    {
        m_Index = index;
        m_Item.SetShopItem(m_Offers[index], onEnd: Hide);
        m_Dots.SetItems(m_Offers, (Image dot, DBShopItem offer) =>
            dot.Picture = Assets.Load<Picture>(offer == m_Offers[index] ? "Controls/dot/on" : "Controls/dot/off"));
    }
}
