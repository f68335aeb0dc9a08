namespace Gildrun.Engine;

// When a key is meant for the controls: not while it is held from before a dialog, nor while somebody still steers.
public static partial class Focus
{
    // A dialog may leave in the moment in which the player answers it, and another may be about to follow. What he has chosen himself
    // need not wait.
    const float SecondsToUncover = 0.6f;

    // Whoever steers does not see at once what has come over his game, and changes keys meanwhile. He has seen it when he rests.
    const float SecondsToNotice = 0.5f, SecondsOfRest = 0.15f, MostSecondsToNotice = 5;

    // A key that is still held from the fight repeats, and must not wander through the popup that has just come up.
    static readonly HashSet<Key> s_PressedInDialog = [];

    static Canvas? s_Dialog;
    static float s_DialogCame, s_LastSteered, s_UncoveredUntil;

    static void NoteDialog()
    {
        if (ReferenceEquals(s_Dialog, Canvas.TopDialog)) return;

        s_PressedInDialog.Clear();
        s_UncoveredUntil = s_Dialog is not null && Canvas.TopDialog is null ? Clock.RealTime + SecondsToUncover : 0;
        s_DialogCame = Clock.RealTime;
        s_NextLook = Clock.RealTime + SecondsToArrive;
        s_Dialog = Canvas.TopDialog;
    }

    // Letters write, and left and right move the caret.
    static bool LeavesField(Vector2 way) => way.Y != 0 && !Controls.Struck(Key.W) && !Controls.Struck(Key.S);

    static Vector2 Way()
    {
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
}
