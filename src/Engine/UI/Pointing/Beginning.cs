namespace Gildrun.Engine;

/// <summary>With which of its controls a page begins for whoever goes by keys, and which of them follows one that has gone.</summary>
static class Beginning
{
    // From the best to the worst. Only an arrow leads to what takes something, and to what stands aside: it explains, gives up or turns a page.
    enum Rank { WayOn, Waits, Free, Takes, Aside, WayOut }

    /// <summary>
    /// What is marked before an arrow has been pressed: the way out only where there is nothing else to be had. A list scrolls to what waits
    /// there, but no page moves for anything else.
    /// </summary>
    public static Pressable? Unasked()
    {
        if (WayOn() is { } wayOn) return wayOn;

        var choices = Arrows.FindChoices();
        return Best(choices.FindAll(static control => RankOf(control) == Rank.Waits))
            ?? Best(choices.FindAll(static control => RankOf(control) == Rank.Free && IsInSight(control)))
            ?? (choices.Exists(static control => RankOf(control) == Rank.Takes) ? null : choices.Find(static control => RankOf(control) == Rank.WayOut));
    }

    /// <summary>Where the first arrow leads, if nothing is marked.</summary>
    public static Pressable? ForArrow()
    {
        var choices = Arrows.FindChoices();
        return Best(choices.FindAll(IsInSight)) ?? Best(choices);
    }

    /// <summary>The main button, which answers also without a mark.</summary>
    public static Pressable? WayOn() => Canvas.FindUsable().FindLast(static control => RankOf(control) == Rank.WayOn && IsInSight(control));

    // The nearest to where the player stands, in his list if it has any, or else the first of the page, which begins with its list.
    static Pressable? Best(List<Pressable> choices)
    {
        var place = Place.Here.Last;
        var list = place?.Object.GetInParent<ScrollView>();
        return choices.MinBy(control => (
            RankOf(control),
            place is null ? control.List is null : control.List != list,
            control.List?.ShowsWhole(control.Rect) == false,
            place is null ? ReadingOrder(control) : (Vector2.Distance(control.Rect.CanvasCenter, place.CanvasCenter), 0)));
    }

    static bool IsInSight(Pressable control) => Canvas.Reaches(control.Rect);

    static Rank RankOf(Pressable control) => control switch
    {
        Button { Costs.IsAd: true, EndsSoon: false } => Rank.Takes,
        Button { LeadsOn: true } => Rank.WayOn,
        Button { ComesFirst: true } => Rank.Waits,
        Button { Tells: true } or Button { IsGrey: true } or Button { Loses: true, Back: false } or Toggle { IsTab: true } => Rank.Aside,
        Button { Takes: true } => Rank.Takes,
        Button { Back: true } => Rank.WayOut,
        _ => Rank.Free,
    };

    // Down and to the right. The cells of a list are used again, and lie in any order; all else is written in its own.
    static (float Down, float Right) ReadingOrder(Pressable control) =>
        control.List is null ? default : (-control.Rect.CanvasCenter.Y, control.Rect.CanvasCenter.X);
}
