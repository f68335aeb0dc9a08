/*
 * Shows the current ad offer, a hero or a piece of gear, with its ad goal. TriggerOffer asks
 * whether an offer is open and then leaves the pace to OpenAtPace; Show checks the offer again, so
 * it does nothing when none is open.
 */
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

/// <summary>The current offer of <see cref="OfferAdUtils"/>.</summary>
public sealed class PopupOfferAd : AdOfferPopup<PopupOfferAd>
{
    protected override string Mark => OfferAdUtils.Key;

    /// <summary>Opens it if it is due, and answers whether it was.</summary>
    public static bool TriggerOffer() =>
        OfferAdUtils.CanShowAdOffer() && OpenAtPace(OfferAdUtils.Key, DBHelper.GetConfigInt("offer_ad_interval", 10));

    public override void Show()
    {
        if (!OfferAdUtils.CanShowAdOffer() || OfferAdUtils.GetCurrentAdOffer() is not { } offer) return;

        base.Show();
        m_Card.ShowArt(offer.offer_asset);
        if (offer.type == DBOfferAd.Hero) ShowHero(offer.reward_namecode, offer.ad_count);
        else ShowEquipment(offer.reward_namecode, offer.ad_count);

        // The goal holds on to the offer shown here, and Runs compares its name with the current
        // one, so the goal ends once the queue moves on.
        var goal = new AdGoal(OfferAdUtils.AdPlace, offer.ad_count, Watched, watched => OfflineLogic.EarnAdOffer(offer, watched))
        {
            Item = offer.name_code,
            TakesAllTokens = true,
            Runs = () => OfferAdUtils.GetCurrentAdOffer()?.name_code == offer.name_code,
        };
        ShowGoal(goal, OfferAdUtils.GetSecondsLeft);
    }

    /// <summary>
    /// Read from the saved state at each call; retiring an offer sets it to 0, so the next one
    /// starts afresh.
    /// </summary>
    static int Watched() => DBHelper.State.offer_ad_hero_data.current_hero_offer_ad_watched;
}
