using EngineLog = Gildrun.Engine.Log;

namespace Gildrun.Core;

/// <summary>The testers' log: silent unless test mode and its log switch are on. Errors are never held back.</summary>
public static class SimpleLog
{
    /// <summary>Ask this before building a costly text.</summary>
    public static bool IsOn => Constants.TEST_MODE && Constants.SHOW_LOG;

    public static void Log(object? value)
    {
        if (IsOn) EngineLog.Info(Text(value));
    }

    public static void Log(params ReadOnlySpan<object?> values)
    {
        if (IsOn) EngineLog.Info(Join(values));
    }

    public static void LogWarning(params ReadOnlySpan<object?> values)
    {
        if (IsOn) EngineLog.Warning(Join(values));
    }

    public static void LogError(params ReadOnlySpan<object?> values) => EngineLog.Error(Join(values));

    public static void LogObject(object? value)
    {
        if (IsOn) EngineLog.Info(value is null ? "null" : "Object: obj - " + Describe(value, Json.Write));
    }

    public static void LogEvent<T>(string name, IEnumerable<KeyValuePair<string, T>>? data)
    {
        if (!IsOn) return;

        string parameters = string.Concat((data ?? []).Select(entry => $"{entry.Key}:{Text(entry.Value)}  -  "));
        EngineLog.Info($"TRACKING: Log event:{name} ----> Params: {parameters}");
    }

    static string Join(ReadOnlySpan<object?> values) => string.Concat(values.ToArray().Select(value => Text(value) + " "));

    static string Text(object? value) => value is null ? "null" : Describe(value, thing => thing.ToString() ?? "null");

    // A log line must never fail its caller, whatever the value does when it is asked for its text.
    static string Describe(object value, Func<object, string> toText)
    {
        try { return toText(value); }
        catch (Exception failure) { return $"({value.GetType().Name}: {failure.Message})"; }
    }
}
