namespace Gildrun.UI.Widgets;

/// <summary>Gives a tab its number within a <see cref="ButtonTabHolder"/>; the toggle shows its two looks.</summary>
[Requires(typeof(Toggle))]
public sealed class ButtonTab : Component
{
    public int tabId;

    internal Toggle Toggle => Object.GetOrAdd<Toggle>();
}
