namespace Gildrun.Engine;

/// <summary>Shows what lies below it only inside its rectangle.</summary>
public class Mask : Control, IPaintEffect, IPointerFilter
{
    private protected virtual Area Shown => Rect.Area;

    public void BeforePaint(Painter painter) => painter.PushClip(Shown, Object.ToWorld);

    public virtual void AfterPaint(Painter painter) => painter.PopClip();

    bool IPointerFilter.LetsIn(Vector2 point) => Rect.Contains(point);
}
