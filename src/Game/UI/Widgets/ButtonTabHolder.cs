namespace Gildrun.UI;

/// <summary>Keeps one of the numbered tabs below it chosen, and shows the pages below it that have the same number.</summary>
public sealed class ButtonTabHolder : Component
{
    public int selectedTab;

    /// <summary>Tells the screen of the first tab too, as if it had been clicked.</summary>
    public bool clickOnStart = true;

    /// <summary>Off, a click is only told, and the screen decides by <see cref="SetTab"/>.</summary>
    public bool changeTabOnClick = true;

    public Action<int>? OnTabSelected;

    List<ButtonTab> Tabs => Object.GetAllInChildren<ButtonTab>(includeHidden: true);

    public void OnClickTab(int id)
    {
        SetTab(changeTabOnClick ? id : selectedTab);
        OnTabSelected?.Invoke(id);
    }

    public void SetTab(int id)
    {
        selectedTab = id;
        Tabs.ForEach(tab => tab.Toggle.SetSilently(tab.tabId == id));
        Object.GetAllInChildren<TabView>(includeHidden: true).ForEach(page => page.SetActive(page.tabId == id));
    }

    public void HideOtherTab(int tabShow) => Tabs.FindAll(tab => tab.tabId != tabShow).ForEach(tab => tab.Hide());

    public void DisableTab(int id) => Tabs.FindAll(tab => tab.tabId == id).ForEach(tab => tab.Hide());

    public void EnableAllTab() => Tabs.ForEach(tab => tab.Show());

    protected override void OnStart()
    {
        SetTab(selectedTab);
        foreach (var tab in Tabs) tab.Toggle.Chosen += () => OnClickTab(tab.tabId);
        if (clickOnStart) OnTabSelected?.Invoke(selectedTab);
    }
}
