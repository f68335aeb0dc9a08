namespace Gildrun.UI;

/// <summary>
/// On the ground of a page with one way on: a press anywhere or the back key takes it, once the player has had a moment to see the page.
/// </summary>
public sealed class PressAnywhere : Component
{
    const float SecondsToSee = 0.4f;

    readonly List<Button> m_WaysOn = [];
    Button? m_WayOn;
    float m_SeenAt;

    public void GoOn()
    {
        if (Clock.RealTime >= m_SeenAt) m_WayOn?.Press();
    }

    protected override void OnCreate() => Object.GetOrAdd<PointerArea>().Click += GoOn;

    protected override void OnStart()
    {
        if (Object.GetInParent<Canvas>() is { } page)
            m_WaysOn.AddRange(page.Object.GetAllInChildren<Button>(includeHidden: true).Where(button => button.Main));
    }

    protected override void OnFrame()
    {
        var wayOn = m_WaysOn.Find(button => button.IsUsable);
        if (ReferenceEquals(wayOn, m_WayOn)) return;

        m_WayOn = wayOn;
        m_SeenAt = Clock.RealTime + SecondsToSee;
    }
}
