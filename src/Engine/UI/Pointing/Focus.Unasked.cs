namespace Gildrun.Engine;

// The mark that the player did not set. Whoever goes by keys sees what Enter will use, also on a screen that has just come, or where the
// marked control has gone.
public static partial class Focus
{
    // The mark comes at once, and moves on to what a screen begins with if that comes a moment after the rest. Presses that were meant for
    // what lay below are the business of the aim.
    const float SecondsToArrive = 0.3f, SecondsBetweenLooks = 0.3f, SecondsWithoutMark = 0.05f;

    static float s_LookedAt, s_CameUnasked;

    // The marked control, until he chooses it himself.
    static Pressable? s_Suggested;

    /// <summary>Whether a mark has only just come unasked.</summary>
    internal static bool IsArriving => Clock.RealTime < s_CameUnasked + SecondsToArrive;

    static bool IsTimeToLook =>
        Clock.RealTime >= s_LookedAt + (Selected is null || IsArriving ? SecondsWithoutMark : SecondsBetweenLooks);

    static void MarkUnasked()
    {
        s_LookedAt = Clock.RealTime;
        if (Steering.IsPlaying) LeaveKeysToGame();
        else if (Marked() is not { } marked)
        {
            MarkFirst();
            if (Marked() is not null) s_CameUnasked = Clock.RealTime;
        }
        else if (Claims.HasTaken(marked)) GoOnFrom(marked, isNewHere: false);
        else if (marked == s_Suggested && marked is not Button { LeadsOn: true })
        {
            if (Beginning.InsteadOf(marked) is { } better) Suggest(better, isNewHere: false);
            else GoOnFrom(marked, isNewHere: false);
        }
    }

    // No page moves under a player who has pressed no arrow, but a list goes on to what is still to be taken there. Whoever has taken the
    // last is not led away to the tabs: nothing is marked, and an arrow goes on from there.
    static void MarkFirst()
    {
        var first = Beginning.Unasked();
        if (GoOnFrom(first, isNewHere: true) || first is null) return;

        if (Claims.EndBefore(first)) Places.Last ??= Claims.LastUsed;
        else Suggest(first, isNewHere: true);
    }

    static bool GoOnFrom(Pressable? first, bool isNewHere)
    {
        if (Claims.FurtherOn(first) is not { } waiting) return false;

        Suggest(waiting, isNewHere);
        waiting.List?.Reveal(waiting.Rect);
        return true;
    }

    // A second press on what has told already closes that, and the mark goes where the page leads on, unless the next press would cost him
    // something there. Where nothing leads on, whoever has gone there by arrows stays.
    static void LeadOnFrom(Pressable told)
    {
        bool isChosen = told != s_Suggested;
        s_ChangedAt = Clock.RealTime;
        bool wasInBubble = LeaveBubble();
        if (!wasInBubble) Selected = null;
        if (wasInBubble || !isChosen || Beginning.WayOn() is not null) MarkFirst();
        if (Selected is null or Button { Takes: true }) Mark(told, isNewHere: false);
    }

    // What is free needs only to have been on the screen. Of what takes something, the mark must have been seen, too, and of what has come
    // over a fight: there it comes late, and he has looked at the page without one.
    static void Suggest(Pressable control, bool isNewHere)
    {
        bool mustBeSeen = control is Button { Takes: true } || (isNewHere && Stick.IsOnField);
        AimAt(control, mustBeSeen ? Clock.RealTime : s_ChangedAt);
        Mark(control, isNewHere);
        s_Suggested = control;
    }
}
