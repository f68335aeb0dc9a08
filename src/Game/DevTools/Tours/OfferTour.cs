using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>One stretch of <c>tour --only offers</c>, found by this base class. It begins in the home at rest, and may end anywhere.</summary>
public abstract class OfferTourLeg
{
    public abstract Task Go(Tour tour);

    /// <summary>Lets the hub see what has changed, closes what opens unasked, and goes in by a door of More.</summary>
    protected static async Task Enter<T>(Tour tour, string door) where T : Popup
    {
        SceneHome.instance?.CheckGameFeaturesStatus();
        await tour.SettleAtHome();
        await tour.Reach($"home with {door}", () => HomeDoors.Named(door) is { IsOpen: true });
        await tour.Open<PopupMore>("btnMore");
        await tour.Open<T>(door);
    }

    /// <summary>Presses a price in money twice: the store is refused first, and then paid.</summary>
    protected static async Task RefuseThenBuy(Tour tour, DBShopItem row, string button = "m_BtnBuy")
    {
        var till = new Till();
        await tour.Open<PopupDemoStore>(button);
        await tour.Back();
        tour.Expect(till.IsUnchanged(), $"nothing from {row.name_code} when it is refused");

        await tour.Open<PopupDemoStore>(button);
        await tour.Press("BtnBuy");
        till.Report(tour, row.name_code, Price.Money(row.data.iap_id, (decimal)row.data.price));
    }

    protected static void PassHours(int hours) => Clock.Fake(Clock.UtcNow.AddHours(hours));
}

/// <summary>Every offer, leg by leg: brought about by its condition, opened by its door, refused, and taken.</summary>
public sealed class OfferTour : TourArea
{
    public override string Name => "offers";

    public override async Task Go(Tour tour)
    {
        foreach (var leg in Kinds.Of<OfferTourLeg>())
        {
            await leg.Go(tour);
            await tour.SettleAtHome();
        }
        tour.NoteUnreached(typeof(OfferMgr));
    }
}
