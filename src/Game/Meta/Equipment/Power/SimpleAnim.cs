namespace Gildrun.Meta.Equipment;

/// <summary>A figure that tells of one of its clips' events.</summary>
[Requires(typeof(Figure))]
public sealed class SimpleAnim : Component
{
    public string animName = "idle";
    public string eventName = "power";

    public Action? OnAnimEvent { get; set; }

    Figure Figure => Object.GetOrAdd<Figure>();

    /// <summary>Tells of the event at once, as if it had come.</summary>
    public void ShowAnim() => OnAnimEvent?.Invoke();

    public void SetRepeatAnim(string clip) => Figure.Play(clip, loop: true);

    protected override void OnCreate() => Figure.Happened += (_, name) =>
    {
        if (name == eventName) ShowAnim();
    };
}
