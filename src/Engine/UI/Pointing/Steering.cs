namespace Gildrun.Engine;

/// <summary>Whether the keys steer a game or choose on the page that has come over it, which the player does not see at once.</summary>
static class Steering
{
    // He changes keys meanwhile, and has seen the page when he rests.
    const float SecondsToNotice = 0.5f, SecondsOfRest = 0.4f, MostSecondsToNotice = 5;

    // From the last step in a fight to the first look at the page that its end leads to.
    const float SecondsAfterGame = 10;

    static readonly Key[] s_Letters = [Key.W, Key.A, Key.S, Key.D];

    // A key that is still held from the fight repeats, and must not wander through the popup that has just come up.
    static readonly HashSet<Key> s_PressedHere = [];

    static float s_SteeredAt, s_PlayedAt;

    // The player has called the topmost dialog himself.
    static bool s_IsExpected;

    /// <summary>Whether a game has the keys.</summary>
    public static bool IsPlaying => Stick.IsSteering || (Focus.Game is { IsLive: true } game && Canvas.Reaches(game));

    /// <summary>Since when the topmost dialog is what it is.</summary>
    public static float PageCameAt { get; private set; }

    /// <summary>Whether he still steers the game that a dialog covers, until a mark tells him that the keys choose now.</summary>
    public static bool GoesOn
    {
        get
        {
            if (Canvas.TopDialog is null || !Stick.IsOnField || IsPlaying || s_IsExpected) return false;
            if (Focus.IsShown) return Focus.IsArriving;
            return Clock.RealTime < MathF.Max(PageCameAt + SecondsToNotice, s_SteeredAt + SecondsOfRest);
        }
    }

    /// <summary>Whether a letter that steers has been struck. It may also be meant for a field.</summary>
    public static bool IsByLetter => Array.Exists(s_Letters, Controls.Struck);

    /// <summary>Whether it only repeats, since it is held.</summary>
    public static bool IsByHeldLetter => Array.Exists(s_Letters, static key => Controls.Struck(key) && !Controls.Pressed(key));

    /// <summary>The keys belong to a game.</summary>
    public static void Play()
    {
        s_PressedHere.Clear();
        s_PlayedAt = Clock.RealTime;
    }

    /// <summary>Another dialog is the topmost.</summary>
    public static void MeetPage(bool isExpected)
    {
        s_IsExpected = isExpected;
        s_PressedHere.Clear();
        PageCameAt = Clock.RealTime;
    }

    /// <summary>The arrow that has been struck for the choice of controls.</summary>
    public static Vector2 Way()
    {
        bool goesOn = GoesOn;
        if (Controls.Axis != Vector2.Zero && !Focus.IsShown && !IsDrifting) s_SteeredAt = Clock.RealTime;
        if (goesOn) return Vector2.Zero;

        if (Steps(Key.Left, Key.A, Key.PadLeft, Key.StickLeft)) return -Vector2.UnitX;
        if (Steps(Key.Right, Key.D, Key.PadRight, Key.StickRight)) return Vector2.UnitX;
        if (Steps(Key.Down, Key.S, Key.PadDown, Key.StickDown)) return -Vector2.UnitY;
        return Steps(Key.Up, Key.W, Key.PadUp, Key.StickUp) ? Vector2.UnitY : Vector2.Zero;
    }

    /// <summary>
    /// Whether what has been struck may lead to a control. Who steers by letters goes on with them before he has seen what came over the
    /// fight, and they lead to nothing that wants an arrow, unless he has looked for long at an offer that has nothing else.
    /// </summary>
    public static bool LeadsTo(Pressable control)
    {
        if (Canvas.TopDialog is null || !IsByLetter) return true;

        // He also goes on with them when it has ended, and the next page shows its prizes.
        if (control is Button { Tells: true } && Clock.RealTime < s_PlayedAt + SecondsAfterGame) return false;

        return !Stick.IsOnField || !Beginning.WantsArrow(control) || (IsLongHere && Beginning.Unasked() is null);
    }

    static bool IsLongHere => Clock.RealTime >= PageCameAt + MostSecondsToNotice;

    // A worn pad's stick never comes to rest. A key does, however long it is held.
    static bool IsDrifting => IsLongHere && Controls.Axis == Controls.PadStick;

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
        s_IsExpected = false;
        PageCameAt = s_SteeredAt = s_PlayedAt = float.MinValue;
    }
}
