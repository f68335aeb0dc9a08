using System.Numerics;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>How the bot touches the game: with the mouse, or by the keys or the pad alone, which lead to a control step by step.</summary>
static class Hand
{
    public const string Option = "[--input mouse|keys|pad]";

    // A list that scrolls after the focus needs a moment.
    const int FramesAKey = 12;

    // A way back that loses something takes no key that comes in haste.
    const int FramesToThink = 90;

    // How far a way must lean to one side to need that side's arrow too.
    const float Lean = 0.38f;

    static readonly (Vector2 Way, Key Key, Key PadButton)[] s_Arrows =
    [
        (Vector2.UnitY, Key.Up, Key.PadUp),
        (-Vector2.UnitY, Key.Down, Key.PadDown),
        (-Vector2.UnitX, Key.Left, Key.PadLeft),
        (Vector2.UnitX, Key.Right, Key.PadRight),
    ];

    static long s_NextKey;

    public enum Touch { OutOfReach, OnTheWay, Done }

    public static InputDevice Device { get; private set; }

    /// <summary>Where it steers the hero.</summary>
    public static Vector2 Way { get; private set; }

    /// <exception cref="UsageException">There is no such device.</exception>
    public static void Take(Arguments arguments) => Device = arguments.Text("input") switch
    {
        null or "mouse" => InputDevice.Mouse,
        "keys" => InputDevice.Keys,
        "pad" => InputDevice.Pad,
        var other => throw new UsageException($"There is no input \"{other}\""),
    };

    /// <summary>Clicks a control, or strikes the next key on the way to using it; to be called each frame until that is done.</summary>
    public static Touch Use(Component control)
    {
        if (Device == InputDevice.Mouse)
        {
            // What has only just come under the pointer is looked at first.
            bool isInReach = control.Get<Rect>() is { } rect && Canvas.Reaches(rect);
            return Controls.Click(control) ? Touch.Done : isInReach ? Touch.OnTheWay : Touch.OutOfReach;
        }
        if (control.Get<Pressable>() is not { IsUsable: true } target) return Touch.OutOfReach;
        if (Clock.Frame < s_NextKey) return Touch.OnTheWay;

        s_NextKey = Clock.Frame + (target is Button { Back: true, IsFree: false } ? FramesToThink : FramesAKey);
        var (key, touch) = NextKey(target);
        if (touch == Touch.Done && !Focus.Answers(target)) return Touch.OnTheWay;
        if (key != Key.None) Controls.Tap(key);
        return touch;
    }

    /// <summary>What a click anywhere does, where any key goes on.</summary>
    public static void GoOn(Vector2 point = default)
    {
        if (Device == InputDevice.Mouse) Controls.Click(point);
        else Controls.Tap(Either(Key.Enter, Key.PadA));
    }

    public static void GoBack() => Controls.Tap(Either(Key.Escape, Key.PadB));

    public static void Steer(Vector2 way)
    {
        if (Device == InputDevice.Mouse) Controls.Stick = way;
        else if (Device == InputDevice.Pad) Controls.PadStick = way;
        else
        {
            foreach (var (side, key, _) in s_Arrows)
            {
                bool isWanted = Vector2.Dot(way, side) > Lean;
                if (isWanted == Controls.Held(key)) continue;
                if (isWanted) Controls.Press(key);
                else Controls.Release(key);
            }
        }
        Way = way;
    }

    static (Key Key, Touch Touch) NextKey(Pressable target)
    {
        if (Shortcut(target) is var shortcut and not Key.None)
            return (shortcut, target is Button { Costs.IsAd: true } && !Focus.Asks(target) ? Touch.OnTheWay : Touch.Done);

        if (target is Button { Back: true })
        {
            // The first one only ends the writing.
            bool isWriting = TextField.Editing is { Text.Length: > 0 };
            return (Either(Key.Escape, Key.PadB), isWriting ? Touch.OnTheWay : Touch.Done);
        }
        if (Focus.WayTo(target) is not { } way)
        {
            // The home's tabs can be stepped through.
            var tabs = target.Object.GetInParent<UIBottomHome>()?.listBtn.Select(tab => tab.Get<Button>()!).Where(tab => Shortcut(tab) != Key.None);
            var nearer = tabs?.MinBy(tab => Vector2.Distance(tab.Rect.CanvasCenter, target.Rect.CanvasCenter));
            if (nearer is not null) return (Shortcut(nearer), Touch.OnTheWay);

            // What lies below a list follows its last line.
            bool isBelow = Focus.Selected is { } marked && (target.Rect.CanvasCenter.Y < marked.Rect.CanvasCenter.Y
                || marked.Object.GetInParent<ScrollView>() is { Horizontal: false, Normalized.Y: > 0.001f });
            return isBelow ? (Either(Key.Down, Key.PadDown), Touch.OnTheWay) : (Key.None, Touch.OutOfReach);
        }
        if (way == Vector2.Zero) return (Either(Key.Enter, Key.PadA), Touch.Done);

        var arrow = Array.Find(s_Arrows, arrow => arrow.Way == way);
        return (Either(arrow.Key, arrow.PadButton), Touch.OnTheWay);
    }

    static Key Shortcut(Pressable control) => Array.Find(control.Keys, key => Controls.DeviceOf(key) == Device);

    static Key Either(Key key, Key padButton) => Device == InputDevice.Pad ? padButton : key;

    [OnReset]
    static void Reset()
    {
        s_NextKey = 0;
        Device = InputDevice.Mouse;
        Way = Vector2.Zero;
    }
}
