namespace Gildrun.Engine;

/// <summary>The interface by keys and pad: arrows or W A S D choose a control, Enter or A uses it, Escape or B goes back.</summary>
public static class Focus
{
    // A neighbour straight ahead wins over a nearer one off to the side.
    const float SidewaysCost = 2.5f;

    // A popup needs about as long to come, and nobody shall use its first control by a key that was meant for what lay below.
    const float SecondsToArrive = 0.3f;

    // A dialog may leave in the moment in which the player answers it, and another may be about to follow. What he has chosen himself
    // need not wait.
    const float SecondsToUncover = 0.6f;

    // Whoever steers does not see at once what has come over his game, and changes keys meanwhile. He has seen it when he rests.
    const float SecondsToNotice = 0.5f, SecondsOfRest = 0.15f, MostSecondsToNotice = 5;

    static readonly Vector2[] s_Ways = [Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];
    static readonly List<Pressable> s_Found = [];

    // A key that is still held from the fight repeats, and must not wander through the popup that has just come up.
    static readonly HashSet<Key> s_PressedInDialog = [];
    // Where the player stood when his keys went into a popup, so that he does not begin a long list anew after it.
    static readonly Stack<Pressable> s_Places = [];

    static Canvas? s_Dialog;
    static float s_DialogCame, s_LastSteered, s_UncoveredUntil;
    static float s_NextLook;

    // A mark that the player did not set.
    static Pressable? s_Suggested;

    // A game has taken the keys: it wants no mark, but the next dialog over it does.
    static bool s_PlaysByKeys;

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

    internal static void Dispatch()
    {
        while (Selected is null && s_Places.TryPop(out var place)) Selected = place;
        if (Controls.PointerDelta != Vector2.Zero || Controls.PointerPressed) IsShown = s_PlaysByKeys = false;
        if (Controls.Released(Key.Escape) || Controls.Released(Key.PadB))
        {
            GoBack();
            return;
        }
        var way = Way();
        if (LeavesField(way)) TextField.EndEditingUnless(null);
        if (TextField.Editing is { } field)
        {
            if (IsShown && !ReferenceEquals(Selected, field)) Mark(field, isNewHere: Marked() is null);
            return;
        }
        if (way == Vector2.Zero && !Controls.AnyKeyPressed)
        {
            bool isWanted = IsShown || (s_PlaysByKeys && Canvas.TopDialog is not null);
            if (isWanted && Clock.RealTime >= s_NextLook && !StillSteers()) MarkUnasked();
            return;
        }

        FindUsable();
        if (s_Found.Find(static control => control.Keys.Any(Controls.Pressed) && Canvas.Reaches(control.Rect)) is { } called) Use(called);
        else if (IsPlaying) LeaveKeysToGame();
        else if (way != Vector2.Zero) Move(way);
        else if (IsConfirmed) Confirm();
    }

    static void Confirm()
    {
        var marked = Marked();
        if ((marked ?? Main()) is not { } chosen)
        {
            if (!IsShown) MarkFirst();
            return;
        }

        // What he only agreed to, as in a lesson, is no place that he would come back to.
        bool isHisChoice = marked is not null && marked != s_Suggested;
        if (!isHisChoice && Clock.RealTime < s_UncoveredUntil) return;

        if (isHisChoice) Mark(chosen, isNewHere: false);
        else Suggest(chosen, isNewHere: marked is null);
        Use(chosen);
    }

    // Whoever goes by keys sees what Enter will use, also on a screen that has just come, or where the marked control has gone.
    static void MarkUnasked()
    {
        s_NextLook = Clock.RealTime + SecondsToArrive;
        if (IsPlaying)
        {
            LeaveKeysToGame();
            return;
        }
        var marked = Marked();
        if (marked is not null && (marked != s_Suggested || marked is Button { Main: true })) return;

        FindUsable();
        if (marked is null) MarkFirst();
        else if (Main() is { } main) Suggest(main, isNewHere: false);
    }

    // A key that steers may still be held when the steering ends, and its repeats must not choose buttons then.
    static void LeaveKeysToGame()
    {
        s_PressedInDialog.Clear();
        IsShown = false;
        s_PlaysByKeys = true;
    }

    static void MarkFirst()
    {
        if (First() is { } first and not Button { Spends: true, Main: false }) Suggest(first, isNewHere: true);
    }

    // The main button may come later than the rest, and then takes the mark over.
    static void Suggest(Pressable control, bool isNewHere)
    {
        Mark(control, isNewHere);
        s_Suggested = control;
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
                if (Neighbour(choices, from, way) is { } next && steps.TryAdd(next, (from, way))) waiting.Enqueue(next);
        }
        return steps;
    }

    static bool IsPlaying => Stick.IsSteering || Game is { IsLive: true } game && Canvas.Reaches(game);

    // A field has the caret unasked, so an empty one does not cost a second Escape.
    static void GoBack()
    {
        bool wasWriting = TextField.Editing is { Text.Length: > 0 };
        TextField.EndEditingUnless(null);
        if (!wasWriting) Canvas.GoBack();
    }

    // Letters write, and left and right move the caret.
    static bool LeavesField(Vector2 way) => way.Y != 0 && !Controls.Struck(Key.W) && !Controls.Struck(Key.S);

    static Vector2 Way()
    {
        if (!ReferenceEquals(s_Dialog, Canvas.TopDialog))
        {
            s_PressedInDialog.Clear();
            s_UncoveredUntil = s_Dialog is not null && Canvas.TopDialog is null ? Clock.RealTime + SecondsToUncover : 0;
            s_DialogCame = Clock.RealTime;
            s_NextLook = Clock.RealTime + SecondsToArrive;
        }
        s_Dialog = Canvas.TopDialog;
        if (StillSteers()) return Vector2.Zero;

        if (Steps(Key.Left, Key.A, Key.PadLeft, Key.StickLeft)) return -Vector2.UnitX;
        if (Steps(Key.Right, Key.D, Key.PadRight, Key.StickRight)) return Vector2.UnitX;
        if (Steps(Key.Down, Key.S, Key.PadDown, Key.StickDown)) return -Vector2.UnitY;
        return Steps(Key.Up, Key.W, Key.PadUp, Key.StickUp) ? Vector2.UnitY : Vector2.Zero;
    }

    static bool StillSteers()
    {
        if (!s_PlaysByKeys || s_Dialog is null || IsPlaying) return false;

        float now = Clock.RealTime;
        if (Controls.Axis != Vector2.Zero) s_LastSteered = now;
        bool rests = now >= s_LastSteered + SecondsOfRest || now >= s_DialogCame + MostSecondsToNotice;
        return now < s_DialogCame + SecondsToNotice || !rests;
    }

    static bool Steps(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            if (Controls.Pressed(key)) s_PressedInDialog.Add(key);
            if (Controls.Struck(key) && s_PressedInDialog.Contains(key)) return true;
        }
        return false;
    }

    static void FindUsable()
    {
        s_Found.Clear();
        for (int i = 0; i < Canvas.Open.Count; i++) Canvas.Open[i].Object.GetAllInChildren(s_Found);
        s_Found.RemoveAll(static control => !control.IsUsable);
    }

    static Pressable? Marked() => IsShown && Selected is { IsUsable: true } marked && CanBeReached(marked) ? marked : null;

    static Pressable? Main() => s_Found.FindLast(static control => control is Button { Main: true } && Canvas.Reaches(control.Rect));

    // What is scrolled out of sight counts as reached when its list is.
    static bool CanBeReached(Pressable control) =>
        Canvas.Reaches(control.Rect)
        || (control.Object.GetInParent<ScrollView>() is { } list
            && !list.Rect.Contains(control.Rect.CanvasCenter) && Canvas.Reaches(list.Rect));

    static void Move(Vector2 way)
    {
        var from = Marked();
        if (from is Slider slider && way.X != 0)
        {
            Log.Guard("Moving a slider by a key", slider.Nudge, way.X);
            return;
        }
        if ((from is null ? First() : Neighbour(Choices(), from, way)) is not { } next)
        {
            if (way.Y != 0) PageOfWords()?.TurnWheel(way.Y);
            return;
        }

        Mark(next, isNewHere: from is null);
    }

    static void Mark(Pressable next, bool isNewHere)
    {
        if (IsShown && isNewHere && Selected is { } left && left != s_Suggested) s_Places.Push(left);
        Selected = next;
        s_Suggested = null;
        IsShown = true;
        s_PlaysByKeys = false;
        next.Object.GetInParent<ScrollView>()?.Reveal(next.Rect);
    }

    // A long text has no control that would bring its end into view, so the arrows move it when they lead nowhere else.
    static ScrollView? PageOfWords() => Canvas.TopDialog?.Object.GetAllInChildren<ScrollView>()
        .Find(static view => view is { IsLive: true, Range.Y: > 0 } && view.Object.GetInChildren<Pressable>() is null);

    static IEnumerable<Pressable> Choices() => s_Found.Where(control => control.Focusable && CanBeReached(control));

    static Pressable? First() => Main() ?? Choices().MinBy(static control => (Reluctance(control), ReadingOrder(control)));

    // A page begins with its list. Nobody begins out of sight, or with what pays or closes, let alone with what loses something.
    static int Reluctance(Pressable control)
    {
        bool isListed = control.Object.GetInParent<ScrollView>() is not null;
        return control switch
        {
            _ when !Canvas.Reaches(control.Rect) => 7,
            Button { Back: true } => 5,
            Button { Loses: true } => 6,
            Button { Tells: true } or Button { Costs: true } when isListed => 1,
            _ when isListed => 0,
            Button { Spends: true } => 4,
            Button { Tells: true } => 3,
            _ => 2,
        };
    }

    // The cells of a list are used again, and lie in any order.
    static (float Down, float Right) ReadingOrder(Pressable control) => control.Object.GetInParent<ScrollView>() is null
        ? default
        : (-control.Rect.CanvasCenter.Y, control.Rect.CanvasCenter.X);

    // Along a list its next line comes first: out of sight, that lies no nearer than the buttons at the list's edge.
    static Pressable? Neighbour(IEnumerable<Pressable> choices, Pressable from, Vector2 way)
    {
        var ahead = choices.Where(control => Ahead(from, control, way) > 1).ToList();
        if (from.Object.GetInParent<ScrollView>() is { } list && list.Horizontal == (way.X != 0))
        {
            // While the list still glides, its next line may have no cells yet.
            var inList = ahead.FindAll(control => control.Object.GetInParent<ScrollView>() == list);
            if (inList.Count > 0 || list.IsEasing) ahead = inList;
        }
        return ahead.MinBy(control => (IsOutOfSight(control, from), Cost(from, control, way)));
    }

    // From outside, a list is entered by what shows of it: a cell that is scrolled away can lie right behind a button.
    static bool IsOutOfSight(Pressable control, Pressable from) =>
        control.Object.GetInParent<ScrollView>() != from.Object.GetInParent<ScrollView>() && !Canvas.Reaches(control.Rect);

    static float Ahead(Pressable from, Pressable to, Vector2 way) => Vector2.Dot(to.Rect.CanvasCenter - from.Rect.CanvasCenter, way);

    // A wide control lies straight above or below all that it spans, or it would be passed over for a narrow one behind it.
    static float Cost(Pressable from, Pressable to, Vector2 way)
    {
        float aside = MathF.Abs(Ahead(from, to, new Vector2(way.Y, way.X)));
        bool spans = way.X == 0 && aside <= to.Rect.CanvasArea.Width / 2;
        return Ahead(from, to, way) + (spans ? 0 : SidewaysCost * aside);
    }

    static void Use(Pressable control) => Log.Guard("Using a control by a key", control.Press);

    [OnReset]
    static void Reset()
    {
        Selected = null;
        Game = null;
        IsShown = false;
        s_Suggested = null;
        s_PlaysByKeys = false;
        s_Dialog = null;
        s_DialogCame = s_LastSteered = s_UncoveredUntil = 0;
        s_NextLook = 0;
        s_PressedInDialog.Clear();
        s_Found.Clear();
        s_Places.Clear();
    }
}
