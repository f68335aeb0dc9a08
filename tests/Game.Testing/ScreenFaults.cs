using System.Numerics;
using System.Text.RegularExpressions;
using Gildrun.Core;

namespace Gildrun.Tests;

/// <summary>Looks over a screen as a careful player would: can all be read, and can all be reached without a pointer?</summary>
public static partial class ScreenFaults
{
    const float SmallestLetters = 13, Slack = 2, MarkWidth = 9;

    /// <summary>A badge is round, so its box may touch what it does not.</summary>
    const float BadgeCorner = 5;

    // A line is higher than its letters, by about this share of their size above and below.
    const float Leading = 0.22f;

    static readonly string[] s_Grounds = ["Controls/panel/", "Controls/row/", "Controls/sunk/", "Controls/tile/", "Controls/button/"];

    public static List<string> Of(SceneObject screen)
    {
        Layouts.Rebuild();
        screen = TopOf(screen);
        var labels = screen.GetAllInChildren<Label>().FindAll(IsSeen);
        var controls = screen.GetAllInChildren<Pressable>().FindAll(control => control.IsLive && !IsFaded(control.Object));
        return
        [
            .. from label in labels from fault in Unreadable(label) select $"{Name(label)} {fault}",
            .. from pair in labels.Index()
               from other in labels.Skip(pair.Index + 1)
               where Meet(SeenPart(pair.Item), SeenPart(other))
               select $"{Name(pair.Item)} lies over {Name(other)}",
            .. from label in labels
               from control in controls
               where RunsInto(label, control)
               select $"{Name(label)} runs into {control.Object.Path}",
            .. from label in labels
               from control in controls
               where IsMarkedOver(label, control)
               select $"The keys' mark of {control.Object.Path} covers {Name(label)}",
            .. from badge in screen.GetAllInChildren<Image>().FindAll(IsBadge)
               from label in labels
               where !label.Object.IsWithin(badge.Object) && Meet(SeenPart(label), badge.Rect.CanvasArea.Grown(-BadgeCorner))
               select $"The badge of {badge.Object.Parent?.Name} covers {Name(label)}",
            .. from control in controls.Where(NeedsArrows).Except(Focus.Reachable()) select $"No key reaches {control.Object.Path}",
            .. from control in controls
               where control is { IsUsable: true, Keys.Length: > 0 } && !Canvas.Reaches(control.Rect)
                   && control.Object.GetInParent<ScrollView>() is null && Canvas.TopDialog is { } top && control.Object.IsWithin(top.Object)
               select $"{control.Object.Path} lies covered, so its keys do nothing",
        ];
    }

    // A window that a page opens over itself is looked at alone, as any other is.
    static SceneObject TopOf(SceneObject screen) =>
        screen.Get<Canvas>() is not null && Canvas.TopDialog is { } top && top.Object.IsWithin(screen) ? top.Object : screen;

    static IEnumerable<string> Unreadable(Label label)
    {
        var ink = Ink(label);
        if (Gap().IsMatch(label.Text)) yield return "has a gap without a value";
        if (LanguageUtils.Numbers.NumberDecimalSeparator != "." && Decimal().IsMatch(label.Text)) yield return "has a foreign decimal point";
        if (label.LetterSize < SmallestLetters) yield return $"has shrunk to {label.LetterSize:0}";
        if (label.Fit == TextFit.Wrap && label.TextSize.Y > label.Rect.Height + label.LetterSize / 2) yield return "is higher than its box";
        if (IsCut(label, ink)) yield return "is cut off";
        if (Above(label.Object).Select(owner => owner.Get<Image>()).FirstOrDefault(IsGround) is { } ground
            && Holds(ground.Rect.CanvasArea, Area.Around(ink.Center, Vector2.Zero), Vector2.One)
            && !Holds(ground.Rect.CanvasArea, ink, Vector2.UnitX))
            yield return $"is wider than {ground.Object.Name}";
    }

    // Along a list's way, scrolling brings it into view.
    static bool IsCut(Label label, Area ink)
    {
        var ways = Vector2.One;
        foreach (var mask in Masks(label.Object))
        {
            if (mask is ScrollView list) ways *= list.Horizontal ? Vector2.UnitY : Vector2.UnitX;
            if (!Holds(mask.Rect.CanvasArea, ink, ways)) return true;
        }
        return !Holds(Area.Around(Vector2.Zero, Canvas.ViewSize), ink, ways);
    }

    // What lies wholly on a control, as on a backdrop, is meant to.
    static bool RunsInto(Label label, Pressable control) =>
        !label.Object.IsWithin(control.Object) && control.Get<Image>()?.Picture is not null
        && Meet(SeenPart(label), Clipped(control.Rect.CanvasArea, control.Object))
        && !Holds(control.Rect.CanvasArea, Ink(label), Vector2.One);

    // The frame lies around its control, over all that was drawn before.
    static bool IsMarkedOver(Label label, Pressable control) =>
        NeedsArrows(control) && !label.Object.IsWithin(control.Object) && IsDrawnBefore(label.Object, control.Object)
        && Meet(SeenPart(label), Clipped(control.Rect.CanvasArea.Grown(MarkWidth), control.Object))
        && !Meet(SeenPart(label), Clipped(control.Rect.CanvasArea, control.Object));

    // In a row or a list, the marked one is drawn last.
    static bool IsDrawnBefore(SceneObject part, SceneObject other)
    {
        var (one, two) = (Above(part).Reverse().ToList(), Above(other).Reverse().ToList());
        int fork = one.Zip(two).TakeWhile(static pair => pair.First == pair.Second).Count();
        if (fork == 0 || fork >= one.Count || fork >= two.Count) return false;

        bool isRaised = two[fork] == other && (other.Parent?.Get<Layout>() is not null || other.Parent?.Parent?.Get<RecyclingList>() is not null);
        return isRaised || one[fork].SiblingIndex < two[fork].SiblingIndex;
    }

    static bool NeedsArrows(Pressable control) =>
        control is { IsUsable: true, Focusable: true, Keys: [] } and not Button { Back: true } && control.Get<Rect>()?.Width > 0;

    static bool IsSeen(Label label) =>
        label.IsLive && !string.IsNullOrWhiteSpace(label.Text) && label.Color.A > 0 && !IsFaded(label.Object);

    static bool IsFaded(SceneObject part) => part.Scale.X == 0 || Above(part).Any(owner => owner.Get<Engine.Group>() is { Opacity: 0 });

    static bool IsBadge(Image image) => image is { IsLive: true, Picture.Name: "Controls/badge" } && !IsFaded(image.Object);

    static bool IsGround(Image? image) => image?.Picture is { } picture && s_Grounds.Any(picture.Name.StartsWith);

    static Area Ink(Label label)
    {
        var size = label.TextArea.Size - new Vector2(0, 2 * Leading * label.LetterSize);
        return Area.Around(label.Object.ToWorldPoint(label.TextArea.Center), size * Vector2.Abs(label.Object.Scale));
    }

    static Area SeenPart(Label label) => Clipped(Ink(label), label.Object);

    static Area Clipped(Area area, SceneObject part) => Masks(part).Aggregate(area, (seen, mask) => Shared(seen, mask.Rect.CanvasArea));

    static Area Shared(Area one, Area other) => new(Vector2.Max(one.Min, other.Min), Vector2.Min(one.Max, other.Max));

    static bool Meet(Area one, Area other) => Shared(one, other) is { Width: > Slack, Height: > Slack };

    static bool Holds(Area outer, Area inner, Vector2 ways) =>
        Vector2.Max(outer.Min - inner.Min, inner.Max - outer.Max) * ways is { X: <= Slack, Y: <= Slack };

    static IEnumerable<Mask> Masks(SceneObject part) => Above(part).Select(owner => owner.Get<Mask>()).OfType<Mask>();

    static IEnumerable<SceneObject> Above(SceneObject part) => part.Parent is { } parent ? Above(parent).Prepend(part) : [part];

    static string Name(Label label) => $"{label.Object.Name} \"{label.Text}\"";

    [GeneratedRegex(@"\{\w+\}|\[VALUE\]")]
    private static partial Regex Gap();

    // Three digits are thousands.
    [GeneratedRegex(@"(?<![\d.])\d+\.(?!\d{3}(?!\d))\d+(?![\d.])")]
    private static partial Regex Decimal();
}
