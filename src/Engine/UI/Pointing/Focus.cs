namespace Gildrun.Engine;

/// <summary>The interface by keys and pad: arrows or W A S D choose a control, Enter or A uses it, Escape or B goes back.</summary>
public static partial class Focus
{
    // A game that has taken the keys wants no mark, but the next dialog over it does, and so does the page to which it leads.
    enum Means { Pointer, Keys, KeysOfGame }

    static readonly Aim s_Aim = new();

    static Means s_Means;

    // Who steers by keys may still choose by mouse, and a mark would look like advice to him.
    static bool s_ChoosesByPointer;

    // The topmost one when it was last looked at.
    static Canvas? s_Dialog;

    // When a dialog came or went, or a control was used: something else may have come to where Enter goes.
    static float s_ChangedAt;

    /// <summary>The control that was last pressed or chosen by keys.</summary>
    public static Pressable? Selected { get => field is { IsLive: true } ? field : null; set; }

    /// <summary>Whether the selected control is marked: only while the player goes by keys or pad.</summary>
    public static bool IsShown => s_Means == Means.Keys;

    /// <summary>
    /// The field of a game that is being played on a page. While nothing lies over it, the arrows and the keys that mean "yes" are its own,
    /// and only controls with <c>keys</c> still answer theirs. The game sets it when a play begins, and to null at its end.
    /// </summary>
    public static Rect? Game { get; set; }

    /// <summary>Whether a key that means "yes" went down in this frame.</summary>
    public static bool IsConfirmed =>
        (Controls.Pressed(Key.Enter) && !Controls.Held(Key.Alt)) || Controls.Pressed(Key.Space) || Controls.Pressed(Key.PadA);

    /// <summary>Whether the key that uses a control would count now: not while it has only just come to where that key goes.</summary>
    public static bool Answers(Pressable control)
    {
        NoteDialog();
        if (!ReferenceEquals(Marked(), control)) return IsMeant(control);
        AimAt(control, s_ChangedAt);
        return s_Aim.IsReady;
    }

    /// <summary>Whether it was called by its own key, or clicked over a fight, and takes the ad at the next press.</summary>
    public static bool Asks(Pressable control) => Shortcuts.Ask(control);

    /// <summary>Where the player stood on the page below all dialogs, if he went on from there by keys.</summary>
    public static Pressable? BelowDialogs => Places.BelowDialogs;

    /// <summary>Selects what was selected in a page that has opened again. Who leaves that stands where he stood below it.</summary>
    public static void Resume(Pressable control)
    {
        if (Selected is { } below && Places.IsCovered(below)) KeepPlace();
        Selected = control;
    }

    /// <summary>Every control to which the arrows lead, as the screen is now.</summary>
    public static List<Pressable> Reachable() =>
        Beginning.ForArrow() is { } first ? [.. Arrows.StepsFrom(Arrows.FindChoices(), first).Keys] : [];

    /// <summary>The next arrow on the way to a control. Zero when it is marked already, null when no arrows lead there.</summary>
    public static Vector2? WayTo(Pressable control)
    {
        if (Marked() is not { } here) return Beginning.ForArrow() is null ? null : -Vector2.UnitY;
        if (here == control) return Vector2.Zero;

        var steps = Arrows.StepsFrom(Arrows.FindChoices(), here);
        if (!steps.TryGetValue(control, out var step)) return null;
        while (step.From != here) step = steps[step.From];

        // Left and right move the caret until the writing has ended.
        return here == TextField.Editing && step.Way.X != 0 ? -Vector2.UnitY : step.Way;
    }

    /// <summary>Whether it is drawn as the one that Enter uses.</summary>
    internal static bool Marks(Pressable control) => IsShown && ReferenceEquals(Selected, control) && !HasLostMark(control);

    internal static bool Refuses(Pressable control) => s_Aim.Refuses(control);

    internal static void LeaveKeysToGame()
    {
        s_Means = Means.KeysOfGame;
        Steering.Play();
    }

    internal static void Dispatch()
    {
        if (Controls.PointerDelta != Vector2.Zero || Controls.PointerPressed) s_Means = Means.Pointer;
        if (Controls.PointerPressed) s_ChoosesByPointer = true;
        NoteDialog();
        LeaveCoveredField();
        Places.Return();
        if (Controls.Released(Key.Escape) || Controls.Released(Key.PadB))
        {
            NoteKeys();
            GoBack();
            return;
        }
        var way = Steering.Way();
        if (Writes(way)) return;

        if (way != Vector2.Zero || Controls.AnyKeyPressed) Answer(way);
        else if (WantsMark && IsTimeToLook && !Steering.GoesOn) Canvas.LookPastWaits(MarkUnasked);
    }

    static bool WantsMark => IsShown
        || (s_Means == Means.KeysOfGame && !s_ChoosesByPointer && (Canvas.TopDialog is not null || !Stick.IsOnField));

    // Whoever goes back by a key, or calls something by its own, finds a mark where that leads.
    static void NoteKeys()
    {
        if (s_Means == Means.Pointer) s_Means = Means.KeysOfGame;
    }

    static void NoteDialog(bool isCalled = false)
    {
        var (last, top) = (s_Dialog, Canvas.TopDialog);
        if (ReferenceEquals(last, top)) return;

        // A dialog that has closed is still seen for a moment.
        if (last is { IsDestroyed: false, IsDialog: false } && Selected?.Object.IsWithin(last.Object) == true) Selected = null;

        // One after the other may come over a fight that is about to begin, and the player already walks. A question is no such one: the
        // page that asks stays below it.
        bool isAsked = last is { IsLive: true, IsDialog: true };
        if (IsShown && Stick.IsOnField && top?.OpenedAt > Steering.PageCameAt && !isAsked) LeaveKeysToGame();

        s_Dialog = top;
        s_ChangedAt = Clock.RealTime;
        s_LookedAt = float.MinValue;
        s_Aim.Meet(null, s_ChangedAt);
        Places.Last = null;
        Steering.MeetPage(isCalled || isAsked);
    }

    // The keys belong to what has come over the page, and what he still types is no answer to it.
    static void LeaveCoveredField()
    {
        if (Canvas.TopDialog is not { Role: CanvasRole.Dialog } || TextField.Editing is not { } field || !Places.IsCovered(field)) return;

        TextField.EndEditingUnless(null);
        s_Aim.Miss();
    }

    // Letters write wherever a field is marked: in some the caret stands unasked, and nobody looks for it. One that is held to go down a page
    // passes through its fields.
    static bool Writes(Vector2 way)
    {
        if (LeavesField(way)) TextField.EndEditingUnless(null);
        bool isTyped = TextField.Editing is null && !Steering.IsByHeldLetter;
        if (isTyped && Controls.Typed.Trim() is { Length: > 0 } letters && Marked() is TextField marked) marked.Write(letters);
        if (TextField.Editing is not { } field) return false;

        if (WantsMark && !(IsShown && ReferenceEquals(Selected, field))) Mark(field, isNewHere: Marked() is null);
        return true;
    }

    // Letters write, and left and right move the caret through what is written.
    static bool LeavesField(Vector2 way) =>
        !Steering.IsByLetter && (way.Y != 0 || (way.X != 0 && TextField.Editing is { Text.Length: 0 }));

    static void Answer(Vector2 way)
    {
        if (Shortcuts.FindCalled() is { } called)
        {
            NoteKeys();
            if (!IsMeant(called) || !Shortcuts.Agree(called)) return;

            // The mark on a tab would lead away from the one that he has opened now.
            if (Selected is { } left && left != called && left.Object.Parent == called.Object.Parent) Selected = null;
            Use(called);
            if (called is Button { Back: true }) NoteCalled();
        }
        else if (Steering.IsPlaying) LeaveKeysToGame();
        else if (way != Vector2.Zero) Move(way);
        else if (IsConfirmed) Confirm();
    }

    // A letter stands for its control alone, but Enter goes to whatever there is.
    static bool IsMeant(Pressable called)
    {
        if (!called.Keys.Contains(Key.Enter)) return true;

        var aim = new Aim();
        aim.Meet(called.Object, s_ChangedAt);
        return aim.IsReady;
    }

    /// <summary>Closes what only tells, so that a key can do its work on the page below.</summary>
    internal static bool LeaveBubble()
    {
        var bubble = Canvas.TopDialog;
        if (bubble is not { Role: CanvasRole.Bubble }) return false;

        if (Canvas.HasTip) Canvas.GoBack();
        Canvas.GoBack();
        if (ReferenceEquals(bubble, Canvas.TopDialog)) return false;

        NoteDialog();
        Places.Return();
        return true;
    }

    static void Confirm()
    {
        var marked = Marked();
        if ((marked ?? Beginning.WayOn()) is not { } chosen)
        {
            if (!IsShown && !Steering.GoesOn) MarkFirst();
            return;
        }

        Places.WentOn = true;
        if (marked is Button { Tells: true } && Canvas.HasTip)
        {
            LeadOnFrom(marked);
            return;
        }

        // What he only agreed to, as in a lesson, is no place that he would come back to.
        AimAt(chosen, s_ChangedAt);
        if (marked is not null && marked != s_Suggested) Mark(chosen, isNewHere: false);
        else Suggest(chosen, isNewHere: marked is null);
        if (!s_Aim.Press()) return;

        s_ChangedAt = Clock.RealTime;
        Claims.Note(chosen);
        Use(chosen);
    }

    static void AimAt(Pressable control, float since)
    {
        if (!ReferenceEquals(s_Aim.Target, control.Object)) s_Aim.Meet(control.Object, since);
    }

    // A field has the caret unasked, so an empty one does not cost a second Escape.
    static void GoBack()
    {
        bool wasWriting = TextField.Editing is { Text.Length: > 0 };
        TextField.EndEditingUnless(null);
        if (wasWriting) return;

        Places.WentOn = false;
        Canvas.GoBack();
        NoteCalled();
    }

    // Who pauses a fight by a key waits for the page.
    static void NoteCalled()
    {
        if (s_Dialog is null) NoteDialog(isCalled: true);
    }

    // A key acts on what is seen. What an arrow has just chosen may still be on its way into view.
    static Pressable? Marked() =>
        IsShown && Selected is { IsUsable: true } marked && !HasLostMark(marked)
            && (marked.List is { IsEasing: true } ? Arrows.Reach(marked) : Canvas.Reaches(marked.Rect))
            ? marked
            : null;

    // It has come to take something since it was marked, and an arrow has to lead there again.
    static bool HasLostMark(Pressable marked) =>
        marked is Button { IsToBeChosenAnew: true } || (marked == s_Suggested && Beginning.TakesAd(marked));

    static void Move(Vector2 way)
    {
        Places.WentOn = false;
        var from = Marked();
        if (from is Slider slider && way.X != 0)
        {
            Log.Guard("Moving a slider by a key", slider.Nudge, way.X);
            return;
        }
        var next = from is null ? Beginning.ForArrow() : Arrows.Next(Arrows.FindChoices().FindAll(Steering.LeadsTo), from, way);
        if (next is null || !Steering.LeadsTo(next))
        {
            if (LeaveBubble()) Move(way);
            else Arrows.ScrollOn(from, way);
            return;
        }

        Mark(next, isNewHere: from is null);
        s_Aim.GoTo(next.Object);
        next.List?.Reveal(next.Rect);
    }

    static void Mark(Pressable next, bool isNewHere)
    {
        if (isNewHere) KeepPlace();
        Selected = Places.Last = next;
        next.MarkedAt = Clock.RealTime;
        s_Suggested = null;
        s_Means = Means.Keys;
        s_ChoosesByPointer = false;
    }

    static void KeepPlace()
    {
        if (s_Means != Means.Pointer && Selected is { } left && left != s_Suggested) Places.Keep(left);
    }

    static void Use(Pressable control) => Log.Guard("Using a control by a key", control.Press);

    [OnReset]
    static void Reset()
    {
        Selected = s_Suggested = null;
        Game = null;
        s_Dialog = null;
        s_Means = Means.Pointer;
        s_ChoosesByPointer = false;
        s_Aim.Forget();
        s_ChangedAt = s_LookedAt = s_CameUnasked = float.MinValue;
    }
}
