namespace Gildrun.Engine;

/// <summary>Where an arrow leads from one control to the next, by where they lie.</summary>
static class Arrows
{
    // A neighbour straight ahead wins over a nearer one off to the side.
    const float SidewaysCost = 2.5f, MostSlant = 20;

    // What stands beside the middle of a page is nearer than the header above it.
    const float OtherCanvasCost = 300;

    static readonly Vector2[] s_Ways = [Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];

    /// <summary>Every control at which an arrow may stop, as the screen is now.</summary>
    public static List<Pressable> FindChoices() => Canvas.FindUsable().FindAll(static control => control.Focusable && Reach(control));

    /// <summary>Whether they reach a control: what is scrolled out of sight, when they reach its list.</summary>
    public static bool Reach(Pressable control) => Canvas.Reaches(control.Rect)
        || (control.List is { } list && !list.Rect.Contains(control.Rect.CanvasCenter) && Canvas.Reaches(list.Rect));

    /// <summary>The choice to which an arrow leads, if any.</summary>
    public static Pressable? Next(List<Pressable> choices, Pressable from, Vector2 way)
    {
        var ahead = choices.FindAll(control => IsAhead(control, from, way) && !IsAcross(control, from, way));

        // Along a list its next line comes first: out of sight, that lies no nearer than the buttons at the list's edge. Nothing else comes
        // before the list has ended. While it still glides, its next line may have no cells yet.
        if (from.List is { } list && list.Horizontal == (way.X != 0))
        {
            var inList = ahead.FindAll(control => control.List == list);
            if (inList.Count > 0 || list.IsEasing || ListAhead(from, way) is not null) ahead = UpToNextLine(inList, from, way);
        }
        if (way.X != 0) ahead.RemoveAll(control => !IsBeside(control, from, way) && !IsPassedOver(choices, control, from));
        return ahead.MinBy(control => (HidingList(control, from) is not null, !IsBeside(control, from, way), Cost(from, control, way)));
    }

    /// <summary>Every control to which the arrows lead, with the one before it and the arrow between them.</summary>
    public static Dictionary<Pressable, (Pressable From, Vector2 Way)> StepsFrom(List<Pressable> choices, Pressable start)
    {
        var steps = new Dictionary<Pressable, (Pressable, Vector2)> { [start] = (start, Vector2.Zero) };
        var waiting = new Queue<Pressable>([start]);
        while (waiting.TryDequeue(out var from))
        {
            // A slider keeps left and right for itself.
            foreach (var way in s_Ways.Where(way => from is not Slider || way.X == 0))
            {
                var next = Next(choices, from, way);
                if (from != start || ListAhead(from, way) is not null) next ??= BehindList(choices, from, way);
                if (next is not null && steps.TryAdd(next, (from, way))) waiting.Enqueue(next);
            }
        }
        return steps;
    }

    /// <summary>
    /// Scrolls to what has no control that would bring it into view: the rest of a list, or a long text when the arrows lead nowhere else.
    /// </summary>
    public static void ScrollOn(Pressable? from, Vector2 way)
    {
        var view = from is null ? null : ListAhead(from, way);
        if (view is null && way.Y != 0) view = PageOfWords();
        view?.TurnWheel(way.Y - way.X);
    }

    // The last line of a list comes into view before the arrows lead on from it, unless they begin there.
    static Pressable? BehindList(List<Pressable> choices, Pressable from, Vector2 way)
    {
        if (from.List is not { } list || list.Horizontal != (way.X != 0)) return null;

        var place = list.Rect.CanvasArea.Clamp(from.Rect.CanvasCenter);
        return choices.FindAll(control => !control.Object.IsWithin(list.Object) && LiesAhead(place, control.Rect.CanvasCenter, way))
            .MinBy(control => Vector2.Distance(control.Rect.CanvasCenter, place));
    }

    // The list around a control, while it hides more in that direction and can show it beside that control.
    static ScrollView? ListAhead(Pressable from, Vector2 way)
    {
        if (from.List is not { Interactable: true } list) return null;

        var (before, behind) = (list.Scrolled, list.Range - list.Scrolled);
        float hidden = way.Y > 0 ? before.Y : way.Y < 0 ? behind.Y : way.X < 0 ? before.X : behind.X;
        bool staysInView = list.Rect.Contains(from.Rect.CanvasCenter - way * ScrollView.WheelStep);
        return hidden > ScrollView.Sliver && staysInView ? list : null;
    }

    static ScrollView? PageOfWords() => Canvas.TopDialog?.Object.GetAllInChildren<ScrollView>()
        .Find(static view => view is { IsLive: true, Range.Y: > 0 } && view.Object.GetInChildren<Pressable>() is null);

    // A line whose buttons stand aside is not passed over for what lies straight behind it, unless it only tells something.
    static List<Pressable> UpToNextLine(List<Pressable> inList, Pressable from, Vector2 way)
    {
        var next = inList.FindAll(static control => control is not Button { Tells: true }).MinBy(control => Ahead(from, control, way));
        if (next is null) return inList;

        float reach = Ahead(from, next, way);
        return inList.FindAll(control =>
            Ahead(from, control, way) <= reach || Share(control.Rect.CanvasArea, next.Rect.CanvasArea, Vector2.Abs(way)));
    }

    // Of another row, an arrow to the side means only what lies more to the side than above or below. What stands on a large picture lies in
    // one direction only, too, or it would keep the arrows from what is behind the picture.
    static bool IsAhead(Pressable control, Pressable from, Vector2 way)
    {
        var center = control.Rect.CanvasCenter;
        var place = HidingList(control, from)?.Rect.CanvasArea.Clamp(center) ?? center;
        bool maySlant = (way.X == 0 || IsBeside(control, from, way)) && !from.Rect.CanvasArea.Contains(place);
        return LiesAhead(from.Rect.CanvasCenter, place, way, maySlant ? MostSlant : 1);
    }

    // An arrow to the side leads into another row only where none up or down leads there.
    static bool IsPassedOver(List<Pressable> choices, Pressable control, Pressable from)
    {
        var way = new Vector2(0, MathF.Sign(control.Rect.CanvasCenter.Y - from.Rect.CanvasCenter.Y));
        if (Next(choices, from, way) is not { } next) return true;
        return IsBeside(control, next, Vector2.UnitX) ? next is Slider : Ahead(from, next, way) > Ahead(from, control, way);
    }

    // To the left and right, the same row comes before all that lies above or below it.
    static bool IsBeside(Pressable control, Pressable from, Vector2 way) =>
        way.X != 0 && Share(control.Rect.CanvasArea, from.Rect.CanvasArea, Vector2.UnitY);

    // What stands in the same row is not above or below, though its middle is. Nor is a list that stands above or below to the side.
    static bool IsAcross(Pressable control, Pressable from, Vector2 way)
    {
        var along = Vector2.Abs(way);
        var (area, place) = ((HidingList(control, from)?.Rect ?? control.Rect).CanvasArea, from.Rect.CanvasArea);
        return Share(area, place, along) && !Share(area, place, Vector2.One - along)
            && (way.X == 0 || (control.List is { } list && list != from.List));
    }

    // Whether they are in the same row (by Y) or column (by X).
    static bool Share(Area one, Area other, Vector2 side)
    {
        float shared = Vector2.Dot(Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min), side);
        return shared > MathF.Min(Vector2.Dot(one.Size, side), Vector2.Dot(other.Size, side)) / 4;
    }

    // From outside, a list is entered by what shows of it, and what it has scrolled away stands at its edge: that can lie right behind a
    // button.
    static ScrollView? HidingList(Pressable control, Pressable from) =>
        control.List != from.List && !Canvas.Reaches(control.Rect) ? control.List : null;

    // What lies a hair to the right, but at the other end of the screen, is not what an arrow to the right means.
    static bool LiesAhead(Vector2 from, Vector2 to, Vector2 way, float mostSlant = MostSlant)
    {
        var distance = to - from;
        float ahead = Vector2.Dot(distance, way);
        return ahead > 1 && MathF.Abs(Vector2.Dot(distance, new Vector2(way.Y, way.X))) < ahead * mostSlant;
    }

    // In a row, a control also stands for its words, and for the free place up to its neighbours and to the row's ends.
    static bool Spans(Pressable control, float x)
    {
        var area = control.Rect.CanvasArea;
        if (control.Object.Parent is not { } holder || holder.Get<Row>()?.Rect.CanvasArea is not { } row)
            return x >= area.Min.X && x <= area.Max.X;

        // What only explains the words is not on the way down the page.
        bool isTip = control is Button { Tells: true };
        var (left, right) = (row.Min.X, row.Max.X);
        foreach (var part in holder.Children)
        {
            if (!part.ActiveSelf || (!isTip && part.GetInChildren<Pressable>() is null) || part.Get<Rect>()?.CanvasArea is not { } other) continue;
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
