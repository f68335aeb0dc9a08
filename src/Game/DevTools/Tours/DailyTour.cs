using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>One stretch of <c>tour --only daily</c>, found by this base class. It begins in the battle's tab, and may end anywhere.</summary>
public abstract class DailyTourLeg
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

/// <summary>All that a new day brings, leg by leg.</summary>
public sealed class DailyTour : TourArea
{
    public override string Name => "daily";

    public override async Task Go(Tour tour)
    {
        foreach (var leg in Kinds.Of<DailyTourLeg>())
        {
            await tour.ToBattleTab();
            await leg.Go(tour);
            await tour.SettleAtHome();
        }
    }
}
