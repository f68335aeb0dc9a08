using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The offer that runs for a while.</summary>
static class LimitedOfferDoor
{
    public static HomeDoor Row => new(GameFeature.LimitedOffer, DoorPlace.Offer, "btnLimitedOffer")
    {
        Cell = 6,
    };
}
