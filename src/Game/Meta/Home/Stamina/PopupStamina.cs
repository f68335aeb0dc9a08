using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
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
    bool m_IsBuying;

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
        m_Held.Text = $"{gameData.stamina.value}/{GameUtils.GetMaxStamina()}";
        m_Rubies.Text = AbbrevationUtils.AbbreviateNumber(gameData.ruby);
        ReloadList();
    }

    public override void Hide()
    {
        base.Hide();
        Interlocked.Exchange(ref m_OnClose, null)?.Invoke();
    }

    void ReloadList()
    {
        gridList.DestroyChildren();
        foreach (var pack in DBHelper.GetList<DBStaminaConfig>())
            Template.Load(nameof(ItemStamina))?.Instantiate<ItemStamina>(gridList)?.SetConfig(pack, ClickPack);
    }

    void ClickPack(DBStaminaConfig pack)
    {
        if (!m_IsBuying && IsShowing()) Buy(pack).Forget("Buying stamina");
    }

    async Task Buy(DBStaminaConfig pack)
    {
        m_IsBuying = true;
        try
        {
            if (pack.price_unit == StaminaUtils.ForAd && !await QLAdUtils.ShowRewardedVideoAsync("stamina_ad")) return;

            PurchaseItemData? purchase = null;
            if (pack.price_unit == StaminaUtils.ForMoney)
            {
                string name = LanguageUtils.GetLocalizeShort("Shop/UnlimitedStamina");
                purchase = await PopupDemoStore.PurchaseAsync(name, pack.iap_id, pack.price);
                if (purchase is null) return;
            }
            APIHelper.BuyStamina(pack.staminaId, purchase, (ok, _, response) =>
            {
                if (ok && response?.data is { } bought) Deliver(pack, purchase, bought).Forget("Handing over stamina");
                else ErrorMgr.ShowError(response);
            });
        }
        finally
        {
            m_IsBuying = false;
        }
    }

    async Task Deliver(DBStaminaConfig pack, PurchaseItemData? purchase, BuyStaminaData bought)
    {
        bool wasForAd = pack.price_unit == StaminaUtils.ForAd;
        DailyQuestUtils.RecordAddDailyQuest(DailyQuestVariable.GetStamina, 1);
        UIHeader.instance?.UpdateUI();
        QLGameLog.BuyStamina(pack.price_unit, purchase);
        if (wasForAd) GamePlayerPrefs.SetLastTimeNow(GamePlayerPrefs.LAST_TIME_STAMINA_ADS);
        Messages.Post(GameEvent.UPDATE_STAMINA, this);
        RemovePopup();
        await new RewardShower(new BaseRewardData { stamina = bought.stamina_value }).ShowReward();

        if (purchase is null)
        {
            DBHelper.State.count_buy_stamina_item++;
            DBHelper.SaveGameData();
        }
        if (wasForAd && PopupPurchaseRemoveAd.CheckShouldShow(nameof(PopupStamina))) return;
        PopupBuyUnlimitedStamina.CheckShouldShow(pack.price_unit);
    }
}
