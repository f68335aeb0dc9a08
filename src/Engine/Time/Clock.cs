namespace Gildrun.Engine;

/// <summary>Every time that the game reads. Game time follows <see cref="Scale"/>; real time never does.</summary>
public static class Clock
{
    /// <summary>A stalled frame counts as no more game time than this, before scaling.</summary>
    public const float LongestFrame = 0.1f;

    const float UsualStep = 0.02f;
    const float Smoothing = 0.2f;

    static DateTime? s_FakedUtc;
    static float s_FrameDelta;

    /// <summary>How fast game time runs; at 0 it stands still, and so does physics.</summary>
    public static float Scale { get; set => field = MathF.Max(0, value); } = 1;

    /// <summary>Seconds of game time in one physics step.</summary>
    public static float PhysicsStep { get; set; } = UsualStep;

    /// <summary>Game seconds since the last frame; inside a physics step, the length of that step.</summary>
    public static float Delta => InPhysicsStep ? PhysicsStep : s_FrameDelta;

    public static float SmoothDelta { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public static float Time => (float)ExactTime;

    /// <summary>Real seconds since the start, as of this frame.</summary>
    public static float RealTime => (float)ExactRealTime;

    /// <summary>The number of this frame.</summary>
    public static int Frame { get; private set; }

    /// <summary>How far drawing is from the last physics step to the next, from 0 to 1.</summary>
    public static float StepShare { get; internal set; }

    public static DateTime UtcNow => s_FakedUtc ?? DateTime.UtcNow;

    /// <summary>The device's local time. A faked calendar is the same everywhere: its local time is UTC.</summary>
    public static DateTime Now => s_FakedUtc is { } faked ? DateTime.SpecifyKind(faked, DateTimeKind.Local) : DateTime.Now;

    internal static double ExactTime { get; private set; }
    internal static double ExactRealTime { get; private set; }
    internal static bool InPhysicsStep { get; set; }

    /// <summary>A moment in UTC as the device's local time.</summary>
    public static DateTime ToLocal(DateTime utc) => s_FakedUtc is null ? utc.ToLocalTime() : DateTime.SpecifyKind(utc, DateTimeKind.Local);

    /// <summary>Sets the calendar, which from now on moves with the frames and not with the wall clock.</summary>
    public static void Fake(DateTime utcNow) => s_FakedUtc = DateTime.SpecifyKind(utcNow, DateTimeKind.Utc);

    internal static void Advance(float realSeconds)
    {
        Frame++;
        RealDelta = realSeconds;
        s_FrameDelta = MathF.Min(realSeconds, LongestFrame) * Scale;
        SmoothDelta = Scale == 0 ? 0 : float.Lerp(SmoothDelta, s_FrameDelta, Smoothing);
        ExactTime += s_FrameDelta;
        ExactRealTime += realSeconds;
        s_FakedUtc = s_FakedUtc?.AddSeconds(realSeconds);
    }

    [OnReset]
    static void Reset()
    {
        Scale = 1;
        PhysicsStep = UsualStep;
        Frame = 0;
        InPhysicsStep = false;
        s_FakedUtc = null;
        ExactTime = ExactRealTime = s_FrameDelta = SmoothDelta = RealDelta = StepShare = 0;
    }
}
