namespace Gildrun.UI;

/// <summary>Keeps one of the tabs below it chosen and shows its page: the tab's own, or a <see cref="TabView"/> of its number.</summary>
public sealed class ButtonTabHolder : Component
{
    public int selectedTab;

    /// <summary>Tells the screen of the first tab too, as if it had been clicked.</summary>
    public bool clickOnStart = true;

    /// <summary>Off, a click is only told, and the screen decides by <see cref="SetTab"/>.</summary>
    public bool changeTabOnClick = true;

    public Action<int>? OnTabSelected;

    int m_SteppedFrom;

    List<ButtonTab> Tabs => Own<ButtonTab>().FindAll(tab => !ReferenceEquals(tab.Object, Get<Layout>()?.Pattern));

    public ButtonTab this[int id] => Find(id) ?? throw new ArgumentOutOfRangeException(nameof(id), $"{Object} has no tab {id}");

    /// <summary>Chooses a tab as a click does, and tells the screen.</summary>
    public void OnClickTab(int id)
    {
        string? refusal = Find(id)?.LockReason;
        SetTab(changeTabOnClick && refusal is null ? id : selectedTab);
        if (refusal is null) OnTabSelected?.Invoke(id);
        else Toast.Show(refusal);
    }

    /// <summary>Chooses a tab without telling the screen.</summary>
    public void SetTab(int id)
    {
        selectedTab = id;
        var chosen = Find(id);
        chosen?.Toggle.SetSilently(true);
        foreach (var other in Tabs.Where(tab => tab != chosen))
        {
            other.Toggle.SetSilently(false);
            if (other.Page != chosen?.Page) other.Page?.Hide();
        }
        chosen?.Page?.Show();
        Own<TabView>().ForEach(page => page.SetActive(page.tabId == id));
        StepFrom(id);
    }

    /// <summary>Has the keys that step through tabs lead to the neighbours of this one; usually that is the chosen one.</summary>
    public void StepFrom(int id)
    {
        m_SteppedFrom = id;
        TabKeys.Give(Tabs, Tabs.FindIndex(tab => IdOf(tab) == id), tab => tab.Toggle, static tab => tab is { IsLive: true, LockReason: null });
    }

    internal void UpdateKeys() => StepFrom(m_SteppedFrom);

    public void HideOtherTab(int tabShow) => Tabs.FindAll(tab => IdOf(tab) != tabShow).ForEach(tab => tab.Hide());

    public void DisableTab(int id) => Find(id)?.Hide();

    public void EnableAllTab() => Tabs.ForEach(tab => tab.Show());

    internal void OnClickTab(ButtonTab tab) => OnClickTab(IdOf(tab));

    protected override void OnEnable() => ShowChosen();

    protected override void OnStart()
    {
        // Tabs that come from a list are there only now.
        ShowChosen();
        if (clickOnStart) OnTabSelected?.Invoke(selectedTab);
    }

    // A screen may show a page whose tab has no chosen look, and step on from there.
    void ShowChosen()
    {
        int steppedFrom = m_SteppedFrom;
        SetTab(selectedTab);
        if (Find(selectedTab) is null) StepFrom(steppedFrom);
    }

    int IdOf(ButtonTab tab) => tab.tabId == ButtonTab.ByPlace ? Tabs.IndexOf(tab) : tab.tabId;

    ButtonTab? Find(int id) => Tabs.Find(tab => IdOf(tab) == id);

    // A page may have tabs of its own.
    List<T> Own<T>() where T : Component =>
        Object.GetAllInChildren<T>(includeHidden: true).FindAll(part => part.Object.GetInParent<ButtonTabHolder>() == this);
}
