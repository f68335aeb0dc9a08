namespace Gildrun.Engine;

/// <summary>With which of its controls a page begins for whoever goes by keys.</summary>
static class Beginning
{
    // From the best to the worst: a page begins with its list, and a row of tabs with the open one.
    enum Rank { Waits, InList, PaysInList, LastInList, TellsInList, Plain, Last, Tells, Back, Loses, OutOfSight }

    /// <summary>Where the first arrow leads: to the way on, or else to the best control near the marked one that has gone.</summary>
    public static Pressable? ForArrow() => Canvas.FindUsable().FindLast(IsWayOn) ?? Best(Arrows.FindChoices());

    /// <summary>What is marked before an arrow has been pressed.</summary>
    public static Pressable? Unasked()
    {
        if (WayOn() is { } wayOn) return wayOn;

        // Where the way on takes an ad, a press that was meant for it uses nothing else either.
        bool isForAd = Canvas.FindUsable().Exists(IsWayOn);
        var choices = Arrows.FindChoices();
        var first = Best(choices.FindAll(control => !WantsArrow(control) && Canvas.Reaches(control.Rect)
            && (!isForAd || control is Button { ComesFirst: true })));

        // Nobody closes an offer by an Enter that was meant for a gift before it. Where any other answer loses something or only says why not,
        // the way back is what he is to find.
        return first is Button { Back: true } && choices.Exists(static control =>
            control is not (Button { Back: true } or Button { Tells: true } or Button { Loses: true } or Button { IsGrey: true }))
            ? null
            : first;
    }

    /// <summary>What has come later than the rest, and is a better beginning than the control that is marked meanwhile.</summary>
    public static Pressable? InsteadOf(Pressable marked)
    {
        if (WayOn() is { } wayOn) return wayOn;
        if (marked is Button { ComesFirst: true } || Unasked() is not { } first || RankOf(first) >= RankOf(marked)) return null;

        return Focus.IsArriving || marked is Button { Back: true } || first is Button { ComesFirst: true } ? first : null;
    }

    /// <summary>The way on, unless an arrow has to lead to it.</summary>
    public static Pressable? WayOn() => Canvas.FindUsable().FindLast(static control => IsWayOn(control) && !TakesAd(control));

    /// <summary>Whether only an arrow leads there, since it takes something, leads away or shows only a tip.</summary>
    public static bool WantsArrow(Pressable control) => control switch
    {
        Button { IsToBeChosenAnew: true } => true,
        _ when TakesAd(control) => true,
        Button { ComesFirst: true } => false,
        Button { Tells: true } => Canvas.TopDialog is not { Role: CanvasRole.Bubble },
        _ => control is Button { ComesLast: true } or Button { Takes: true },
    };

    /// <summary>An ad, or the token that skips it, wants an arrow, too, unless what it saves would be lost meanwhile.</summary>
    public static bool TakesAd(Pressable control) => control is Button { Costs.IsAd: true, EndsSoon: false };

    /// <summary>Down and to the right. The cells of a list are used again, and lie in any order; all else is written in its own.</summary>
    public static (float Down, float Right) ReadingOrder(Pressable control) =>
        control.List is null ? default : (-control.Rect.CanvasCenter.Y, control.Rect.CanvasCenter.X);

    static bool IsWayOn(Pressable control) => control is Button { LeadsOn: true, IsToBeChosenAnew: false } && Canvas.Reaches(control.Rect);

    static Pressable? Best(List<Pressable> choices)
    {
        var gone = Places.Last is { } last && (!last.IsLive || WantsArrow(last)) ? last.Rect : null;
        return choices.MinBy(control => (
            RankOf(control),
            gone is null && control.List?.ShowsWhole(control.Rect) == false,
            gone is null ? ReadingOrder(control) : (Vector2.Distance(control.Rect.CanvasCenter, gone.CanvasCenter), 0)));
    }

    static Rank RankOf(Pressable control) => control switch
    {
        _ when !Canvas.Reaches(control.Rect) => Rank.OutOfSight,
        Button { ComesFirst: true } => Rank.Waits,
        Button { Back: true } => Rank.Back,
        Button { Loses: true } => Rank.Loses,
        Button { ComesLast: true } when control.List is null => Rank.Last,
        Button { Tells: true } or Button { IsGrey: true } or Toggle { IsOther: true } =>
            control.List is null ? Rank.Tells : Rank.TellsInList,
        Button { ComesLast: true } => Rank.LastInList,
        Button { IsFree: false } when control.List is not null => Rank.PaysInList,
        _ => control.List is null ? Rank.Plain : Rank.InList,
    };
}
