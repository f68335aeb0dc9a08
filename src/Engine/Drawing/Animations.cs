namespace Gildrun.Engine;

/// <summary>The step of the frame in which figures and effects move on, and then whatever follows a figure.</summary>
static class Animations
{
    static readonly List<Animated> s_Playing = [];
    static readonly List<BoneFollower> s_Following = [];

    public static void Add(Animated animated)
    {
        if (!animated.IsStepped) s_Playing.Add(animated);
        animated.IsStepped = true;
    }

    public static void Add(BoneFollower follower)
    {
        if (!follower.IsStepped) s_Following.Add(follower);
        follower.IsStepped = true;
    }

    public static void Step()
    {
        // Those that a listener adds meanwhile begin with the next frame.
        float game = Clock.Delta, real = MathF.Min(Clock.RealDelta, Clock.LongestFrame);
        for (int i = 0, count = s_Playing.Count; i < count; i++)
        {
            var animated = s_Playing[i];
            if (animated.IsLive) animated.Advance((animated.RealTime ? real : game) * animated.Speed);
        }
        for (int i = 0; i < s_Following.Count; i++)
            if (s_Following[i].IsLive) s_Following[i].Follow();

        s_Playing.RemoveAll(static animated => !(animated.IsStepped = animated.IsLive));
        s_Following.RemoveAll(static follower => !(follower.IsStepped = follower.IsLive));
    }

    [OnReset]
    static void Reset()
    {
        s_Playing.Clear();
        s_Following.Clear();
    }
}
