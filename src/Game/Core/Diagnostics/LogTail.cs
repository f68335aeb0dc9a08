namespace Gildrun.Core;

/// <summary>The last lines of the log, for the testers' console.</summary>
public static class LogTail
{
    const int MostLines = 200;

    static readonly Queue<string> s_Lines = [];
    static bool s_IsKept;

    /// <summary>Grows with every line, so that a reader knows when to look again.</summary>
    public static int Count { get; private set; }

    /// <summary>From now on the lines are kept; asking again changes nothing.</summary>
    public static void Begin()
    {
        if (s_IsKept) return;
        s_IsKept = true;
        Log.Written += Keep;
    }

    /// <summary>The lines, the newest last.</summary>
    public static List<string> Read()
    {
        lock (s_Lines) return [.. s_Lines];
    }

    static void Keep(LogLevel level, string line)
    {
        lock (s_Lines)
        {
            if (s_Lines.Count == MostLines) s_Lines.Dequeue();
            s_Lines.Enqueue($"{Clock.Now:HH:mm:ss} {(level == LogLevel.Info ? "" : $"{level}: ")}{line}");
            Count++;
        }
    }

    [OnReset]
    static void Reset()
    {
        lock (s_Lines) s_Lines.Clear();
    }
}
