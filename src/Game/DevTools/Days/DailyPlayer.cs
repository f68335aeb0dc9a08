using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The steps of a player who takes what there is: unlike those of a tour, they do nothing where nothing waits.</summary>
public sealed class DailyPlayer(Tour tour)
{
    /// <summary>More presses than any screen has things to take: a button that goes on calling pays nothing.</summary>
    const int MostClaims = 160;

    public Tour Tour => tour;

    /// <summary>Goes through a feature's door, in the home or in More, if its badge calls. Answers whether he did.</summary>
    public async Task<bool> Answer<TPopup>(GameFeature feature) where TPopup : Popup =>
        HomeDoors.Of(feature)?.CountWaiting() > 0 && await Enter<TPopup>(feature);

    /// <summary>The same whatever the badge says, if the door is open.</summary>
    public async Task<bool> Enter<TPopup>(GameFeature feature) where TPopup : Popup
    {
        if (HomeDoors.Of(feature) is not { IsReady: true } door) return false;

        if (!Tour.ReachableButtons().Any(button => button.Object.Name == door.Name)) await tour.Open<PopupMore>("btnMore");
        await tour.Press(door.Name);
        await ComeBackTo<TPopup>();
        return IsOnTop<TPopup>();
    }

    /// <summary>Scrolls to such a control, presses it and sees through what follows. Answers whether there was one.</summary>
    public async Task<bool> TryPress<TPopup>(Func<Pressable, bool> which) where TPopup : Popup
    {
        var control = Canvas.TopDialog?.Get<TPopup>()?.Object.GetAllInChildren<Pressable>().FirstOrDefault(which);
        if (control is null) return false;

        if (!Canvas.Reaches(control.Rect)) control.Object.GetInParent<ScrollView>()?.JumpTo(control.Rect);
        await tour.Press(control.Object.Name, which);
        await ComeBackTo<TPopup>();
        return true;
    }

    /// <summary>Presses such controls until none is left, and answers how many there were.</summary>
    public async Task<int> PressAll<TPopup>(Func<Pressable, bool> which) where TPopup : Popup
    {
        int presses = 0;
        while (presses < MostClaims && await TryPress<TPopup>(which)) presses++;
        tour.Expect(presses < MostClaims, $"an end to the claims of {typeof(TPopup).Name}");
        return presses;
    }

    /// <summary>Chooses the buttons of that name which are gold.</summary>
    public static Func<Pressable, bool> Gold(string name) => control => control.Object.Name == name && DailyTourLeg.IsClaim(control);

    /// <summary>Chooses the controls whose name begins so and whose badge is shown.</summary>
    public static Func<Pressable, bool> Calling(string name) =>
        control => control.Object.Name.StartsWith(name, StringComparison.Ordinal) && DailyTourLeg.Calls(control);

    static bool IsOnTop<TPopup>() where TPopup : Popup => Canvas.TopDialog?.Get<TPopup>() is not null;

    // Rewards, a new level and lessons can follow each other with a gap, and some popups close with their last claim.
    async Task ComeBackTo<TPopup>() where TPopup : Popup
    {
        static bool IsBack() => IsOnTop<TPopup>() || !PopupManager.Showing.OfType<TPopup>().Any();

        while (!IsBack())
        {
            await tour.LetBotPlay($"the way back to {typeof(TPopup).Name}", IsBack);
            await Later.RealSeconds(1);
        }
    }
}
