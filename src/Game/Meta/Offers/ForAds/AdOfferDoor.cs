/*
 * Describes two home doors, one for the current ad offer and one for the hero earned with ads.
 * Picture, countdown and popup are delegates, so they follow whichever offer is current when
 * called. None of the pictures or countdowns moves an offer on; the popup's own check does that
 * when it is shown.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Offers;

/// <summary>The two offers for ads, each with the picture of its prize.</summary>
static class AdOfferDoor
{
    public static HomeDoor Row => new(GameFeature.None, DoorPlace.Offer, "btnOfferAd")
    {
        Cell = 8,
        Ungated = true,
        Icon = "Images/Gift/gift_purple",
        Face = () => OfferAdUtils.GetCurrentAdOffer() switch
        {
            { type: DBOfferAd.Hero } offer => GameUtils.LoadHeroMedal(offer.reward_namecode),
            { } offer => RewardLook.OfPiece(offer.reward_namecode),
            _ => null,
        },
        Caption = "Home/door_adoffer",
        TimeLeft = OfferAdUtils.GetSecondsLeft,
        Open = () => PopupOfferAd.Open(),
    };

    /// <summary>
    /// The time is 0 while the feature is locked or the hero has no positive ad count, as when his
    /// rarity has no config value and yields -1.
    /// </summary>
    public static HomeDoor Hero => new(GameFeature.None, DoorPlace.Offer, "btnAdHero")
    {
        Cell = 8,
        Ungated = true,
        Icon = "Images/Home/btnAdHero",
        Face = () => OfferAdHeroUtils.GetCurrentAdHero() is { } hero ? GameUtils.LoadHeroMedal(hero.hero_name_code) : null,
        Caption = "Home/door_adhero",
        TimeLeft = OfferAdHeroUtils.GetSecondsLeft,
        Open = () => PopupOfferAdHero.Open(),
    };
}
