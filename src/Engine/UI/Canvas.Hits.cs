namespace Gildrun.Engine;

public sealed partial class Canvas
{
    static bool s_LooksPastWaits;

    /// <summary>The topmost object under a point that takes or blocks the pointer.</summary>
    public static SceneObject? TopAt(Vector2 point)
    {
        for (int i = s_Open.Count - 1; i >= 0; i--)
        {
            if (s_LooksPastWaits && s_Open[i].Role == CanvasRole.Wait) continue;
            if (s_Open[i].IsLive && TopAt(s_Open[i].Object, point) is { } hit) return hit;
        }
        return null;
    }

    /// <summary>Whether a click in the middle of a control would come to it.</summary>
    public static bool Reaches(Rect control)
    {
        var hit = Area.Around(Vector2.Zero, ViewSize).Contains(control.CanvasCenter) ? TopAt(control.CanvasCenter) : null;
        if (control.Get<IPressHandler>() is null) return hit?.IsWithin(control.Object) == true;
        return ReferenceEquals(Pointing.PressTarget(hit), control.Object);
    }

    /// <summary>Every control that can be used, from the lowest canvas to the topmost.</summary>
    internal static List<Pressable> FindUsable()
    {
        List<Pressable> found = [];
        foreach (var canvas in s_Open) canvas.Object.GetAllInChildren(found);
        found.RemoveAll(static control => !control.IsUsable);
        return found;
    }

    /// <summary>Does something as if every wait were over.</summary>
    internal static void LookPastWaits(Action act)
    {
        s_LooksPastWaits = true;
        try
        {
            act();
        }
        finally
        {
            s_LooksPastWaits = false;
        }
    }

    static SceneObject? TopAt(SceneObject target, Vector2 point)
    {
        var components = target.Components;
        bool takes = false, blocks = false;
        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].IsLive) continue;
            if (components[i] is IPointerFilter filter && !filter.LetsIn(point)) return null;
            takes |= components[i] is IPressHandler;
            blocks |= components[i] is IDragHandler or Graphic { Blocks: true };
        }
        for (int i = target.Children.Count - 1; i >= 0; i--)
        {
            if (IsOnSameLayer(target.Children[i]) && TopAt(target.Children[i], point) is { } hit) return hit;
        }
        return (takes || blocks) && target.Get<Rect>()?.Contains(point, takes ? Pressable.LeastSize : 0) == true ? target : null;
    }
}
