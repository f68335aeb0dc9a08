namespace Gildrun.Engine;

/// <summary>The interface by keys and pad: arrows or W A S D choose a control, Enter or A uses it, Escape or B goes back.</summary>
public static partial class Focus
{
    // Nobody waits for a mark that comes so soon, and to look for it each frame would cost more.
    const float SecondsBetweenLooks = 0.2f;

    // What he used last: any key or pad brings the mark, and the mouse takes it away.
    static bool s_GoesByKeys;

    // The topmost one when it was last looked at.
    static Canvas? s_Dialog;

    // When a dialog came or went, or a control was used: something else may have come to where Enter goes.
    static float s_ChangedAt, s_LookedAt;

    /// <summary>The control that was last pressed or chosen by keys on this page. Each page keeps its own, and one can be set ahead.</summary>
    public static Pressable? Selected
    {
        get => Place.Here.Control;
        set => Place.Of(value).Choose(value);
    }

    /// <summary>Where the player stands on the page below all dialogs.</summary>
    public static Pressable? BelowDialogs => Place.OnScene.Control;

    /// <summary>Whether the selected control is marked: only while the player goes by keys or pad, and steers no game with them.</summary>
    public static bool IsShown { get; private set; }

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
        if (!ReferenceEquals(Marked(), control)) return true;
        AimAt(control);
        return Aim.Yes.IsReady;
    }

    /// <summary>Whether it was called by its own key, or clicked over a fight, and takes the ad at the next press.</summary>
    public static bool Asks(Pressable control) => Shortcuts.Ask(control);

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
    internal static bool Marks(Pressable control) => IsShown && ReferenceEquals(Selected, control) && Place.Here.Holds;

    internal static void Dispatch()
    {
        if (Controls.PointerDelta != Vector2.Zero || Controls.PointerPressed) s_GoesByKeys = false;
        NoteDialog();
        Follow();
        if (Controls.AnyKeyPressed || Controls.PadStick != Vector2.Zero) s_GoesByKeys = true;
        if (Controls.Released(Key.Escape) || Controls.Released(Key.PadB)) GoBack();
        else
        {
            var way = Steering.Way();
            if (!Writes(way) && (way != Vector2.Zero || Controls.AnyKeyPressed)) Answer(way);
        }
        Follow();
    }

    // The mark is there for whoever goes by keys, and leaves them to the game that he steers.
    static void Follow()
    {
        IsShown = s_GoesByKeys && !Steering.HasKeys;
        if (!IsShown || TextField.Editing is not null || Clock.RealTime < s_LookedAt + SecondsBetweenLooks) return;

        s_LookedAt = Clock.RealTime;
        Canvas.LookPastWaits(MarkUnasked);
    }

    // What he has chosen keeps the mark while it can. Any other moves on when something better comes.
    static void MarkUnasked()
    {
        var place = Place.Here;
        if (!place.Holds) place.Mark(null);
        if (place.IsChosen && Marked() is not null) return;

        var best = Beginning.Unasked();
        if (best is null ? place.IsChosen : best == place.Control) return;

        place.Mark(best);
        if (best is null) return;
        if (!ReferenceEquals(Aim.Yes.Target, best.Object)) Aim.Yes.Meet(best.Object, Clock.RealTime);
        if (!Canvas.Reaches(best.Rect)) best.List?.Reveal(best.Rect);
    }

    static void NoteDialog(bool isCalled = false)
    {
        var (last, top) = (s_Dialog, Canvas.TopDialog);
        if (ReferenceEquals(last, top)) return;

        s_Dialog = top;
        NoteChange();
        Aim.Yes.Meet(null, s_ChangedAt);
        Steering.MeetPage(isCalled || IsShown);

        // The keys belong to what has come over the page, and what he still types is no answer to it.
        if (top is not { Role: CanvasRole.Dialog } || TextField.Editing is not { } field || field.Object.IsWithin(top.Object)) return;
        TextField.EndEditingUnless(null);
        Aim.Yes.EndPress();
    }

    static void NoteChange()
    {
        s_ChangedAt = Clock.RealTime;
        s_LookedAt = float.MinValue;
    }

    // Letters write wherever a field is marked: in some the caret stands unasked, and nobody looks for it. One that is held to go down a page
    // passes through its fields.
    static bool Writes(Vector2 way)
    {
        if (LeavesField(way)) TextField.EndEditingUnless(null);
        bool isTyped = TextField.Editing is null && !Steering.IsByHeldLetter;
        if (isTyped && Controls.Typed.Trim() is { Length: > 0 } letters && Marked() is TextField marked) marked.Write(letters);
        if (TextField.Editing is not { } field) return false;

        if (Selected != field) Place.Here.Choose(field);
        return true;
    }

    // Letters write, and left and right move the caret through what is written.
    static bool LeavesField(Vector2 way) =>
        !Steering.IsByLetter && (way.Y != 0 || (way.X != 0 && TextField.Editing is { Text.Length: 0 }));

    static void Answer(Vector2 way)
    {
        if (Shortcuts.FindCalled() is { } called)
        {
            if (!Shortcuts.Agree(called)) return;

            // The mark on a tab would lead away from the one that he has opened now.
            if (Selected is { } left && left != called && left.Object.Parent == called.Object.Parent) Selected = null;
            Use(called);
        }
        else if (Steering.HasKeys || IsHiddenByMouse) return;
        else if (way != Vector2.Zero) Move(way);
        else if (IsConfirmed) Confirm();
    }

    // He has chosen something by keys and then moved the mouse: the next press shows him where he stands, and does nothing else.
    static bool IsHiddenByMouse => !IsShown && Place.Here is { IsChosen: true, Holds: true, Control: { IsUsable: true } chosen }
        && chosen is not Button { LeadsOn: true } && Canvas.Reaches(chosen.Rect);

    /// <summary>Closes what only tells, so that a key can do its work on the page below.</summary>
    internal static bool LeaveBubble()
    {
        var bubble = Canvas.TopDialog;
        if (bubble is not { Role: CanvasRole.Bubble }) return false;

        if (Canvas.HasTip) Canvas.GoBack();
        Canvas.GoBack();
        NoteDialog();
        return !ReferenceEquals(bubble, Canvas.TopDialog);
    }

    // After the mouse, the first press only shows the mark, but a way on answers at once. What tells something does so once.
    static void Confirm()
    {
        var chosen = IsShown ? Marked() : Beginning.WayOn();
        if (chosen is null)
        {
            LeaveBubble();
            return;
        }
        if (chosen is Button { Tells: true } && Canvas.HasTip)
        {
            Canvas.GoBack();
            return;
        }

        AimAt(chosen);
        if (!Aim.Yes.Press()) return;

        NoteChange();
        Place.Here.Use(chosen);
        Use(chosen);
    }

    static void AimAt(Pressable control)
    {
        if (!ReferenceEquals(Aim.Yes.Target, control.Object)) Aim.Yes.Meet(control.Object, s_ChangedAt);
    }

    // A field has the caret unasked, so an empty one does not cost a second Escape.
    static void GoBack()
    {
        bool wasWriting = TextField.Editing is { Text.Length: > 0 };
        TextField.EndEditingUnless(null);
        if (wasWriting) return;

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
        IsShown && Place.Here is { Control: { IsUsable: true } marked, Holds: true }
            && (marked.List is { IsEasing: true } ? Arrows.Reach(marked) : Canvas.Reaches(marked.Rect))
            ? marked
            : null;

    static void Move(Vector2 way)
    {
        var from = Marked();
        if (from is Slider slider && way.X != 0)
        {
            Log.Guard("Moving a slider by a key", slider.Nudge, way.X);
            return;
        }
        var next = from is null ? Beginning.ForArrow() : Arrows.Next(Arrows.FindChoices(), from, way);
        if (next is null)
        {
            if (LeaveBubble()) Move(way);
            else Arrows.ScrollOn(from, way);
            return;
        }

        Place.Here.Choose(next);

        // Who still walks and presses on has only come by his steps to what lies over his fight, or would lose him something.
        if (Stick.IsOnField || next is Button { Loses: true, Back: false }) Aim.Yes.Meet(next.Object);
        else Aim.Yes.GoTo(next.Object);
        next.List?.Reveal(next.Rect);
    }

    static void Use(Pressable control)
    {
        Log.Guard("Using a control by a key", control.Press);
        NoteCalled();
    }

    [OnReset]
    static void Reset()
    {
        Game = null;
        s_Dialog = null;
        s_GoesByKeys = IsShown = false;
        s_ChangedAt = s_LookedAt = float.MinValue;
    }
}
