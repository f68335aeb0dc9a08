namespace Gildrun.Engine;

// The window, tests and bots all feed the same queue, and the next frame takes from it.
public static partial class Controls
{
    static readonly Queue<InputEvent> s_Events = [];

    enum InputKind { Move, PointerDown, PointerUp, Wheel, KeyDown, KeyUp, Letter }

    readonly record struct InputEvent(InputKind Kind, Vector2 Point = default, Key Key = Key.None, char Letter = '\0');

    public static void MovePointer(Vector2 point) => s_Events.Enqueue(new(InputKind.Move, point));

    public static void PressPointer(Vector2 point) => s_Events.Enqueue(new(InputKind.PointerDown, point));

    public static void ReleasePointer(Vector2 point) => s_Events.Enqueue(new(InputKind.PointerUp, point));

    /// <summary>Presses and releases the pointer; whatever lies on top there gets the click in the next frame.</summary>
    public static void Click(Vector2 point)
    {
        PressPointer(point);
        ReleasePointer(point);
    }

    /// <summary>
    /// Clicks the middle of a control as a player would. False, and no click, when it is hidden or covered, or has only just come under the
    /// pointer: he would see it first.
    /// </summary>
    public static bool Click(Component control)
    {
        if (control.Get<Rect>() is not { } rect || !Canvas.Reaches(rect) || !Pointing.Answers(control.Object)) return false;
        Click(rect.CanvasCenter);
        return true;
    }

    public static void TurnWheel(float notches) => s_Events.Enqueue(new(InputKind.Wheel, new Vector2(0, notches)));

    public static void Press(Key key) => s_Events.Enqueue(new(InputKind.KeyDown, Key: key));

    public static void Release(Key key) => s_Events.Enqueue(new(InputKind.KeyUp, Key: key));

    public static void Tap(Key key)
    {
        Press(key);
        Release(key);
    }

    public static void Type(ReadOnlySpan<char> letters)
    {
        foreach (char letter in letters) s_Events.Enqueue(new(InputKind.Letter, Letter: letter));
    }

    /// <summary>Lets go of everything: a window without focus is not told of releases.</summary>
    public static void ReleaseAll()
    {
        for (int key = 0; key < s_KeyCount; key++)
        {
            // Escape acts on its release, and this one is not the player's: it is a part of the desktop's own shortcuts.
            if ((Key)key is Key.Escape or Key.PadB) s_Held[key] = false;
            else if (s_Held[key]) Release((Key)key);
        }
        if (PointerHeld) ReleasePointer(Pointer);
        PadStick = Vector2.Zero;
    }

    /// <summary>Takes the waiting events. What would hide an earlier one of this frame waits for the next, so that none is lost.</summary>
    internal static void BeginFrame()
    {
        ForgetLastFrame();
        while (s_Events.TryPeek(out var next) && FitsThisFrame(next)) Apply(s_Events.Dequeue());
        FollowStick();
        RepeatDirections();
    }

    static bool FitsThisFrame(in InputEvent next) => next.Kind switch
    {
        InputKind.Move or InputKind.PointerDown => !PointerReleased,
        // A held key repeats with its letter: waiting for each would leave a slow machine seconds behind its player.
        InputKind.KeyDown => !Released(next.Key) && (Held(next.Key) || s_Typed.Length == 0),
        _ => true,
    };

    static void Apply(in InputEvent happened)
    {
        if (happened.Kind is InputKind.Move or InputKind.PointerDown or InputKind.PointerUp)
        {
            PointerDelta += happened.Point - Pointer;
            Pointer = happened.Point;
        }

        int key = (int)happened.Key;
        if (happened.Kind == InputKind.PointerDown) Device = InputDevice.Mouse;
        else if (happened.Kind == InputKind.KeyDown) Device = DeviceOf(happened.Key);
        switch (happened.Kind)
        {
            case InputKind.PointerDown when !PointerHeld:
                PointerHeld = true;
                PointerPressed = true;
                PressPoint = Pointer;
                break;
            case InputKind.PointerUp when PointerHeld:
                PointerHeld = false;
                PointerReleased = true;
                break;
            case InputKind.Wheel:
                Wheel += happened.Point.Y;
                break;
            case InputKind.KeyDown:
                s_Pressed[key] |= !s_Held[key];
                AnyKeyPressed |= !s_Held[key];
                s_Held[key] = s_Struck[key] = true;
                break;
            case InputKind.KeyUp when s_Held[key]:
                s_Held[key] = false;
                s_Released[key] = true;
                break;
            case InputKind.Letter when !char.IsControl(happened.Letter):
                s_Typed.Append(happened.Letter);
                break;
        }
    }
}
