using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The way into one feature. Its name is that of its button, which tutorials point at.</summary>
public sealed record HomeDoor(GameFeature Feature, DoorPlace Place, string Name)
{
    /// <summary>Shows the feature, or tells the player what keeps him out after all.</summary>
    public required Action Open { get; init; }

    /// <summary>How many things wait behind it.</summary>
    public Func<int>? Badge { get; init; }

    /// <summary>
    /// Whether it has something that only money, many ads or much stamina would put out. That calls once a day, until the player has looked.
    /// </summary>
    public Func<bool>? Tempts { get; init; }

    /// <summary>
    /// Whether it keeps its place outside, though it does not call any more, as long as there is room: whoever has looked finds it again.
    /// </summary>
    public Func<bool>? Stays { get; init; }

    /// <summary>It leads to something for money, and so not by a press that was meant for what lay over it.</summary>
    public bool Sells { get; init; } = Place == DoorPlace.Offer;

    /// <summary>A picture that says more than the badge's number, if there is one now.</summary>
    public Func<string?>? Sign { get; init; }

    /// <summary>For what comes and goes, as an offer does.</summary>
    public Func<bool>? Runs { get; init; }

    /// <summary>The seconds for which it stays, shown below its name; infinity while it has no end.</summary>
    public Func<double>? TimeLeft { get; init; }

    /// <summary>Brings the feature up to date before its badge is counted, as by beginning a new day.</summary>
    public Action? Upkeep { get; init; }

    /// <summary>It goes by the calendar, so it neither opens nor calls until the server has told the time.</summary>
    public bool NeedsClock { get; init; }

    /// <summary>Runs at every press, also at one that the clock turns away.</summary>
    public Action? Pressed { get; init; }

    /// <summary>The event that its opening leaves in the log.</summary>
    public string? Logged { get; init; }

    /// <summary>It stands open without waiting for its feature to be unlocked.</summary>
    public bool Ungated { get; init; }

    /// <summary>Its cell of More, if it has one.</summary>
    public int? Cell { get; init; }

    public string Icon { get; init; } = GameFeaturesUtils.GetFeatureImagePath(Feature);

    /// <summary>The picture of what is behind it just now, in place of its icon.</summary>
    public Func<Picture?>? Face { get; init; }

    /// <summary>The template of its button in a column, where the usual one does not say enough.</summary>
    public string? Look { get; init; }

    public string Caption { get; init; } = "Home/door_" + $"{Feature}".ToLowerInvariant();

    public bool IsOpen => IsUnlocked && IsRunning && HasTimeLeft;

    /// <summary>Open, and in no need of the server.</summary>
    public bool IsReady => IsOpen && (!NeedsClock || MyTimeManager.getInstance().GetTimeNow().isServerTime);

    bool IsUnlocked => Ungated || GameFeaturesUtils.IsUnlockedFeature(Feature);

    bool IsRunning => Runs is null || Runs();

    bool HasTimeLeft => TimeLeft is null || TimeLeft() > 0;

    /// <summary>The badge of a door that either calls or does not.</summary>
    public static Func<int> When(Func<bool> calls) => () => calls() ? 1 : 0;

    /// <summary>Brings the feature up to date, which also counts the visit. False while it is not ready.</summary>
    public bool KeepUp()
    {
        if (!IsReady) return false;

        Upkeep?.Invoke();
        return true;
    }

    public int CountWaiting()
    {
        if (!KeepUp()) return 0;

        int waiting = Badge?.Invoke() ?? 0;
        return waiting == 0 && Tempts is not null && !SeenToday.Has(Name) && Tempts() ? 1 : waiting;
    }

    /// <summary>Opens it at once, and notes that the player has seen it today.</summary>
    public void OpenNow()
    {
        if (Tempts is not null) SeenToday.Note(Name);
        Open();
    }

    /// <summary>Goes in, or says why not.</summary>
    public void Enter()
    {
        if (!IsUnlocked)
        {
            GameFeaturesUtils.Knock(Feature);
            return;
        }
        if (!IsOpen)
        {
            string name = HomeDoors.Of(Feature) == this ? GameFeaturesUtils.GetFeatureName(Feature) : Texts.Of(Caption);
            Toast.Show(Texts.Of("Home/shut_for_now", name));
            return;
        }
        Pressed?.Invoke();
        if (IsReady) GoIn();
        else GoInOnTime().Forget("Asking the server's time at a door");
    }

    async Task GoInOnTime()
    {
        var scene = Scenes.Root;
        if (await ServerClock.IsKnown() && ReferenceEquals(scene, Scenes.Root)) GoIn();
    }

    void GoIn()
    {
        if (Logged is not null) QLGameLog.LogEvent(Logged);
        OpenNow();
    }
}
