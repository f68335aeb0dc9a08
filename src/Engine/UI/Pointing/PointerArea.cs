namespace Gildrun.Engine;

/// <summary>Tells of presses and drags on its rectangle, for what is no button.</summary>
public sealed class PointerArea : Control, IPressHandler, IDragHandler
{
    public event Action? Down;
    public event Action? Up;
    public event Action? Click;
    public event Action? DragStart;
    public event Action<Vector2>? Drag;
    public event Action? DragEnd;

    public bool TakesDrag(Vector2 way) => Drag is not null || DragStart is not null || DragEnd is not null;

    public void OnPointerDown() => Down?.Invoke();

    public void OnPointerUp() => Up?.Invoke();

    public void OnPointerClick() => Click?.Invoke();

    public void OnDragStart() => DragStart?.Invoke();

    public void OnDrag(Vector2 way) => Drag?.Invoke(way);

    public void OnDragEnd() => DragEnd?.Invoke();
}
