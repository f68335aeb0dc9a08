using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Sells something for good that the player has so far paid for each time.</summary>
public abstract class PassPopup<T> : SingletonPopup<T> where T : PassPopup<T>
{
    [Child] GachaBoxItem m_GachaBoxItem = null!;
    [Child] PriceButton m_BtnBuy = null!;

    string m_Location = "";
    Action<bool>? m_OnBuySuccess;

    /// <summary>The name of its row in the shop's table.</summary>
    protected abstract string ItemName { get; }

    /// <summary>How its events begin in the log.</summary>
    protected abstract string EventName { get; }

    protected abstract bool IsOwned { get; }

    /// <param name="onBuySuccess">Told after a purchase, when the player has closed the thanks for it.</param>
    public void Show(string location, Action<bool>? onBuySuccess = null)
    {
        if (IsOwned || DBHelper.GetShopByNameCode(ItemName) is not { } item) return;

        Show();
        m_Location = location;
        m_OnBuySuccess = onBuySuccess;
        Fill(item);
        Report("show");
    }

    public override void Hide()
    {
        if (IsShowing()) base.Hide();
    }

    public void OnClickBuy()
    {
        Report("buy_click");
        if (DBHelper.GetShopByNameCode(ItemName) is not { } item) return;

        new ShopOrder(item) { Location = m_Location, ThanksOnly = true, MarkBought = Grant, Changed = Hide, Done = OnBuySuccess }
            .ToSale().Start(this);
    }

    /// <summary>Whether it may open unasked: a count stands on a multiple of its step. Of a step of 0 only 0 is one.</summary>
    protected static bool IsDue(int count, string stepKey, int usualStep) => OfferMgr.MayAskForMoney
        && (DBHelper.GetConfigInt(stepKey, usualStep) is not 0 and var step ? count % step == 0 : count == 0);

    /// <summary>Runs in the transaction of the purchase.</summary>
    protected abstract void Grant(DBGameData gameData);

    protected override void FillForRehearsal()
    {
        if (DBHelper.GetShopByNameCode(ItemName) is { } item) Fill(item);
    }

    void Fill(DBShopItem item)
    {
        m_GachaBoxItem.ShowGachaBox(item.box);
        m_BtnBuy.Show(() => new ShopOrder(item).Deal);
    }

    void OnBuySuccess()
    {
        Report("buy_success");
        m_OnBuySuccess?.Invoke(true);
    }

    /// <summary>What the log calls "show", "buy_click" and "buy_success".</summary>
    protected virtual string NameOf(string moment) => moment;

    void Report(string moment) => QLGameLog.LogEvent($"{EventName}_{NameOf(moment)}", ("location", m_Location));
}
