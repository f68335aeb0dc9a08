namespace Gildrun.Engine;

/// <summary>The controls that are called by a key of their own, or by a click on a fight's field.</summary>
static class Shortcuts
{
    const float SecondsToAgree = 3;

    // What takes an ad is called twice.
    static Pressable? s_Asked;
    static float s_AskedAt;

    /// <summary>Whether they ask for the same press once more.</summary>
    public static bool Ask(Pressable control) => ReferenceEquals(s_Asked, control) && Clock.RealTime < s_AskedAt + SecondsToAgree;

    /// <summary>The one whose key has been pressed. Tabs within a page are written after those that lead to it, and come first.</summary>
    public static Pressable? FindCalled()
    {
        var called = Canvas.FindUsable().FindAll(static control => control.Keys.Any(Controls.Pressed));
        return called.FindLast(IsOpen) ?? (called.Count > 0 && Focus.LeaveBubble() ? called.FindLast(IsOpen) : null);

        static bool IsOpen(Pressable control) => Canvas.Reaches(control.Rect);
    }

    /// <summary>Such a key stands beside those that steer, a click falls where the pointer steers, and one slip of the hand is no answer.</summary>
    public static bool Agree(Pressable called)
    {
        if (called is not Button { Costs.IsAd: true }) return true;

        bool isAsked = Ask(called);
        s_Asked = isAsked ? null : called;
        s_AskedAt = Clock.RealTime;
        return isAsked;
    }

    [OnReset]
    static void Reset() => s_Asked = null;
}
