namespace Gildrun.Meta.MiniEvents;

/// <summary>Lets a play stand still while something lies over its field, and while the player is at another window.</summary>
[Requires(typeof(Rect))]
public sealed class PlayHold : Component
{
    bool m_IsHeld;

    Rect Field => field ??= Object.GetOrAdd<Rect>();

    /// <summary>Whether there is a play to be held.</summary>
    public Func<bool> IsPlaying { get; set; } = static () => false;

    protected override void OnFrame() =>
        Hold(IsPlaying() && (!Platform.HasFocus || Platform.InBackground || !Canvas.Reaches(Field)));

    protected override void OnDisable() => Hold(false);

    void Hold(bool isHeld)
    {
        if (m_IsHeld == isHeld) return;

        m_IsHeld = isHeld;
        Clock.Scale = isHeld ? 0 : 1;
    }
}
