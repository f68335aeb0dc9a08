namespace Gildrun.Engine;

public static partial class Controls
{
    static float s_RumblesUntil;

    public static bool IsRumbling => Clock.RealTime < s_RumblesUntil;

    /// <summary>Shakes the game pad, if there is one, for so many real seconds.</summary>
    public static void Rumble(float seconds) => s_RumblesUntil = MathF.Max(s_RumblesUntil, Clock.RealTime + seconds);
}
