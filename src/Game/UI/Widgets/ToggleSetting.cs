using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Ties its switch to a stored preference.</summary>
[Requires(typeof(Toggle))]
public sealed class ToggleSetting : Component
{
    public string prefKey = "";
    public int defaultValue;

    /// <summary>The switch is on when the preference is off.</summary>
    public bool isReverse;

    protected override void OnCreate()
    {
        var toggle = Object.GetOrAdd<Toggle>();
        toggle.SetSilently(GamePlayerPrefs.GetInt(prefKey, defaultValue) >= 1 != isReverse);
        toggle.Changed += OnValueChange;
    }

    protected override IEnumerable<string> Check() => prefKey == "" ? ["prefKey is missing"] : [];

    void OnValueChange(bool isOn) => GamePlayerPrefs.SetFlag(prefKey, isOn != isReverse);
}
