namespace Gildrun.Engine;

// The directions of a pad, made alike to the arrow keys: its stick can be struck too, and what is held repeats.
public static partial class Controls
{
    const float Flick = 0.6f, RepeatAfter = 0.4f, RepeatEvery = 0.1f;

    static readonly Key[] s_Directions =
        [Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.StickLeft, Key.StickRight, Key.StickUp, Key.StickDown];

    static Key s_Flicked;
    static Vector2 s_FlickWay;
    static bool s_StickIsOut;
    static float s_RepeatsAt;

    // A stick that goes round, as in a fight, has flicked once: the next flick begins at its middle.
    static void FollowStick()
    {
        if (s_Flicked != Key.None && Vector2.Dot(PadStick, s_FlickWay) < Flick / 2)
        {
            s_Held[(int)s_Flicked] = false;
            s_Flicked = Key.None;
        }

        bool wasOut = s_StickIsOut;
        s_StickIsOut = PadStick.Length() >= (wasOut ? Flick / 2 : Flick);
        if (!s_StickIsOut || wasOut) return;

        (s_Flicked, s_FlickWay) = MathF.Abs(PadStick.X) > MathF.Abs(PadStick.Y)
            ? (PadStick.X < 0 ? Key.StickLeft : Key.StickRight, new Vector2(MathF.Sign(PadStick.X), 0))
            : (PadStick.Y < 0 ? Key.StickDown : Key.StickUp, new Vector2(0, MathF.Sign(PadStick.Y)));
        s_Held[(int)s_Flicked] = s_Pressed[(int)s_Flicked] = s_Struck[(int)s_Flicked] = true;
    }

    static void RepeatDirections()
    {
        bool isDue = Clock.RealTime >= s_RepeatsAt;
        foreach (var key in s_Directions)
        {
            if (Pressed(key)) s_RepeatsAt = Clock.RealTime + RepeatAfter;
            else if (isDue && Held(key))
            {
                s_Struck[(int)key] = true;
                s_RepeatsAt = Clock.RealTime + RepeatEvery;
            }
        }
    }
}
