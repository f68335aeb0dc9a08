using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

/// <summary>The current hero of <see cref="OfferAdHeroUtils"/>. His door is the way in: the home's sequencer does not ask for him.</summary>
public sealed class PopupOfferAdHero : AdOfferPopup<PopupOfferAdHero>
{
    protected override string Mark => OfferAdHeroUtils.Key;

    /// <summary>Opens it if it is due, and answers whether it was.</summary>
    public static bool TriggerOffer() =>
        OfferAdHeroUtils.CanShowAdHero() && OpenAtPace(OfferAdHeroUtils.Key, DBHelper.GetConfigInt("offer_ad_hero_interval", 10));

    public override void Show()
    {
        if (!OfferAdHeroUtils.CanShowAdHero() || OfferAdHeroUtils.GetCurrentAdHero() is not { } hero) return;

        base.Show();
        int ads = OfferAdHeroUtils.GetAdHeroViewRequirement(DBHelper.CurrentGameData);
        m_Card.ShowArt(hero.data.hire_offer_asset);
        ShowHero(hero.hero_name_code, ads);

        var goal = new AdGoal(OfferAdHeroUtils.AdPlace, ads, Watched, watched => OfflineLogic.EarnHeroByAds(hero, watched))
        {
            Runs = () => OfferAdHeroUtils.GetCurrentAdHero()?.hero_name_code == hero.hero_name_code,
        };
        ShowGoal(goal, OfferAdHeroUtils.GetSecondsLeft);
    }

    static int Watched() => DBHelper.State.hero_for_ads_data.current_hero_offer_ad_watched;
}
