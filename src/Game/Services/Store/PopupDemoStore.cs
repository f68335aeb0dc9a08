using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>The one step of every purchase by money: it shows the price, says that nothing is charged, and can be refused.</summary>
public sealed class PopupDemoStore : SingletonPopup<PopupDemoStore>
{
    const string Currency = "USD";

    [Child] Label m_LbName = null!;
    [Child] Label m_LbPrice = null!;

    Action<bool>? m_Answer;

    /// <summary>Tells <paramref name="done"/> once whether the player bought. While one purchase is open, another is refused.</summary>
    public static void Buy(string name, string price, Action<bool> done)
    {
        if (IsOpen)
        {
            done(false);
            return;
        }
        var store = Open();
        store.m_LbName.Text = name;
        store.m_LbPrice.Text = price;
        store.m_Answer = done;
    }

    /// <inheritdoc cref="Buy"/>
    public static Task<bool> BuyAsync(string name, string price)
    {
        var answer = new Answer<bool>();
        Buy(name, price, bought => answer.Give(bought));
        return answer.Task;
    }

    /// <summary>Sells a product for dollars, and answers the record that the rules want to see; null when the player declined.</summary>
    public static async Task<PurchaseItemData?> PurchaseAsync(string name, string productId, decimal dollars)
    {
        if (!await BuyAsync(name, PriceText(dollars))) return null;

        var purchase = new PurchaseItemData
        {
            iap_id = productId,
            transactionId = PlayerRow.NewUid(),
            price = dollars,
            isoCode = Currency,
            validPurchase = true,
        };
        IapAppsFlyerAnalyticsObj.AppsFlyerPurchaseEvent(purchase, quantity: 1);
        return purchase;
    }

    /// <summary>Says that a purchase went through.</summary>
    public static void SayThanks(Action? onRead = null) =>
        PopupMessage.Show(LanguageUtils.GetPurchaseSuccessMsg(), Texts.Of("Shop/purchase_thanks"), onClickMiddle: onRead);

    /// <summary>The same, and waits until it has been read.</summary>
    public static async Task Thank()
    {
        SayThanks();
        await Later.Until(() => !PopupMessage.IsOpen);
    }

    public static string PriceText(decimal dollars) =>
        string.Create(LanguageUtils.Numbers, $"{CurrencyCodeMapper.GetSymbol(Currency)}{dollars:0.00}");

    public void ClickBuy()
    {
        var answer = TakeAnswer();
        RemovePopup();
        SoundConfig.getInstance().PlaySoundBuy();
        answer?.Invoke(true);
    }

    // However else it ends, nothing was bought.
    protected override void OnDisable() => TakeAnswer()?.Invoke(false);

    Action<bool>? TakeAnswer()
    {
        var answer = m_Answer;
        m_Answer = null;
        return answer;
    }
}
