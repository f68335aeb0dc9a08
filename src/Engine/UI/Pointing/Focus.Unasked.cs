namespace Gildrun.Engine;

// The mark that the player did not set: with which control a screen begins, and where the mark goes when that one has gone or been used.
public static partial class Focus
{
    // The mark comes at once, and moves on to what a screen begins with if that comes a moment after the rest. Presses that were meant for
    // what lay below are the business of the aim.
    const float SecondsToArrive = 0.3f, SecondsBetweenLooks = 0.3f, SecondsWithoutMark = 0.05f;

    static float s_LookedAt, s_CameUnasked = float.MinValue;

    // The marked control, until he chooses it himself.
    static Pressable? s_Suggested;

    // The last control that had the mark, though it may have gone.
    static Pressable? s_Last;

    // The list in which he has last used something, what that was, and what he has last taken that waited for him.
    static ScrollView? s_UsedIn;
    static Pressable? s_Used, s_Taken;

    static bool IsArriving => Clock.RealTime < s_CameUnasked + SecondsToArrive;

    static bool IsTimeToLook =>
        Clock.RealTime >= s_LookedAt + (Selected is null || IsArriving ? SecondsWithoutMark : SecondsBetweenLooks);

    // Whoever goes by keys sees what Enter will use, also on a screen that has just come, or where the marked control has gone.
    static void MarkUnasked()
    {
        s_LookedAt = Clock.RealTime;
        if (IsPlaying)
        {
            LeaveKeysToGame();
            return;
        }
        var marked = Marked();

        // He has taken what waited there, and the button has nothing more to give.
        bool isTaken = marked is Button { ComesFirst: false, IsGrey: true } && marked == s_Taken;
        bool isSettled = marked is not null && !isTaken && (marked != s_Suggested || marked is Button { LeadsOn: true });
        if (isSettled) return;

        FindUsable();
        if (marked is null)
        {
            MarkFirst();
            if (Marked() is not null) s_CameUnasked = Clock.RealTime;
        }
        else if (!isTaken && (Main() ?? Wanted(marked)) is { } wanted) Suggest(wanted, isNewHere: false);
        else if (FurtherOn(marked) is { } waiting) GoOnTo(waiting, isNewHere: false);
    }

    // No page moves under a player who has pressed no arrow, but a list goes on to what is still to be taken there. Whoever has taken the last
    // is not led away to the tabs: nothing is marked, and an arrow goes on from there.
    static void MarkFirst()
    {
        var first = FirstFree();
        if (FurtherOn(first) is { } waiting) GoOnTo(waiting, isNewHere: true);
        else if (first is not null && LeavesList(first)) s_Last ??= s_Used;
        else if (first is not null) Suggest(first, isNewHere: true);
    }

    static bool LeavesList(Pressable next) =>
        next is Toggle && s_UsedIn is { IsLive: true } list && !next.Object.IsWithin(list.Object)
        && Choices().Any(control => control.Object.IsWithin(list.Object));

    // A second press on what has told already closes that, and the mark goes where the page leads on, unless the next press would cost him
    // something there. Where nothing leads on, whoever has gone there by arrows stays.
    static void LeadOnFrom(Pressable told)
    {
        bool isChosen = told != s_Suggested;
        s_UsedAt = Clock.RealTime;
        bool wasInBubble = LeaveBubble();
        if (!wasInBubble) Selected = null;
        if (wasInBubble || !isChosen || Main() is not null) MarkFirst();
        if (Selected is null or Button { Takes: true }) Mark(told, isNewHere: false);
    }

    static void GoOnTo(Pressable waiting, bool isNewHere)
    {
        Suggest(waiting, isNewHere);
        waiting.Object.GetInParent<ScrollView>()?.Reveal(waiting.Rect);
    }

    // What comes first may also come later than the rest, and then takes the mark over. What is free needs only to have been on the screen; of
    // what takes something, the mark must have been seen, too.
    static void Suggest(Pressable control, bool isNewHere)
    {
        AimAt(control, control is Button { Takes: true } ? Clock.RealTime : LastChange);
        Mark(control, isNewHere);
        s_Suggested = control;
    }

    // While a screen arrives, and where its list fills late, the mark may stand on something that is no place to begin.
    static Pressable? Wanted(Pressable instead)
    {
        if (instead is Button { ComesFirst: true } || FirstFree() is not { } first || Reluctance(first) >= Reluctance(instead)) return null;

        bool isNoPlaceToBegin = IsArriving || instead is Button { Tells: true } or Button { Back: true };
        return isNoPlaceToBegin || first is Button { ComesFirst: true } ? first : null;
    }

    // Where the marked control has gone from a page that stays, the player goes on from there.
    static Pressable? First() => s_Found.FindLast(IsMain) ?? FirstOf(Choices());

    // Nobody finds himself without an arrow of his own on what takes something, leads away or shows only a tip, nor closes an offer by an
    // Enter that was meant for a gift before it. Where the only other answer loses something, the way back is what he is to find.
    static Pressable? FirstFree()
    {
        // Where the way on takes an ad, a press that was meant for it uses nothing else either.
        bool isForAd = s_Found.Exists(IsMain);
        var first = Main() ?? FirstOf(Choices().Where(control => IsFree(control) && Canvas.Reaches(control.Rect)
            && (!isForAd || control is Button { ComesFirst: true })));
        return first is Button { Back: true } && Choices().Any(static control =>
            control is not (Button { Back: true } or Button { Tells: true } or Button { Loses: true }))
            ? null
            : first;
    }

    // What waits out of sight in the list that he is using, or where it would begin with what is grey.
    static Pressable? FurtherOn(Pressable? first)
    {
        if (first is Button { LeadsOn: true } or Button { ComesFirst: true }) return null;

        var list = first is Button { IsGrey: true } ? first.Object.GetInParent<ScrollView>() : null;
        list ??= s_UsedIn;
        return list is not { IsLive: true }
            ? null
            : Choices().Where(control => control is Button { ComesFirst: true } && IsFree(control)
                && control.Object.GetInParent<ScrollView>() == list).MinBy(ReadingOrder);
    }

    static Pressable? Main() => s_Found.FindLast(static control => IsMain(control) && !TakesAd(control));

    static bool IsMain(Pressable control) =>
        control is Button { LeadsOn: true, IsToBeChosenAnew: false } && Canvas.Reaches(control.Rect);

    // An ad, or the token that skips it, is taken only where an arrow has led, unless what it saves would be lost meanwhile.
    static bool TakesAd(Pressable control) => control is Button { Costs.IsAd: true, EndsSoon: false };

    static bool IsFree(Pressable control) => control switch
    {
        Button { IsToBeChosenAnew: true } => false,
        _ when TakesAd(control) => false,
        Button { ComesFirst: true } => true,
        Button { Tells: true } => Canvas.TopDialog is { Role: CanvasRole.Bubble },
        _ => control is not (Button { ComesLast: true } or Button { Takes: true }),
    };

    static Pressable? FirstOf(IEnumerable<Pressable> choices)
    {
        var gone = s_Last is { IsDestroyed: false, Object.Parent.Active: true } last && (!last.IsLive || !IsFree(last)) ? last.Rect : null;
        return choices.MinBy(control => (
            Reluctance(control),
            gone is null && control.Object.GetInParent<ScrollView>()?.ShowsWhole(control.Rect) == false,
            gone is null ? ReadingOrder(control) : (Vector2.Distance(control.Rect.CanvasCenter, gone.CanvasCenter), 0)));
    }

    // A page begins with its list, and a row of tabs with the open one. Nobody begins out of sight, or with what pays or closes, let alone
    // with what loses something.
    static int Reluctance(Pressable control)
    {
        bool isListed = control.Object.GetInParent<ScrollView>() is not null;
        return control switch
        {
            _ when !Canvas.Reaches(control.Rect) => 9,
            Button { ComesFirst: true } => -1,
            Button { Back: true } => 7,
            Button { Loses: true } => 8,
            Button { Tells: true } or Button { IsGrey: true } when isListed => 3,
            Button { ComesLast: true } when isListed => 2,
            Button { IsFree: false } when isListed => 1,
            _ when isListed => 0,
            Button { ComesLast: true } => 5,
            Button { Tells: true } or Button { IsGrey: true } or Toggle { IsOther: true } => 6,
            _ => 4,
        };
    }

    // The cells of a list are used again, and lie in any order.
    static (float Down, float Right) ReadingOrder(Pressable control) => control.Object.GetInParent<ScrollView>() is null
        ? default
        : (-control.Rect.CanvasCenter.Y, control.Rect.CanvasCenter.X);
}
