namespace Gildrun.UI;

/// <summary>Marks the page that belongs to a tab.</summary>
public sealed class TabView : Component
{
    public int tabId;
}
