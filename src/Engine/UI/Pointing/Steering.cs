namespace Gildrun.Engine;

/// <summary>Whether the keys steer a game or choose controls.</summary>
static class Steering
{
    // He changes keys meanwhile, and has seen the page that came over his game when he rests.
    const float SecondsOfRest = 0.5f;

    // A worn pad's stick never comes quite to rest.
    const float LeastPush = 0.5f;

    static readonly Key[] s_Letters = [Key.W, Key.A, Key.S, Key.D];

    // A key that is still held from the last page repeats, and must not wander through this one.
    static readonly HashSet<Key> s_PressedHere = [];

    static float s_SteeredAt;

    /// <summary>Whether arrows and the keys that mean "yes" are a game's, or were until just now.</summary>
    public static bool HasKeys => (Stick.IsOnField && (Canvas.TopDialog is null || GoesOn)) || Stick.IsSteering
        || (Focus.Game is { IsLive: true } game && Canvas.Reaches(game));

    /// <summary>Since when the topmost dialog is what it is.</summary>
    public static float PageCameAt { get; private set; }

    /// <summary>Whether a letter that steers has been struck. It may also be meant for a field.</summary>
    public static bool IsByLetter => Array.Exists(s_Letters, Controls.Struck);

    /// <summary>Whether it only repeats, since it is held.</summary>
    public static bool IsByHeldLetter => Array.Exists(s_Letters, static key => Controls.Struck(key) && !Controls.Pressed(key));

    static bool GoesOn => Clock.RealTime < s_SteeredAt + SecondsOfRest;

    /// <summary>Another dialog is the topmost. Over a game that he steers, the keys go on steering until he has let go of them for a moment.</summary>
    public static void MeetPage(bool isExpected)
    {
        s_PressedHere.Clear();
        PageCameAt = Clock.RealTime;
        s_SteeredAt = isExpected ? float.MinValue : PageCameAt;
    }

    /// <summary>The arrow that has been struck for the choice of controls.</summary>
    public static Vector2 Way()
    {
        if (GoesOn && Controls.Axis.Length() > LeastPush) s_SteeredAt = Clock.RealTime;
        if (HasKeys) return Vector2.Zero;

        if (Steps(Key.Left, Key.A, Key.PadLeft, Key.StickLeft)) return -Vector2.UnitX;
        if (Steps(Key.Right, Key.D, Key.PadRight, Key.StickRight)) return Vector2.UnitX;
        if (Steps(Key.Down, Key.S, Key.PadDown, Key.StickDown)) return -Vector2.UnitY;
        return Steps(Key.Up, Key.W, Key.PadUp, Key.StickUp) ? Vector2.UnitY : Vector2.Zero;
    }

    static bool Steps(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            if (Controls.Pressed(key)) s_PressedHere.Add(key);
            if (Controls.Struck(key) && s_PressedHere.Contains(key)) return true;
        }
        return false;
    }

    [OnReset]
    static void Reset()
    {
        s_PressedHere.Clear();
        PageCameAt = s_SteeredAt = float.MinValue;
    }
}
