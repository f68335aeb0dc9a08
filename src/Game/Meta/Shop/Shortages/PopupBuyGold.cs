using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Offers the gold that is missing: for an ad where it is little, and else for rubies.</summary>
public sealed class PopupBuyGold : SingletonPopup<PopupBuyGold>
{
    const int LeastPrice = 5;

    [Child] ItemReward m_ItemReward = null!;
    [Child] Label txtGold = null!;
    [Child] Label txtDesc = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] SceneObject btnShop = null!;
    [Child] ItemHowToGet m_Direction = null!;

    int gold_need;
    Price m_Price;
    Action<BuyGoldResult>? _callback;

    bool IsForAd => m_Price.Kind == PriceKind.Ad;

    /// <summary>The rubies that so much gold costs, at the rate of the shop's first pack.</summary>
    public static int GetRubyPrice(int goldNeed)
    {
        float packGold = DBHelper.GetListGachaBox("ShopGold1").FirstOrDefault()?.min ?? 2000;
        float packPrice = DBHelper.GetShopByNameCode("Gold1")?.data.price is >= 0 and var price ? price : 160;
        float rubies = goldNeed / (packGold * DBHelper.GetGoldPatrolHourly() / 1000 / packPrice);
        return float.IsFinite(rubies) ? Math.Max(LeastPrice, int.CreateSaturating(rubies)) : LeastPrice;
    }

    /// <param name="callback">Told how the player left, unless he only closed it.</param>
    public void Show(int goldNeed, Action<BuyGoldResult>? callback = null)
    {
        Show();
        gold_need = goldNeed;
        _callback = callback;
        m_Price = IsLittle(goldNeed) ? Price.Ad("more_gold") : Price.Ruby(GetRubyPrice(goldNeed));
        m_ItemReward.SetData(new ItemRewardData { type = RewardType.gold, count = goldNeed, hide_count = true });
        txtGold.SetNumber(goldNeed);
        txtDesc.Term = IsForAd ? "Shop/do_you_want_watch_ad" : "Shop/do_you_want_buy";
        m_BtnBuy.Show(() => m_Price);
        btnShop.SetActive(IsForAd && ShopDoor.IsWithinReach);
        m_Direction.Offer(GameFeature.GoldMine);
        QLGameLog.LogEvent(QLGameLogCode.show_buy_gold);
    }

    public void ClickBuy()
    {
        var deal = new Deal(m_Price);
        if (deal.Missing > 0) PopupShopInstant.getInstance().Show(int.CreateSaturating(deal.Missing), nameof(PopupBuyGold));
        else new Sale(() => deal, _ => Buy()) { Confirm = Sale.HasAsked, Changed = RemovePopup, Done = Report }.Start(this);
    }

    public void ClickShop()
    {
        RemovePopup();
        ShopDoor.EnterFromPopup(ShopCategory.Gold);
        _callback?.Invoke(BuyGoldResult.Shop);
        Messages.Post(GameEvent.EVENT_CLICK_SHOP_MORE_GOLD);
    }

    static bool IsLittle(int gold) => MyFirebase.GetRemoteConfigInt(MyFirebase.POPUP_BUY_GOLD_STATUS) >= 1
        && gold <= MyUtils.ParseConfigFunc("max_gold_ads", "player_level*20", "player_level").Invoke(DBHelper.CurrentGameData.level);

    BuyGoldPopupResponse Buy() =>
        IsForAd ? OfflineLogic.BuyGoldAdPopup(gold_need) : OfflineLogic.BuyGoldRubyPopup((int)m_Price.Amount, gold_need);

    void Report()
    {
        Messages.Post(GameEvent.EVENT_BUY_MORE_GOLD, this);
        if (IsForAd) QLGameLog.LogEvent(QLGameLogCode.click_ads_buy_gold, ("gold_need", gold_need));
        else QLGameLog.LogEvent(QLGameLogCode.click_ruby_buy_gold, ("ruby_need", m_Price.Amount), ("gold_need", gold_need));
        _callback?.Invoke(IsForAd ? BuyGoldResult.Ads : BuyGoldResult.Ruby);
    }
}
