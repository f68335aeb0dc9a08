/*
 * Sells a quick patrol for stamina, rubies or an ad. DealOf works out the price and the lock from
 * the present state, and the buttons, the clicks and the sale share it. Buy starts a Sale whose
 * claim is QuickReceive, which logs a claim only when it succeeded. UpdateUI then redraws the
 * popup, by way of PopupPatrol if that exists.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Data.QuickPatrolType;

namespace Gildrun.Meta.Home;

/// <summary>Sells some hours of patrol at once: for stamina, for rubies in its place, or for an ad.</summary>
public sealed class PopupQuickPatrol : SingletonPopup<PopupQuickPatrol>
{
    const string Place = "quick_patrol";

    [Child] Label txtDesc = null!;
    [Child] GachaBoxItem m_GachaBoxItem = null!;
    [Child] PriceButton m_ImgReceive = null!;
    [Child] PriceButton m_ImgRubyReceive = null!;
    [Child] PriceButton m_ImgAdsReceive = null!;
    [Child] SceneObject m_AdOffer = null!;
    [Child] Label txtQuickPatrolTime = null!;
    [Child] Label txtQuickPatrolTime_Ad = null!;
    [Child] Label m_LbBonusAds = null!;

    public void UpdateUI()
    {
        txtDesc.SetTerm("Patrol/quick_patrol_hours", DBHelper.GetQuickPatrolLevel());
        m_GachaBoxItem.ShowOfferData(PatrolUtils.GetQuickReward());
        // Stamina and ruby buttons exclude each other, as both hang on PaysInRubies.
        m_ImgReceive.Object.SetActive(!PatrolUtils.PaysInRubies);
        m_ImgRubyReceive.Object.SetActive(PatrolUtils.PaysInRubies);
        m_AdOffer.SetActive(PatrolUtils.GetQuickPatrolsLeft(Ad) > 0);
        m_ImgReceive.Show(() => DealOf(Stamina));
        m_ImgRubyReceive.Show(() => DealOf(Ruby));
        m_ImgAdsReceive.Show(() => DealOf(Ad));
        txtQuickPatrolTime.Text = TriesLeft(Stamina);
        txtQuickPatrolTime_Ad.Text = TriesLeft(Ad);
        m_LbBonusAds.SetActive(PatrolUtils.AdBonus > 0 && m_AdOffer.ActiveSelf);
        // A bonus of 0.5 reads as 50; the cast cuts off any fraction.
        m_LbBonusAds.SetTerm("Patrol/quick_patrol_ad_bonus", (int)(PatrolUtils.AdBonus * 100));
    }

    public void ClickBtnStamina()
    {
        // A deal that is open and lacks only stamina leads to the offer of more. One that is used
        // up goes on to Buy, as does one the player can pay.
        if (DealOf(Stamina) is { IsOpen: true, Missing: > 0 }) OfferStamina();
        else Buy(Stamina);
    }

    public void ClickBtnRuby() => Buy(Ruby);

    public void ClickBtnAds()
    {
        if (DealOf(Ad).IsOpen) QLGameLog.LogAdEvent("quick_patrol_ads", "patrolAds");
        Buy(Ad);
    }

    protected override void OnEnable() => UpdateUI();

    static Deal DealOf(QuickPatrolType type)
    {
        // The stamina price can fall to nothing for the day's first: with a cost of 15, a clan cut
        // of 5 and a share of 0.5, it is 10 - 5 = 5. At 0 the deal is free, not a price of zero
        // stamina.
        var price = type switch
        {
            Ad => Price.Ad(Place),
            Ruby => Price.Ruby(PatrolUtils.RubyCost),
            _ => PatrolUtils.GetStaminaPrice() is > 0 and var amount ? Price.Of(RewardType.stamina, amount) : Price.Free,
        };
        string usedUp = type == Ad ? "Patrol/quick_patrol_ads_watched" : "Patrol/quick_patrol_done";
        // Unlimited stamina counts as holding more than any price, whatever amount is stored.
        bool isEndless = type == Stamina && DBHelper.CurrentGameData.stamina.type == DBStamina.Unlimited;
        return new Deal(price)
        {
            Locked = PatrolUtils.GetQuickPatrolsLeft(type) > 0 ? null : usedUp,
            Held = isEndless ? long.MaxValue : null,
        };
    }

    static string TriesLeft(QuickPatrolType type) => $"{Texts.Of("Common/time_left")}: {PatrolUtils.GetQuickPatrolsLeft(type)}";

    /// <summary>
    /// The message and the stamina popup may outlast this one, so the callback looks the instance
    /// up when it runs.
    /// </summary>
    static void OfferStamina() => PopupMessage.Show2Btns(
        Texts.Of("Common/not_enough_stamina"), Texts.Of("Common/oops"), Texts.Of("Common/later"), null,
        Texts.Of("Common/get_more"), () => PopupStamina.getInstance().Show(Place, () => instance?.UpdateUI()));

    static BaseResponse QuickReceive(QuickPatrolType type)
    {
        var answer = OfflineLogic.ClaimQuickPatrol(type);
        if (answer.success > 0) Report(type);
        return answer;
    }

    static void Report(QuickPatrolType type)
    {
        (string, object?)[] patrol =
            [("chapter_id", UserData.GetBestWorld()), ("level", DBHelper.GetQuickPatrolLevel()), ("claim_by", $"{type}")];
        // Read after the claim has succeeded, so these are the counts it left behind. They lack
        // the clan's extra patrols, which GetQuickPatrolsLeft adds for the popup.
        int mostAds = DBHelper.GetMaxQuickPatrol(Ad), mostPaid = DBHelper.GetMaxQuickPatrol(Stamina);
        int adsLeft = DBHelper.GetQuickPatrolTimeLeft(Ad), left = DBHelper.GetQuickPatrolTimeLeft(type);
        QLGameLog.LogEvent(QLGameLogCode.patrol_quick_claim_success, [
            .. patrol, ("claim_count", mostAds - adsLeft), ("max_claim_count", mostAds + mostPaid),
            ("totlal_claim_count", adsLeft + mostPaid)]);
        QLGameLog.LogEvent(QLGameLogCode.patrol_quick_claim_click, [
            .. patrol, ("claim_count", DBHelper.GetMaxQuickPatrol(type) - left + 1), ("totlal_claim_count", left)]);
    }

    /// <summary>
    /// PopupPatrol.UpdateUI redraws this popup as well, so one call serves both; without a patrol
    /// popup this one redraws itself. The offer to remove ads follows only a purchase by ad.
    /// </summary>
    void Buy(QuickPatrolType type) => new Sale(() => DealOf(type), _ => QuickReceive(type))
    {
        Changed = PopupPatrol.instance is { } patrol ? patrol.UpdateUI : UpdateUI,
        Done = type == Ad ? () => PopupPurchaseRemoveAd.CheckShouldShow(nameof(PopupQuickPatrol)) : null,
    }.Start(this);
}
