namespace Gildrun.Engine;

// When a key is meant for the controls: not while it is held from before a dialog, nor while somebody still steers.
public static partial class Focus
{
    // Whoever steers does not see at once what has come over his game, and changes keys meanwhile. He has seen it when he rests.
    const float SecondsToNotice = 0.5f, SecondsOfRest = 0.4f, SecondsToSee = 0.3f, MostSecondsToNotice = 5;

    const float SecondsToAgree = 3;

    // From the last step in a fight to the first look at the page that its end leads to.
    const float SecondsAfterGame = 10;

    // A key that is still held from the fight repeats, and must not wander through the popup that has just come up.
    static readonly HashSet<Key> s_PressedInDialog = [];

    static readonly Key[] s_Letters = [Key.W, Key.A, Key.S, Key.D];

    static Canvas? s_Dialog;
    static float s_DialogCame = float.MinValue, s_LastSteered = float.MinValue, s_PlayedAt = float.MinValue;

    // What has been called by its own key and takes an ad.
    static Pressable? s_Asked;
    static float s_AskedAt;

    /// <summary>Whether its own key has been pressed, and takes the ad when it is pressed once more.</summary>
    public static bool Asks(Pressable control) => ReferenceEquals(s_Asked, control) && Clock.RealTime < s_AskedAt + SecondsToAgree;

    static void NoteDialog()
    {
        if (ReferenceEquals(s_Dialog, Canvas.TopDialog)) return;

        // One after the other may come over a fight that is about to begin, and the player already walks. A question is no such one: the
        // page that asks stays below it.
        bool isAsked = s_Dialog is { IsLive: true, IsDialog: true };
        if (IsShown && Stick.IsOnField && Canvas.TopDialog?.OpenedAt > s_DialogCame && !isAsked) LeaveKeysToGame();

        s_PressedInDialog.Clear();
        s_Aim.Meet(null, s_DialogCame = Clock.RealTime);
        s_LookedAt = float.MinValue;
        s_Dialog = Canvas.TopDialog;
    }

    // A letter that is held to go down a page passes through its fields.
    static bool IsLedByLetter => Array.Exists(s_Letters, static key => Controls.Struck(key) && !Controls.Pressed(key));

    // Letters write, and left and right move the caret through what is written.
    static bool LeavesField(Vector2 way) =>
        !Array.Exists(s_Letters, Controls.Struck) && (way.Y != 0 || (way.X != 0 && TextField.Editing is { Text.Length: 0 }));

    // Who steers a fight by letters goes on with them before he has seen what came over it. To what takes something there or shows only a
    // tip, arrows alone lead, unless he has looked for long at an offer that has nothing else.
    static bool KeyLeadsTo(Pressable control)
    {
        if (s_Dialog is null || !Array.Exists(s_Letters, Controls.Struck)) return true;

        // He also goes on with them when it has ended, and the next page shows its prizes.
        bool tells = control is Button { Tells: true };
        if (tells && Clock.RealTime < s_PlayedAt + SecondsAfterGame) return false;

        bool isForArrows = Stick.IsOnField && (tells || control is Button { ComesLast: true } or Button { Takes: true });
        return !isForArrows || (!IsShown && Clock.RealTime >= s_DialogCame + MostSecondsToNotice);
    }

    // Such a key stands beside those that steer, and one slip of the hand is no answer.
    static bool IsAgreed(Pressable called)
    {
        if (called is not Button { Costs.IsAd: true }) return true;

        bool isAsked = Asks(called);
        s_Asked = isAsked ? null : called;
        s_AskedAt = Clock.RealTime;
        return isAsked;
    }

    static Vector2 Way()
    {
        if (StillSteers()) return Vector2.Zero;

        if (Steps(Key.Left, Key.A, Key.PadLeft, Key.StickLeft)) return -Vector2.UnitX;
        if (Steps(Key.Right, Key.D, Key.PadRight, Key.StickRight)) return Vector2.UnitX;
        if (Steps(Key.Down, Key.S, Key.PadDown, Key.StickDown)) return -Vector2.UnitY;
        return Steps(Key.Up, Key.W, Key.PadUp, Key.StickUp) ? Vector2.UnitY : Vector2.Zero;
    }

    // Until a mark tells him that the keys choose now.
    static bool StillSteers()
    {
        if (s_Dialog is null || !Stick.IsOnField || IsPlaying) return false;
        if (IsShown) return Clock.RealTime < s_CameUnasked + SecondsToSee;

        float now = Clock.RealTime;
        bool rests = now >= s_LastSteered + SecondsOfRest;
        if (Controls.Axis != Vector2.Zero && !IsDrifting(now)) s_LastSteered = now;
        return now < s_DialogCame + SecondsToNotice || !rests;
    }

    // A worn pad's stick never comes to rest. A key does, however long it is held.
    static bool IsDrifting(float now) => Controls.Axis == Controls.PadStick && now >= s_DialogCame + MostSecondsToNotice;

    // A letter stands for its control alone, but Enter goes to whatever there is.
    static bool IsMeant(Pressable called)
    {
        if (!called.Keys.Contains(Key.Enter)) return true;

        var aim = new Aim();
        aim.Meet(called.Object, LastChange);
        return aim.IsReady;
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
}
