using System.Numerics;

namespace Gildrun.Core;

public static partial class MyUtils
{
    static readonly Vector2 s_Center = new(0.5f);

    /// <summary>Gives a control the anchors, place, size and scale of another.</summary>
    public static void CloneRectTransform(Rect copy, Rect source)
    {
        copy.AnchorMin = source.AnchorMin;
        copy.AnchorMax = source.AnchorMax;
        copy.Margin = source.Margin;
        copy.GivenSize = source.GivenSize;
        copy.HangsByCorner = source.HangsByCorner;
        copy.Offset = source.Offset;
        copy.Object.LocalScale = source.Object.LocalScale;
    }

    /// <summary>Lays a control exactly over another, whatever their parents are.</summary>
    public static void FitTo(Rect origin, Rect target)
    {
        origin.AnchorMin = s_Center;
        origin.AnchorMax = s_Center;
        origin.HangsByCorner = false;
        origin.Pivot = target.Pivot;
        origin.Size = target.Size;
        origin.Position = target.Position;
        origin.Object.Rotation = target.Object.Rotation;
        origin.Object.Scale = target.Object.Scale;
    }

    /// <summary>Has a control cover its parent.</summary>
    public static void Stretch(Rect child)
    {
        child.Pivot = s_Center;
        child.Object.LocalScale = Vector2.One;
        child.Stretch();
    }

    /// <summary>Takes a control's margins and offset away.</summary>
    public static void AutoPositionRectTransform(SceneObject control)
    {
        if (control.Get<Rect>() is { } rect)
        {
            rect.Margin = default;
            rect.Offset = Vector2.Zero;
        }
    }

    public static void SetLeft(this Rect rect, float margin) => rect.Margin = rect.Margin with { Left = margin };

    public static void SetTop(this Rect rect, float margin) => rect.Margin = rect.Margin with { Top = margin };

    public static void SetRight(this Rect rect, float margin) => rect.Margin = rect.Margin with { Right = margin };

    public static void SetBottom(this Rect rect, float margin) => rect.Margin = rect.Margin with { Bottom = margin };

    public static void ScrollToTop(this ScrollView scroll) => scroll.Normalized = Vector2.UnitY;

    /// <summary>Lays out now all that is waiting for the end of the frame.</summary>
    public static void ForceRebuildLayoutImmediate() => Layouts.Rebuild();

    /// <summary>The middle of a control, in canvas units.</summary>
    public static Vector2 GetLocalPosFromRectTransform(Rect rect) => rect.CanvasCenter;

    /// <summary>What a control covers in pixels, counted from the view's upper left corner.</summary>
    public static Area RectTransformToScreenSpace(Rect rect)
    {
        var (low, high) = (Canvas.ToPixels(rect.CanvasArea.Min), Canvas.ToPixels(rect.CanvasArea.Max));
        return new Area(new Vector2(low.X, Screen.Height - high.Y), new Vector2(high.X, Screen.Height - low.Y));
    }

    /// <summary>Whether a point, counted from the anchor of a control, lies within the control's size beyond its offset.</summary>
    public static bool CheckPoinInsideRectTransform(Vector2 point, Rect rect) => new Area(rect.Offset, rect.Offset + rect.Size).Contains(point);

    /// <summary>The offset that brings a child's anchor to a point of the screen.</summary>
    public static Vector2 ScreenPointToAnchoredPosition(Vector2 screenPosition, Rect parent, Rect child) =>
        Canvas.FromPixels(screenPosition) - parent.CanvasArea.Min - child.AnchorMax * parent.Size;
}
