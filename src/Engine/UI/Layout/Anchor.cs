namespace Gildrun.Engine;

/// <summary>The point or side of its parent that a control keeps to. Fill stretches it across or down.</summary>
public enum Anchor
{
    Center, Top, Bottom, Left, Right, TopLeft, TopRight, BottomLeft, BottomRight,
    Fill, FillAcross, FillDown, FillTop, FillBottom, FillLeft, FillRight,

    /// <summary>As large as the whole view, which can be wider or higher than the column.</summary>
    View,
}
