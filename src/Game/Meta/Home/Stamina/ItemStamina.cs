using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The row of one pack of stamina, with the button of its way to pay.</summary>
public sealed class ItemStamina : Component
{
    [Child] SceneObject m_Endless = null!;
    [Child] Label txtReward = null!;
    [Child] Label txtAdsRemain = null!;
    [Child] Button btnAd = null!;
    [Child] Label txtAd = null!;
    [Child] Button btnRuby = null!;
    [Child] Button btnUsd = null!;

    DBStaminaConfig m_Pack = new();
    Action<DBStaminaConfig>? m_Buy;

    public void SetConfig(DBStaminaConfig pack, Action<DBStaminaConfig> buy)
    {
        m_Pack = pack;
        m_Buy = buy;
        Object.Name = $"ItemStamina{pack.staminaId}";
        bool isForAd = pack.price_unit == StaminaUtils.ForAd, isEndless = pack.type == DBStamina.Unlimited;
        btnAd.Object.SetActive(isForAd);
        btnRuby.Object.SetActive(pack.price_unit == StaminaUtils.ForRuby);
        btnUsd.Object.SetActive(pack.price_unit == StaminaUtils.ForMoney);
        btnRuby.Caption?.SetNumber(pack.price);
        btnUsd.Caption?.Text = PopupDemoStore.PriceText(pack.price);
        txtAdsRemain.Object.SetActive(isForAd || isEndless);
        txtReward.Text = isEndless ? LanguageUtils.GetLocalizeShort("Home/stamina_endless") : $"×{pack.value}";
        m_Endless.SetActive(isEndless);
        if (isEndless) txtAdsRemain.Term = "Shop/UnlimitedStamina_desc";
        if (isForAd) Run(ICountDown());
    }

    public void ClickBuy() => m_Buy?.Invoke(m_Pack);

    IEnumerator<Wait> ICountDown()
    {
        while (true)
        {
            int left = StaminaUtils.GetCount(m_Pack), wait = left > 0 ? StaminaUtils.GetAdWait() : 0;
            txtAdsRemain.Text = $"{LanguageUtils.GetLocalizeShort("Common/remain_attempts")}: {left}";
            txtAd.Text = wait > 0 ? MyUtils.FormatTimeSeconds(wait) : LanguageUtils.GetLocalizeShort("Common/free");
            btnAd.Interactable = left > 0 && wait == 0;
            yield return Wait.RealSeconds(1);
        }
    }
}
