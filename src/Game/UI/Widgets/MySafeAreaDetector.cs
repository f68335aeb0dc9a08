namespace Gildrun.UI;

/// <summary>Keeps a panel to the part of the screen that nothing covers, which in a window is all of it.</summary>
[Requires(typeof(Rect))]
public sealed class MySafeAreaDetector : Component
{
    protected override void OnCreate() => Get<Rect>()?.Anchor = Anchor.Fill;
}
