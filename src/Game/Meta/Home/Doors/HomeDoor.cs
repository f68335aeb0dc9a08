using Gildrun.Core.Texts;
using Gildrun.UI.Popups;

namespace Gildrun.Meta.Home.Doors;

/// <summary>The way into one feature. Its name is that of its button, which tutorials point at.</summary>
public sealed record HomeDoor(GameFeature Feature, DoorPlace Place, string Name)
{
    /// <summary>What a press does. A feature without it is not built.</summary>
    public Action? Open { get; init; }

    /// <summary>How many things wait behind it.</summary>
    public Func<int>? Badge { get; init; }

    /// <summary>For what comes and goes, as an offer does.</summary>
    public Func<bool>? Runs { get; init; }

    /// <summary>It stands open without waiting for its feature to be unlocked.</summary>
    public bool Ungated { get; init; }

    /// <summary>Its cell of More, if it has one.</summary>
    public int? Cell { get; init; }

    public string Icon { get; init; } = GameFeaturesUtils.GetFeatureImagePath(Feature);

    public string Caption { get; init; } = "Home/door_" + $"{Feature}".ToLowerInvariant();

    public bool IsOpen => Open is not null && (Ungated || GameFeaturesUtils.IsUnlockedFeature(Feature)) && Runs?.Invoke() != false;

    public int CountWaiting() => IsOpen ? Badge?.Invoke() ?? 0 : 0;

    /// <summary>Goes in, or says why not.</summary>
    public void Enter()
    {
        if (IsOpen) Open?.Invoke();
        else Toast.Show(LockText());
    }

    string LockText()
    {
        if (Open is not null) return GameFeaturesUtils.GetLockText(Feature);

        return GameFeaturesUtils.GetNotBuiltText(
            HomeDoors.Of(Feature) == this ? GameFeaturesUtils.GetFeatureName(Feature) : LanguageUtils.GetLocalizeShort(Caption));
    }
}
