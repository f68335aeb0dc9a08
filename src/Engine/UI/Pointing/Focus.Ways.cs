namespace Gildrun.Engine;

// Where the arrows lead.
public static partial class Focus
{
    // A neighbour straight ahead wins over a nearer one off to the side.
    const float SidewaysCost = 2.5f, MostSlant = 20;

    // Of another row, an arrow to the side means only what lies more to the side than above or below.
    const float MostSlantToSide = 1;

    // What stands beside the middle of a page is nearer than the header above it.
    const float OtherCanvasCost = 300;

    static readonly Vector2[] s_Ways = [Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];
    static readonly List<Pressable> s_Found = [];

    /// <summary>Every control to which the arrows lead, as the screen is now.</summary>
    public static List<Pressable> Reachable()
    {
        FindUsable();
        return First() is { } first ? [.. StepsFrom(first).Keys] : [];
    }

    /// <summary>The next arrow on the way to a control. Zero when it is marked already, null when no arrows lead there.</summary>
    public static Vector2? WayTo(Pressable control)
    {
        FindUsable();
        if (Marked() is not { } here) return First() is null ? null : -Vector2.UnitY;
        if (here == control) return Vector2.Zero;

        var steps = StepsFrom(here);
        if (!steps.TryGetValue(control, out var step)) return null;
        while (step.From != here) step = steps[step.From];

        // Left and right move the caret until the writing has ended.
        return here == TextField.Editing && step.Way.X != 0 ? -Vector2.UnitY : step.Way;
    }

    // Every control that the arrows reach, with the one before it and the arrow between them.
    static Dictionary<Pressable, (Pressable From, Vector2 Way)> StepsFrom(Pressable start)
    {
        List<Pressable> choices = [.. Choices()];
        var steps = new Dictionary<Pressable, (Pressable, Vector2)> { [start] = (start, Vector2.Zero) };
        var waiting = new Queue<Pressable>([start]);
        while (waiting.TryDequeue(out var from))
        {
            // A slider keeps left and right for itself.
            foreach (var way in s_Ways.Where(way => from is not Slider || way.X == 0))
            {
                var next = Neighbour(choices, from, way);
                if (from != start || ListAhead(from, way) is not null) next ??= BehindList(choices, from, way);
                if (next is not null && steps.TryAdd(next, (from, way))) waiting.Enqueue(next);
            }
        }
        return steps;
    }

    // The last line of a list comes into view before the arrows lead on from it, unless they begin there.
    static Pressable? BehindList(List<Pressable> choices, Pressable from, Vector2 way)
    {
        if (from.Object.GetInParent<ScrollView>() is not { } list || list.Horizontal != (way.X != 0)) return null;

        var place = list.Rect.CanvasArea.Clamp(from.Rect.CanvasCenter);
        return choices.FindAll(control => !control.Object.IsWithin(list.Object) && LiesAhead(place, control.Rect.CanvasCenter, way))
            .MinBy(control => Vector2.Distance(control.Rect.CanvasCenter, place));
    }

    static void FindUsable()
    {
        s_Found.Clear();
        for (int i = 0; i < Canvas.Open.Count; i++) Canvas.Open[i].Object.GetAllInChildren(s_Found);
        s_Found.RemoveAll(static control => !control.IsUsable);
    }

    // What is scrolled out of sight counts as reached when its list is.
    static bool CanBeReached(Pressable control) =>
        Canvas.Reaches(control.Rect)
        || (control.Object.GetInParent<ScrollView>() is { } list
            && !list.Rect.Contains(control.Rect.CanvasCenter) && Canvas.Reaches(list.Rect));

    // What has no control that would bring it into view is scrolled to: the rest of a list, or a long text when the arrows lead nowhere else.
    static void ScrollOn(Pressable? from, Vector2 way)
    {
        var view = from is null ? null : ListAhead(from, way);
        if (view is null && way.Y != 0) view = PageOfWords();
        view?.TurnWheel(way.Y - way.X);
    }

    // The list around a control, while it hides more in that direction and can show it beside that control.
    static ScrollView? ListAhead(Pressable from, Vector2 way)
    {
        if (from.Object.GetInParent<ScrollView>() is not { Interactable: true } list) return null;

        var (before, behind) = (list.Scrolled, list.Range - list.Scrolled);
        float hidden = way.Y > 0 ? before.Y : way.Y < 0 ? behind.Y : way.X < 0 ? before.X : behind.X;
        bool staysInView = list.Rect.Contains(from.Rect.CanvasCenter - way * ScrollView.WheelStep);
        return hidden > ScrollView.Sliver && staysInView ? list : null;
    }

    static ScrollView? PageOfWords() => Canvas.TopDialog?.Object.GetAllInChildren<ScrollView>()
        .Find(static view => view is { IsLive: true, Range.Y: > 0 } && view.Object.GetInChildren<Pressable>() is null);

    static IEnumerable<Pressable> Choices() => s_Found.Where(control => control.Focusable && CanBeReached(control));

    // Along a list its next line comes first: out of sight, that lies no nearer than the buttons at the list's edge. Nothing else comes
    // before the list has ended.
    static Pressable? Neighbour(List<Pressable> choices, Pressable from, Vector2 way)
    {
        var ahead = choices.FindAll(control => IsAhead(control, from, way) && !IsAcross(control, from, way));
        if (from.Object.GetInParent<ScrollView>() is { } list && list.Horizontal == (way.X != 0))
        {
            // While the list still glides, its next line may have no cells yet.
            var inList = ahead.FindAll(control => control.Object.GetInParent<ScrollView>() == list);
            if (inList.Count > 0 || list.IsEasing || ListAhead(from, way) is not null) ahead = UpToNextLine(inList, from, way);
        }
        if (way.X != 0) ahead.RemoveAll(control => !IsBeside(control, from, way) && !IsPassedOver(choices, control, from));
        return ahead.MinBy(control => (IsOutOfSight(control, from), !IsBeside(control, from, way), Cost(from, control, way)));
    }

    // A line whose buttons stand aside is not passed over for what lies straight behind it, unless it only tells something.
    static List<Pressable> UpToNextLine(List<Pressable> inList, Pressable from, Vector2 way)
    {
        if (inList.FindAll(static control => control is not Button { Tells: true }).MinBy(control => Ahead(from, control, way)) is not { } next)
            return inList;

        float reach = Ahead(from, next, way);
        return inList.FindAll(control =>
            Ahead(from, control, way) <= reach || Share(control.Rect.CanvasArea, next.Rect.CanvasArea, Vector2.Abs(way)));
    }

    static bool IsAhead(Pressable control, Pressable from, Vector2 way)
    {
        // What stands on a large picture lies in one direction only, or it would keep the arrows from what is behind the picture.
        var place = PlaceOf(control, from);
        bool isOnIt = from.Rect.CanvasArea.Contains(place);
        float mostSlant = isOnIt ? 1 : way.X == 0 || IsBeside(control, from, way) ? MostSlant : MostSlantToSide;
        return LiesAhead(from.Rect.CanvasCenter, place, way, mostSlant);
    }

    // An arrow to the side leads into another row only where none up or down leads there.
    static bool IsPassedOver(List<Pressable> choices, Pressable control, Pressable from)
    {
        var way = new Vector2(0, MathF.Sign(control.Rect.CanvasCenter.Y - from.Rect.CanvasCenter.Y));
        if (Neighbour(choices, from, way) is not { } next) return true;
        return IsBeside(control, next, Vector2.UnitX) ? next is Slider : Ahead(from, next, way) > Ahead(from, control, way);
    }

    // To the left and right, the same row comes before all that lies above or below it.
    static bool IsBeside(Pressable control, Pressable from, Vector2 way) => way.X != 0 && Share(control.Rect.CanvasArea, from.Rect.CanvasArea, Vector2.UnitY);

    // What stands in the same row is not above or below, though its middle is. Nor is a list that stands above or below to the side.
    static bool IsAcross(Pressable control, Pressable from, Vector2 way)
    {
        var along = Vector2.Abs(way);
        var list = control.Object.GetInParent<ScrollView>();
        var (area, place) = ((list is not null && IsOutOfSight(control, from) ? list.Rect : control.Rect).CanvasArea, from.Rect.CanvasArea);
        return Share(area, place, along) && !Share(area, place, Vector2.One - along)
            && (way.X == 0 || (list is not null && !from.Object.IsWithin(list.Object)));
    }

    // Whether they are in the same row (by Y) or column (by X).
    static bool Share(Area one, Area other, Vector2 side)
    {
        float shared = Vector2.Dot(Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min), side);
        return shared > MathF.Min(Vector2.Dot(one.Size, side), Vector2.Dot(other.Size, side)) / 4;
    }

    // From outside, a list is entered by what shows of it: a cell that is scrolled away can lie right behind a button.
    static bool IsOutOfSight(Pressable control, Pressable from) =>
        control.Object.GetInParent<ScrollView>() != from.Object.GetInParent<ScrollView>() && !Canvas.Reaches(control.Rect);

    // Seen from outside, what a list has scrolled away stands at its edge.
    static Vector2 PlaceOf(Pressable control, Pressable from) =>
        IsOutOfSight(control, from) && control.Object.GetInParent<ScrollView>() is { } list
            ? list.Rect.CanvasArea.Clamp(control.Rect.CanvasCenter)
            : control.Rect.CanvasCenter;

    // What lies a hair to the right, but at the other end of the screen, is not what an arrow to the right means.
    static bool LiesAhead(Vector2 from, Vector2 to, Vector2 way, float mostSlant = MostSlant)
    {
        var distance = to - from;
        float ahead = Vector2.Dot(distance, way);
        return ahead > 1 && MathF.Abs(Vector2.Dot(distance, new Vector2(way.Y, way.X))) < ahead * mostSlant;
    }

    // In a row, a control also stands for the free place up to its neighbours and to the row's ends.
    static bool Spans(Pressable control, float x)
    {
        var area = control.Rect.CanvasArea;
        if (control.Object.Parent is not { } holder || holder.Get<Row>()?.Rect.CanvasArea is not { } row)
            return x >= area.Min.X && x <= area.Max.X;

        var (left, right) = (row.Min.X, row.Max.X);
        foreach (var part in holder.Children)
        {
            if (!part.ActiveSelf || part.Get<Rect>()?.CanvasArea is not { } other) continue;
            if (other.Max.X <= area.Min.X) left = MathF.Max(left, other.Max.X);
            else if (other.Min.X >= area.Max.X) right = MathF.Min(right, other.Min.X);
        }
        return x > left && x < right;
    }

    static float Ahead(Pressable from, Pressable to, Vector2 way) => Vector2.Dot(to.Rect.CanvasCenter - from.Rect.CanvasCenter, way);

    // A wide control lies straight above or below all that it spans, or it would be passed over for a narrow one behind it.
    static float Cost(Pressable from, Pressable to, Vector2 way)
    {
        float aside = MathF.Abs(Ahead(from, to, new Vector2(way.Y, way.X)));
        bool spans = way.X == 0 && Spans(to, from.Rect.CanvasCenter.X);
        float between = from.Object.GetInParent<Canvas>() == to.Object.GetInParent<Canvas>() ? 0 : OtherCanvasCost;
        return between + Ahead(from, to, way) + (spans ? 0 : IsBeside(to, from, way) ? aside : SidewaysCost * aside);
    }
}
