using System.Text;

namespace Gildrun.Engine;

/// <summary>What the player does in this frame: one pointer, keys, pad buttons, and one axis that everything steers.</summary>
public static partial class Controls
{
    internal const float PadDeadZone = 0.25f;

    static readonly int s_KeyCount = Enum.GetValues<Key>().Length;
    static readonly bool[] s_Held = new bool[s_KeyCount];
    static readonly bool[] s_Pressed = new bool[s_KeyCount];
    static readonly bool[] s_Released = new bool[s_KeyCount];
    static readonly bool[] s_Struck = new bool[s_KeyCount];
    static readonly StringBuilder s_Typed = new();

    /// <summary>Where the mouse or the first finger is, in canvas units from the middle of the view.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>How far the pointer has moved since the last frame.</summary>
    public static Vector2 PointerDelta { get; private set; }

    /// <summary>Where the pointer last went down.</summary>
    public static Vector2 PressPoint { get; private set; }

    public static bool PointerHeld { get; private set; }
    public static bool PointerPressed { get; private set; }
    public static bool PointerReleased { get; private set; }

    /// <summary>Notches that the wheel was turned in this frame; up is positive.</summary>
    public static float Wheel { get; private set; }

    public static bool AnyKeyPressed { get; private set; }

    /// <summary>What the player used last.</summary>
    public static InputDevice Device { get; private set; }

    /// <summary>The deflection of the on-screen stick; a bot steers by setting it.</summary>
    public static Vector2 Stick { get; set; }

    /// <summary>The deflection of the pad's left stick.</summary>
    public static Vector2 PadStick
    {
        get;
        set
        {
            field = value.Length() < PadDeadZone ? Vector2.Zero : value.Limited(1);
            if (field != Vector2.Zero) Device = InputDevice.Pad;
        }
    }

    /// <summary>Where keys, pad and on-screen stick steer together; at most 1 long. Keys that write do not steer.</summary>
    public static Vector2 Axis
    {
        get
        {
            if (TextField.Editing is not null) return (PadStick + Stick).Limited(1);

            float x = AnyHeld(Key.Right, Key.D, Key.PadRight) - AnyHeld(Key.Left, Key.A, Key.PadLeft);
            float y = AnyHeld(Key.Up, Key.W, Key.PadUp) - AnyHeld(Key.Down, Key.S, Key.PadDown);
            return (new Vector2(x, y) + PadStick + Stick).Limited(1);
        }
    }

    /// <summary>The letters that were typed in this frame.</summary>
    public static string Typed => s_Typed.ToString();

    public static bool Held(Key key) => s_Held[(int)key];

    public static bool Pressed(Key key) => s_Pressed[(int)key];

    public static bool Released(Key key) => s_Released[(int)key];

    /// <summary>Pressed in this frame, or repeating because it is held.</summary>
    public static bool Struck(Key key) => s_Struck[(int)key];

    public static InputDevice DeviceOf(Key key) => key >= Key.PadLeft ? InputDevice.Pad : InputDevice.Keys;

    static int AnyHeld(Key arrow, Key letter, Key pad) => Held(arrow) || Held(letter) || Held(pad) ? 1 : 0;

    static void ForgetLastFrame()
    {
        Array.Clear(s_Pressed);
        Array.Clear(s_Released);
        Array.Clear(s_Struck);
        s_Typed.Clear();
        PointerPressed = PointerReleased = AnyKeyPressed = false;
        PointerDelta = Vector2.Zero;
        Wheel = 0;
    }

    [OnReset]
    static void Reset()
    {
        ForgetLastFrame();
        Array.Clear(s_Held);
        s_Events.Clear();
        Pointer = PressPoint = Stick = PadStick = Vector2.Zero;
        PointerHeld = false;
        Device = InputDevice.Mouse;
        s_Flicked = Key.None;
        s_StickIsOut = false;
        s_RepeatsAt = 0;
        s_RumblesUntil = 0;
    }
}
