namespace Gildrun.Engine;

/// <summary>Turns what the pointer does into presses, clicks and drags of the controls under it.</summary>
public static class Pointing
{
    /// <summary>A press that moves further than this is a drag.</summary>
    public const float DragDistance = 10;

    /// <summary>So soon after a press, the next one is a part of it: some double-click slowly.</summary>
    public const float SecondsOfDouble = 0.65f;

    // A hasty click moves a little, too, but a hand that steers moves further.
    const float StrokeDistance = 30;

    const float LookAgainAfter = 0.1f;

    static SceneObject? s_Hit, s_Pressed, s_Dragged;
    static Vector2 s_AimedFrom;
    static float s_LookedAt;
    static bool s_IsMeant;

    /// <summary>The object that a press would go to.</summary>
    public static SceneObject? Hovered { get; private set; }

    /// <summary>Whether a click on an object would count now: not while it has only just come under a pointer that rests.</summary>
    internal static bool Answers(SceneObject target)
    {
        AimAt(Controls.Pointer);
        var aimed = PressTarget(target);
        if (ReferenceEquals(Aim.Pointer.Target, aimed)) return Aim.Pointer.IsReady;

        var aim = new Aim();
        aim.GoTo(aimed);
        return aim.IsReady;
    }

    /// <summary>Lets go of what is being pressed on an object or below it, so that no click comes of it.</summary>
    public static void LetGoOf(SceneObject place)
    {
        if (s_Pressed?.IsWithin(place) == true) LetGo();
    }

    /// <summary>
    /// Gives a held press to an object under it once whatever took it is gone. A dialog that still closes must not swallow
    /// the press by which the player already steers again.
    /// </summary>
    internal static void TakeOver(SceneObject heir)
    {
        if (!Controls.PointerHeld || s_Dragged is not null || ReferenceEquals(s_Pressed, heir)) return;
        if (ReferenceEquals(heir, PressTarget(Canvas.TopAt(Controls.PressPoint)))) PassOn(heir);
    }

    static void PassOn(SceneObject heir)
    {
        LetGo();
        s_Pressed = heir;
        Tell<IPressHandler>(heir, static handler => handler.OnPointerDown());
    }

    internal static void Dispatch()
    {
        if (Controls.PointerPressed) Begin();
        if (Controls.PointerHeld || Controls.PointerReleased) Drag();
        if (Controls.PointerReleased) End();
        if (Controls.Wheel != 0) Canvas.TopAt(Controls.Pointer)?.GetInParent<ScrollView>()?.TurnWheel(Controls.Wheel);

        // Things also move under a pointer that rests.
        if (Controls.PointerDelta == Vector2.Zero && Clock.RealTime < s_LookedAt + LookAgainAfter) return;
        s_LookedAt = Clock.RealTime;
        Hovered = s_Dragged is null ? AimAt(Controls.Pointer) : null;
    }

    static void Begin()
    {
        s_Hit = Canvas.TopAt(Controls.PressPoint);
        s_Pressed = AimAt(Controls.PressPoint);
        s_IsMeant = Aim.Pointer.Press();
        TextField.EndEditingUnless(s_Pressed);
        Tell<IPressHandler>(s_Pressed, static handler => handler.OnPointerDown());
    }

    static void Drag()
    {
        var way = Controls.Pointer - Controls.PressPoint;
        if (s_Dragged is not null) Tell<IDragHandler>(s_Dragged, static handler => handler.OnDrag(Controls.PointerDelta));
        else if (way.Length() > DragDistance && DragTarget(s_Hit, way) is { } dragged)
        {
            s_Dragged = dragged;
            if (!ReferenceEquals(dragged, s_Pressed)) LetGo();
            Tell<IDragHandler>(dragged, static handler => handler.OnDragStart());
            Tell<IDragHandler>(dragged, static handler => handler.OnDrag(Controls.Pointer - Controls.PressPoint));
        }

        // The hand that steers may come down on a button over the field.
        else if (way.Length() > StrokeDistance && Stick.Field is { } field && !ReferenceEquals(s_Pressed, field)) PassOn(field);
    }

    static void End()
    {
        var pressed = s_Pressed;
        var dragged = s_Dragged;
        var released = AimAt(Controls.Pointer);
        bool hasSteered = pressed?.Get<Stick>() is not null || IsStroke(pressed);
        bool clicked = dragged is null && ReferenceEquals(pressed, released) && s_IsMeant && Aim.Pointer.IsReady && !hasSteered;
        s_Hit = s_Dragged = null;
        LetGo();
        Aim.Pointer.EndPress();

        // A hand that has steered is where it was, and has not gone to what has come there.
        if (hasSteered) Aim.Pointer.Meet(released, Clock.RealTime);
        if (clicked && (!Stick.IsSteering || pressed?.Get<Pressable>() is not { } called || Shortcuts.Agree(called)))
            Tell<IPressHandler>(pressed, static handler => handler.OnPointerClick());
        Tell<IDragHandler>(dragged, static handler => handler.OnDragEnd());
    }

    // A hand that steers a fight strokes whatever has come over it.
    static bool IsStroke(SceneObject? pressed) => Stick.Field is { } field
        ? ReferenceEquals(pressed, field)
        : Stick.IsOnField && Canvas.TopDialog is not null && Vector2.Distance(Controls.Pointer, Controls.PressPoint) > StrokeDistance;

    // What the old place would hit as well has come to the pointer, and not the pointer to it. But a list that is being scrolled brings what the
    // player looks for.
    static SceneObject? AimAt(Vector2 point)
    {
        var target = PressTarget(Canvas.TopAt(point));
        bool isScrolled = target?.GetInParent<ScrollView>() is { } list && (list.IsEasing || list.Velocity != Vector2.Zero);
        if (isScrolled || !ReferenceEquals(target, Aim.Pointer.Target))
        {
            bool hasCome = !isScrolled && ReferenceEquals(target, PressTarget(Canvas.TopAt(s_AimedFrom)));
            if (hasCome) Aim.Pointer.Meet(target, Clock.RealTime);
            else Aim.Pointer.GoTo(target);
        }
        s_AimedFrom = point;
        return target;
    }

    static void LetGo()
    {
        Tell<IPressHandler>(s_Pressed, static handler => handler.OnPointerUp());
        s_Pressed = null;
    }

    /// <summary>Who takes a press on an object: it or the nearest one above it, unless a panel lies between.</summary>
    internal static SceneObject? PressTarget(SceneObject? hit)
    {
        if (hit is null || hit.Get<IPressHandler>() is not null) return hit;
        return hit.Get<Graphic>() is { Blocks: true } ? null : PressTarget(hit.Parent);
    }

    static SceneObject? DragTarget(SceneObject? hit, Vector2 way) =>
        hit is null || (hit.Get<IDragHandler>() is Component { IsLive: true } and IDragHandler handler && handler.TakesDrag(way))
            ? hit
            : DragTarget(hit.Parent, way);

    static void Tell<T>(SceneObject? target, Action<T> tell)
    {
        for (int i = 0; i < target?.Components.Count; i++)
        {
            if (target.Components[i] is T handler and Component { IsLive: true }) Log.Guard("Telling of the pointer", tell, handler);
        }
    }

    [OnReset]
    static void Reset()
    {
        s_Hit = null;
        s_Pressed = null;
        s_Dragged = null;
        Hovered = null;
        s_AimedFrom = Vector2.Zero;
        s_IsMeant = false;
        s_LookedAt = 0;
    }
}
