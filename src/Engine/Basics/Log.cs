namespace Gildrun.Engine;

/// <summary>Where everything that is worth a line goes; safe to call from any thread.</summary>
public static class Log
{
    static readonly HashSet<string> s_Said = [];

    /// <summary>Told of every line. The program writes them to a file; tests look for errors here.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Written?.Invoke(LogLevel.Info, message);

    public static void Warning(string message) => Written?.Invoke(LogLevel.Warning, message);

    public static void Error(string message) => Written?.Invoke(LogLevel.Error, message);

    /// <summary>Logs a failure together with what was being done.</summary>
    public static void Error(string doing, Exception failure) => Error($"{doing}: {failure}");

    /// <summary>Logs an error the first time only, for what would otherwise be said every frame.</summary>
    public static void ErrorOnce(string message)
    {
        lock (s_Said)
        {
            if (!s_Said.Add(message)) return;
        }
        Error(message);
    }

    /// <summary>Runs somebody else's code: a failure is logged and ends only that call, not those of an event's other listeners.</summary>
    public static void Guard(string doing, Action? call)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(call))
        {
            try { listener(); }
            catch (Exception failure) { Error(doing, failure); }
        }
    }

    /// <inheritdoc cref="Guard(string, Action?)"/>
    public static void Guard<T>(string doing, Action<T>? call, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(call))
        {
            try { listener(argument); }
            catch (Exception failure) { Error(doing, failure); }
        }
    }

    [OnReset]
    static void Reset()
    {
        lock (s_Said) s_Said.Clear();
    }
}
