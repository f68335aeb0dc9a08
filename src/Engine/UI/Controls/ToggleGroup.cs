namespace Gildrun.Engine;

/// <summary>Keeps one of the toggles below it on.</summary>
public sealed class ToggleGroup : Component
{
    public List<Toggle> Toggles => Object.GetAllInChildren<Toggle>(includeHidden: true);

    /// <summary>The number of the toggle that is on, in the order of the objects; -1 before any is.</summary>
    public int Chosen => Toggles.FindIndex(toggle => toggle.IsOn);

    internal bool NeedsOn(Toggle toggle) => !Toggles.Exists(other => other.IsOn && !ReferenceEquals(other, toggle));

    protected override void OnStart()
    {
        if (Chosen < 0 && Object.GetInChildren<Toggle>() is { } first) first.IsOn = true;
    }
}
