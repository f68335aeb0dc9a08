namespace Gildrun.UI;

/// <summary>The keys that step through a row of tabs, so that nobody has to walk back to it from the end of a long list.</summary>
public static class TabKeys
{
    static readonly Key[] s_Before = [Key.Q, Key.PadL], s_After = [Key.E, Key.PadR];

    /// <summary>Gives them to the next open tabs on both sides of the chosen one.</summary>
    public static void Give<T>(IReadOnlyList<T> tabs, int chosen, Func<T, Pressable> controlOf, Func<T, bool> isOpen)
    {
        int before = chosen - 1, after = chosen + 1;
        while (before >= 0 && !isOpen(tabs[before])) before--;
        while (after < tabs.Count && !isOpen(tabs[after])) after++;
        for (int index = 0; index < tabs.Count; index++)
            controlOf(tabs[index]).Keys = index == before ? s_Before : index == after ? s_After : [];
    }
}
