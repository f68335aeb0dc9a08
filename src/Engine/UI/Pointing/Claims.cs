namespace Gildrun.Engine;

/// <summary>One claim leads to the next: what still waits in the list that the player is using.</summary>
static class Claims
{
    static ScrollView? s_List;

    // What he has last taken that waited for him.
    static Pressable? s_Taken;

    /// <summary>What he has last used in that list.</summary>
    public static Pressable? LastUsed { get; private set; }

    public static void Note(Pressable used)
    {
        if (used.List is { } list) (s_List, LastUsed) = (list, used);
        s_Taken = used is Button { ComesFirst: true } ? used : null;
    }

    /// <summary>Whether he has taken what waited there, and the button has nothing more to give.</summary>
    public static bool HasTaken(Pressable control) => control == s_Taken && control is Button { ComesFirst: false, IsGrey: true };

    /// <summary>What waits out of sight in his list, or where it would begin with what is grey.</summary>
    public static Pressable? FurtherOn(Pressable? first)
    {
        if (first is Button { LeadsOn: true } or Button { ComesFirst: true }) return null;

        var list = (first is Button { IsGrey: true } ? first.List : null) ?? s_List;
        return list is { IsLive: true } ? ChoicesIn(list).FindAll(Waits).MinBy(Beginning.ReadingOrder) : null;

        static bool Waits(Pressable control) => control is Button { ComesFirst: true } && !Beginning.WantsArrow(control);
    }

    /// <summary>Whether nothing waits any more, and the mark would leave his list for the tabs.</summary>
    public static bool EndBefore(Pressable next) =>
        next is Toggle && s_List is { IsLive: true } list && next.List != list && ChoicesIn(list).Count > 0;

    static List<Pressable> ChoicesIn(ScrollView list) => Arrows.FindChoices().FindAll(control => control.List == list);

    [OnReset]
    static void Reset()
    {
        s_List = null;
        s_Taken = LastUsed = null;
    }
}
