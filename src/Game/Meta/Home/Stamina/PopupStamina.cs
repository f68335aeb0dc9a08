using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The ways to more stamina: an ad, rubies, or the store. A player whose stamina is endless never sees it.</summary>
public sealed class PopupStamina : SingletonPopup<PopupStamina>
{
    [Child] SceneObject gridList = null!;
    [Child] Label m_Held = null!;
    [Child] Label m_Rubies = null!;

    Action? m_OnClose;

    /// <param name="location">Where the player came from, for the event log.</param>
    /// <param name="closeCallback">Told once, however it closes.</param>
    public void Show(string location, Action? closeCallback = null)
    {
        var gameData = DBHelper.CurrentGameData;
        if (gameData.stamina.type == DBStamina.Unlimited)
        {
            closeCallback?.Invoke();
            return;
        }
        Show();
        m_OnClose = closeCallback;
        QLGameLog.ShowStaminaPopup(location);
        ShowHeld();
        m_Rubies.Text = AbbrevationUtils.AbbreviateNumber(gameData.ruby);
        ReloadList();
    }

    public override void Hide()
    {
        var closed = m_OnClose;
        m_OnClose = null;
        base.Hide();
        closed?.Invoke();
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.UPDATE_STAMINA, ShowHeld);

    protected override void OnDisable() => Messages.Remove(this);

    static async Task<BaseResponse?> RequestStamina(DBStaminaConfig pack, PurchaseItemData? purchase) =>
        (await APIService.Awaited<BuyStaminaResponse>(answered => OfflineLogic.BuyStamina(pack.staminaId, purchase, answered))).response;

    static void OfferMore(DBStaminaConfig pack)
    {
        if (pack.price_unit == StaminaUtils.ForAd && PopupPurchaseRemoveAd.CheckShouldShow(nameof(PopupStamina))) return;
        PopupBuyUnlimitedStamina.CheckShouldShow(pack.price_unit);
    }

    // A point can come back while the popup is open, and at the turn of the day all of them.
    void ShowHeld() => m_Held.Text = $"{DBHelper.CurrentGameData.stamina.value}/{GameUtils.GetMaxStamina()}";

    void ReloadList()
    {
        gridList.DestroyChildren();
        foreach (var pack in DBHelper.GetList<DBStaminaConfig>())
            Template.Load(nameof(ItemStamina))?.Instantiate<ItemStamina>(gridList)?.SetConfig(pack, SaleOf(pack));
    }

    Sale SaleOf(DBStaminaConfig pack) => new(() => StaminaUtils.GetDeal(pack), purchase => RequestStamina(pack, purchase))
    {
        Name = pack.type == DBStamina.Unlimited ? "Shop/UnlimitedStamina" : $"{Texts.Of("Currency/stamina")} ×{pack.value}",
        Changed = Leave,
        Done = () => OfferMore(pack),
    };

    void Leave()
    {
        Messages.Post(GameEvent.UPDATE_STAMINA, this);
        RemovePopup();
    }
}
