namespace Gildrun.Battle.Characters;

/// <summary>Tells of one event in the clips of the figure on its object, for an owner that sits elsewhere.</summary>
[Requires(typeof(Figure))]
public sealed class AnimationEventController : Component
{
    public string eventName = "end";

    public event Action? EndEvent;

    public void OnEndEvent() => EndEvent?.Invoke();

    protected override void OnCreate() => Object.GetOrAdd<Figure>().Happened += (_, name) =>
    {
        if (name == eventName) OnEndEvent();
    };
}
