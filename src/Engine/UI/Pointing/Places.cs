namespace Gildrun.Engine;

/// <summary>Where the player stood, so that his keys go on from there after a popup, and where the marked control has gone.</summary>
static class Places
{
    // On the pages below, so that he does not begin a long list anew.
    static readonly Stack<Pressable> s_Below = [];

    /// <summary>The last control that had the mark on this page, though it may have gone.</summary>
    public static Pressable? Last { get => field is { IsDestroyed: false, Object.Parent.Active: true } ? field : null; set; }

    /// <summary>Whether he has left the last page by what led on, and not by the back key or an arrow.</summary>
    public static bool WentOn { get; set; }

    public static Pressable? BelowDialogs =>
        s_Below.FirstOrDefault(static place => place.IsLive && place.Object.GetInParent<Canvas>() is { IsDialog: false });

    public static void Keep(Pressable left) => s_Below.Push(left);

    /// <summary>Where nothing is chosen any more, he goes on from where he stood on the page that is open again.</summary>
    public static void Return()
    {
        for (bool isFirst = true; Focus.Selected is null && s_Below.TryPeek(out var place) && !IsCovered(place); isFirst = false)
        {
            s_Below.Pop();

            // What led to a page below does not say where in this one he was.
            if (isFirst || Last is null) Last = place;
            Focus.Selected = IsDone(place) ? null : place;
        }
    }

    /// <summary>Whether it lies on a page below the topmost dialog. What was marked there may go while that is still open.</summary>
    public static bool IsCovered(Pressable place) =>
        Canvas.TopDialog is { } top && !place.Object.IsWithin(top.Object)
        && place.Object.GetInParent<Canvas>() is { IsLive: true } page
        && (page.Order, page.OpenedAt).CompareTo((top.Order, top.OpenedAt)) < 0;

    // Whoever has pressed his way out of what it told goes on, and does not open it again for ever.
    static bool IsDone(Pressable place) => place is Button { Main: true, IsGrey: true } || (WentOn && place is Button { Tells: true });

    [OnReset]
    static void Reset()
    {
        s_Below.Clear();
        Last = null;
        WentOn = false;
    }
}
