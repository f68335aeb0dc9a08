namespace Gildrun.Engine;

/// <summary>Tells of presses on its rectangle, for what is no button.</summary>
public sealed class PointerArea : Control, IPressHandler
{
    public event Action? Down;
    public event Action? Up;
    public event Action? Click;

    public void OnPointerDown() => Down?.Invoke();

    public void OnPointerUp() => Up?.Invoke();

    public void OnPointerClick() => Click?.Invoke();
}
