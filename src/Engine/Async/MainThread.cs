using System.Collections.Concurrent;

namespace Gildrun.Engine;

/// <summary>The way from any thread to the one that plays the frames. Awaits come back through it.</summary>
public static class MainThread
{
    static Context s_Context = new();
    static int s_ThreadId;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == s_ThreadId;

    /// <summary>Runs an action at the start of the next frame, in the order of posting.</summary>
    public static void Post(Action action) => s_Context.Actions.Enqueue(action);

    internal static void Adopt()
    {
        s_ThreadId = Environment.CurrentManagedThreadId;
        SynchronizationContext.SetSynchronizationContext(s_Context);
    }

    /// <summary>
    /// Before an await or an answer: a host that calls in between two frames, as a test runner does, brings a context of its own.
    /// </summary>
    internal static void Reclaim()
    {
        if (IsCurrent) Adopt();
    }

    internal static void Drain()
    {
        var actions = s_Context.Actions;
        for (int left = actions.Count; left > 0 && actions.TryDequeue(out var action); left--) Log.Guard("A queued action", action);
    }

    // A new context, so that what was awaited before a reset never resumes after it.
    [OnReset]
    static void Reset() => s_Context = new Context();

    sealed class Context : SynchronizationContext
    {
        public ConcurrentQueue<Action> Actions { get; } = new();

        public override void Post(SendOrPostCallback call, object? state) => Actions.Enqueue(() => call(state));
    }
}
