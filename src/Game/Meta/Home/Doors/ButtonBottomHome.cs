using System.Numerics;

namespace Gildrun.Meta.Home;

/// <summary>A tab of a bottom bar, which widens, rises and shows its name while it is chosen.</summary>
[Requires(typeof(DoorButton))]
public sealed class ButtonBottomHome : Component
{
    const float Seconds = 0.25f;
    const float ChosenWidth = 1.8f, ChosenIconScale = 1.28f;
    const float IconY = -2, ChosenIconY = 30;

    [Child] Group m_Chosen = null!;
    [Child("Icon")] Rect m_Icon = null!;
    [Child] SceneObject m_Key = null!;

    float? m_Share;

    public Rect Icon => m_Icon;

    public DoorButton Door => Object.GetOrAdd<DoorButton>();

    /// <summary>The first choice shows at once.</summary>
    public void OnSelected(bool is_selected)
    {
        float goal = is_selected ? 1 : 0;
        Tween.KillAll(Object);
        if (m_Share is { } share) Tween.Value(share, goal, Seconds, Shape, Object).Eased(Ease.Linear).InRealTime();
        else Shape(goal);
    }

    // Only who goes by keys or pad is told which one leads to the next tab.
    protected override void OnFrame() => m_Key.SetActive(Focus.IsShown && Get<Button>() is { Keys.Length: > 0 });

    void Shape(float share)
    {
        m_Share = m_Chosen.Opacity = share;
        Get<Button>()?.Ground = share > 0 ? m_Chosen.Get<Rect>() : null;
        Get<Rect>()?.Grow = float.Lerp(1, ChosenWidth, share);
        m_Icon.Y = float.Lerp(IconY, ChosenIconY, share);
        m_Icon.Object.LocalScale = new Vector2(float.Lerp(1, ChosenIconScale, share));
    }
}
