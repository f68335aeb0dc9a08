namespace Gildrun.DevTools;

/// <summary>One stretch of <c>tour --only modes</c>, found by this base class.</summary>
public abstract class ModesTourLeg : TourLeg
{
    const float LongestWait = 10;

    /// <summary>Brings a card of the side trips into view, and presses one of its buttons.</summary>
    protected static async Task PressOnCard<T>(Tour tour, string button) where T : Component
    {
        await Later.Until(() => Tour.Shows<T>()).Within(LongestWait);
        var card = SceneObject.FindAll<T>().First(card => card.IsLive).Object;
        card.GetInParent<ScrollView>()?.JumpTo(card.Get<Rect>()!);
        await tour.Press(button, control => control.Object.GetInParent<T>() is not null);
    }

    /// <summary>Waits for the fight that has been started, and leaves it by its pause.</summary>
    protected static async Task LeaveRun(Tour tour, string mode)
    {
        await tour.Reach(mode, () => Tour.IsFighting, withBot: true);
        await tour.LeaveFight();
    }
}

/// <summary>Every way to fight: its cards, tabs and popups, and a run of each that is started and left.</summary>
public sealed class ModesTour : LegTour<ModesTourLeg>
{
    public override string Name => "modes";
}
