using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>One stretch of an area. It begins in the battle's tab, and may end anywhere.</summary>
public abstract class TourLeg
{
    public abstract Task Go(Tour tour);

    /// <summary>Chooses the button of a quest that is done.</summary>
    public static bool IsClaim(Pressable button) => button is Button { Look: "claim" };

    /// <summary>Chooses a control whose badge is shown.</summary>
    public static bool Calls(Pressable control) => control.Object.GetInChildren<CountBadge>() is { Count: > 0 };

    /// <summary>Presses a button that pays, and leaves its rewards until the popup that it stands in is on top again.</summary>
    protected static async Task Claim<TPopup>(Tour tour, string button, Func<Pressable, bool>? which = null) where TPopup : Popup
    {
        await tour.Press(button, which);
        await tour.See<PopupChestOpen2>();
        await tour.LetBotPlay($"the way back to {typeof(TPopup).Name}", () => Canvas.TopDialog?.Get<TPopup>() is not null);
        await Later.RealSeconds(1);
    }
}

/// <summary>An area that is made of legs, which are found by their base class.</summary>
public abstract class LegTour<TLeg> : TourArea where TLeg : TourLeg
{
    public override async Task Go(Tour tour)
    {
        foreach (var leg in Kinds.Of<TLeg>())
        {
            await tour.ToBattleTab();
            await leg.Go(tour);
            await tour.SettleAtHome();
        }
    }
}
