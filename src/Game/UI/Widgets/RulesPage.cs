namespace Gildrun.UI;

/// <summary>Turns the leaves of a window of rules; with one leaf it shows neither dots nor button.</summary>
public sealed class RulesPage : Component
{
    [Child] SceneObject m_Leaves = null!;
    [Child] SceneObject m_Turning = null!;
    [Child] Layout m_Dots = null!;
    [Child] Button m_BtnNext = null!;

    /// <summary>What an OK on the last leaf does; without it the first leaf follows the last.</summary>
    public event Action? Done;

    public int Page { get; private set; }

    bool IsDone => Done is not null && Page == m_Leaves.Children.Count - 1;

    /// <summary>A page that it does not have changes nothing.</summary>
    public void SetPage(int page)
    {
        var leaves = m_Leaves.Children;
        if (page < 0 || page >= leaves.Count) return;

        Page = page;
        foreach (var (index, leaf) in leaves.Index()) leaf.SetActive(index == page);
        m_Turning.SetActive(leaves.Count > 1);
        m_BtnNext.Caption?.Term = IsDone ? "Common/ok" : "Common/next";
        m_Dots.SetItems(leaves, (Image dot, SceneObject leaf) =>
            dot.Picture = Assets.Load<Picture>(leaf.ActiveSelf ? "Controls/dot/on" : "Controls/dot/off"));
    }

    public void NextPage()
    {
        if (IsDone) Done?.Invoke();
        else SetPage((Page + 1) % m_Leaves.Children.Count);
    }

    protected override void OnEnable() => SetPage(0);
}
