namespace Gildrun.Engine;

/// <summary>The interface by keys and pad: arrows or W A S D choose a control, Enter or A uses it, Escape or B goes back.</summary>
public static partial class Focus
{
    // Where the player stood when his keys went into a popup, so that he does not begin a long list anew after it.
    static readonly Stack<Pressable> s_Places = [];

    static readonly Aim s_Aim = new();

    static float s_UsedAt;

    // A game has taken the keys: it wants no mark, but the next dialog over it does, and so does the page to which it leads.
    static bool s_PlaysByKeys;

    // Who steers by keys may still choose by mouse, and a mark would look like advice to him.
    static bool s_ChoosesByPointer;

    // Whether he has left the last page by what led on, and not by the back key or an arrow.
    static bool s_GoesOn;

    /// <summary>The control that was last pressed or chosen by keys.</summary>
    public static Pressable? Selected { get => field is { IsLive: true } ? field : null; set; }

    /// <summary>Whether the selected control is marked: only while the player goes by keys or pad.</summary>
    public static bool IsShown { get; private set; }

    /// <summary>
    /// The field of a game that is being played on a page. While nothing lies over it, the arrows and the keys that mean "yes" are its own,
    /// and only controls with <c>keys</c> still answer theirs. The game sets it when a play begins, and to null at its end.
    /// </summary>
    public static Rect? Game { get; set; }

    /// <summary>Whether a key that means "yes" went down in this frame.</summary>
    public static bool IsConfirmed =>
        (Controls.Pressed(Key.Enter) && !Controls.Held(Key.Alt)) || Controls.Pressed(Key.Space) || Controls.Pressed(Key.PadA);

    // At that moment, something else may have come to where Enter goes.
    static float LastChange => MathF.Max(s_DialogCame, s_UsedAt);

    /// <summary>Whether the key that uses a control would count now: not while it has only just come to where that key goes.</summary>
    public static bool Answers(Pressable control)
    {
        NoteDialog();
        if (!ReferenceEquals(Marked(), control)) return IsMeant(control);
        AimAt(control, LastChange);
        return s_Aim.IsReady;
    }

    /// <summary>Selects what was selected in a page that has opened again. Who leaves that stands where he stood below it.</summary>
    public static void Resume(Pressable control)
    {
        if (Selected is { } below && IsCovered(below)) KeepPlace();
        Selected = control;
    }

    internal static bool Refuses(Pressable control) => s_Aim.Refuses(control);

    internal static void Dispatch()
    {
        if (!ReferenceEquals(s_Dialog, Canvas.TopDialog)) s_Last = null;
        ReturnToPlace();
        if (Controls.PointerDelta != Vector2.Zero || Controls.PointerPressed) IsShown = s_PlaysByKeys = false;
        if (Controls.PointerPressed) s_ChoosesByPointer = true;
        if (Controls.Released(Key.Escape) || Controls.Released(Key.PadB))
        {
            GoBack();
            return;
        }
        NoteDialog();
        var way = Way();
        if (Writes(way)) return;

        if (way != Vector2.Zero || Controls.AnyKeyPressed) Answer(way);
        else if (WantsMark && IsTimeToLook && !StillSteers()) Canvas.LookPastWaits(MarkUnasked);
    }

    static bool WantsMark => IsShown || (s_PlaysByKeys && !s_ChoosesByPointer && (Canvas.TopDialog is not null || !Stick.IsOnField));

    // Letters write wherever a field is marked: in some the caret stands unasked, and nobody looks for it.
    static bool Writes(Vector2 way)
    {
        if (LeavesField(way)) TextField.EndEditingUnless(null);
        if (TextField.Editing is null && Controls.Typed.Trim() is { Length: > 0 } letters && !IsLedByLetter && Marked() is TextField marked)
            marked.Write(letters);
        if (TextField.Editing is not { } field) return false;

        if (WantsMark && !(IsShown && ReferenceEquals(Selected, field))) Mark(field, isNewHere: Marked() is null);
        return true;
    }

    static void Answer(Vector2 way)
    {
        FindUsable();
        if (Called() is { } called)
        {
            if (!IsMeant(called) || !IsAgreed(called)) return;

            // The mark on a tab would lead away from the one that he has opened now.
            if (Selected is { } left && left != called && left.Object.Parent == called.Object.Parent) Selected = null;
            Use(called);
        }
        else if (IsPlaying) LeaveKeysToGame();
        else if (way != Vector2.Zero) Move(way);
        else if (IsConfirmed) Confirm();
    }

    static void ReturnToPlace()
    {
        // A dialog that has closed is still seen for a moment.
        if (s_Dialog is { IsDestroyed: false, IsDialog: false } closed && Selected?.Object.IsWithin(closed.Object) == true)
            Selected = null;
        for (bool isFirst = true; Selected is null && s_Places.TryPeek(out var place) && !IsCovered(place); isFirst = false)
        {
            s_Places.Pop();

            // What led to a page below does not say where in this one he was.
            if (isFirst || s_Last is not { IsDestroyed: false, Object.Parent.Active: true }) s_Last = place;
            Selected = IsDone(place) ? null : place;
        }
    }

    // What was marked in a page may go while that is still open.
    static bool IsCovered(Pressable place) =>
        Canvas.TopDialog is { } top && !place.Object.IsWithin(top.Object)
        && place.Object.GetInParent<Canvas>() is { IsLive: true } page
        && (page.Order, page.OpenedAt).CompareTo((top.Order, top.OpenedAt)) < 0;

    // Whoever has pressed his way out of what it told goes on, and does not open it again for ever.
    static bool IsDone(Pressable place) => place is Button { Main: true, IsGrey: true } || (s_GoesOn && place is Button { Tells: true });

    static Pressable? Called()
    {
        if (!s_Found.Exists(IsCalled)) return null;

        return FindOpen() ?? (!IsConfirmed && LeaveBubble() ? FindOpen() : null);

        static bool IsCalled(Pressable control) => control.Keys.Any(Controls.Pressed);

        // Tabs within a page are written after those that lead to it, and their keys come first.
        static Pressable? FindOpen() => s_Found.FindLast(static control => IsCalled(control) && Canvas.Reaches(control.Rect));
    }

    static bool LeaveBubble()
    {
        var bubble = Canvas.TopDialog;
        if (bubble is not { Role: CanvasRole.Bubble }) return false;

        if (Canvas.HasTip) Canvas.GoBack();
        Canvas.GoBack();
        if (ReferenceEquals(bubble, Canvas.TopDialog)) return false;

        ReturnToPlace();
        NoteDialog();
        FindUsable();
        return true;
    }

    static void Confirm()
    {
        var marked = Marked();
        if ((marked ?? Main()) is not { } chosen)
        {
            if (!IsShown && !StillSteers()) MarkFirst();
            return;
        }

        s_GoesOn = true;
        if (marked is Button { Tells: true } && Canvas.HasTip)
        {
            LeadOnFrom(marked);
            return;
        }

        // What he only agreed to, as in a lesson, is no place that he would come back to.
        AimAt(chosen, LastChange);
        if (marked is not null && marked != s_Suggested) Mark(chosen, isNewHere: false);
        else Suggest(chosen, isNewHere: marked is null);
        if (!s_Aim.Press()) return;

        s_UsedAt = Clock.RealTime;
        if (chosen.Object.GetInParent<ScrollView>() is { } list) (s_UsedIn, s_Used) = (list, chosen);
        s_Taken = chosen is Button { ComesFirst: true } ? chosen : null;
        Use(chosen);
    }

    static void AimAt(Pressable control, float since)
    {
        if (!ReferenceEquals(s_Aim.Target, control.Object)) s_Aim.Meet(control.Object, since);
    }

    // A key that steers may still be held when the steering ends, and its repeats must not choose buttons then.
    internal static void LeaveKeysToGame()
    {
        s_PressedInDialog.Clear();
        IsShown = false;
        s_PlaysByKeys = true;
        s_PlayedAt = Clock.RealTime;
    }

    static bool IsPlaying => Stick.IsSteering || Game is { IsLive: true } game && Canvas.Reaches(game);

    // A field has the caret unasked, so an empty one does not cost a second Escape.
    static void GoBack()
    {
        bool wasWriting = TextField.Editing is { Text.Length: > 0 };
        TextField.EndEditingUnless(null);
        if (wasWriting) return;

        s_GoesOn = false;
        Canvas.GoBack();
    }

    // A key acts on what is seen. What an arrow has just chosen may still be on its way into view.
    static Pressable? Marked() =>
        IsShown && Selected is { IsUsable: true } marked and not Button { IsToBeChosenAnew: true } && (marked != s_Suggested || !TakesAd(marked))
            && (Canvas.Reaches(marked.Rect) || IsComing(marked))
            ? marked
            : null;

    static bool IsComing(Pressable control) => control.Object.GetInParent<ScrollView>() is { IsEasing: true } && CanBeReached(control);

    static void Move(Vector2 way)
    {
        s_GoesOn = false;
        var from = Marked();
        if (from is Slider slider && way.X != 0)
        {
            Log.Guard("Moving a slider by a key", slider.Nudge, way.X);
            return;
        }
        var next = from is null ? First() : Neighbour([.. Choices().Where(KeyLeadsTo)], from, way);
        if (next is null || !KeyLeadsTo(next))
        {
            if (LeaveBubble()) Move(way);
            else ScrollOn(from, way);
            return;
        }

        Mark(next, isNewHere: from is null);
        s_Aim.Lead(next.Object);
        next.Object.GetInParent<ScrollView>()?.Reveal(next.Rect);
    }

    static void Mark(Pressable next, bool isNewHere)
    {
        if (isNewHere) KeepPlace();
        Selected = s_Last = next;
        next.MarkedAt = Clock.RealTime;
        s_Suggested = null;
        IsShown = true;
        s_PlaysByKeys = s_ChoosesByPointer = false;
    }

    static void KeepPlace()
    {
        if ((IsShown || s_PlaysByKeys) && Selected is { } left && left != s_Suggested) s_Places.Push(left);
    }

    static void Use(Pressable control) => Log.Guard("Using a control by a key", control.Press);

    [OnReset]
    static void Reset()
    {
        Selected = null;
        Game = null;
        IsShown = false;
        s_Suggested = s_Last = null;
        s_UsedIn = null;
        s_Used = s_Taken = null;
        s_PlaysByKeys = s_ChoosesByPointer = s_GoesOn = false;
        s_Dialog = null;
        s_Asked = null;
        s_Aim.Forget();
        s_DialogCame = s_LastSteered = s_PlayedAt = s_CameUnasked = s_UsedAt = s_LookedAt = float.MinValue;
        s_PressedInDialog.Clear();
        s_Found.Clear();
        s_Places.Clear();
    }
}
