namespace Gildrun.Engine;

/// <summary>The layout work that is waiting. It is done once before drawing; a frame in which nothing changed has none.</summary>
public static class Layouts
{
    const int MostSteps = 100_000;

    static readonly Queue<IArranged> s_Waiting = [];
    static readonly HashSet<IArranged> s_Asked = [];
    static bool s_Working;

    /// <summary>Does the waiting work at once, for code that reads sizes or places right after changing them.</summary>
    public static void Rebuild()
    {
        if (s_Working) return;

        s_Working = true;
        for (int step = 0; step < MostSteps && s_Waiting.TryDequeue(out var next); step++)
        {
            s_Asked.Remove(next);
            if (next.IsLive) Log.Guard("Laying out", static arranged => arranged.Arrange(), next);
        }
        if (s_Waiting.Count > 0) Log.ErrorOnce($"The layout of {s_Waiting.Peek()} does not come to rest");
        s_Working = false;
    }

    internal static void Ask(IArranged arranged)
    {
        if (arranged.IsLive && s_Asked.Add(arranged)) s_Waiting.Enqueue(arranged);
    }

    [OnReset]
    static void Reset()
    {
        s_Waiting.Clear();
        s_Asked.Clear();
    }
}
