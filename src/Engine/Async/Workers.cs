namespace Gildrun.Engine;

/// <summary>Jobs for other threads. Their result, or their failure, reaches the waiter on the main thread.</summary>
public static class Workers
{
    static readonly Queue<Action> s_Waiting = [];

    /// <summary>For runs that must repeat exactly: each job is done at the next frame boundary, in the order of the requests.</summary>
    public static bool InOrder { get; set; }

    public static Task Run(Action job) => Run(() =>
    {
        job();
        return true;
    });

    public static Task<T> Run<T>(Func<T> job)
    {
        MainThread.Reclaim();
        if (!InOrder) return Task.Run(job);

        var answer = new Answer<T>();
        s_Waiting.Enqueue(() =>
        {
            try { answer.Give(job()); }
            catch (Exception failure) { answer.Fail(failure); }
        });
        return answer.Task;
    }

    internal static void HandIn()
    {
        for (int left = s_Waiting.Count; left > 0; left--) s_Waiting.Dequeue()();
    }

    [OnReset]
    static void Reset()
    {
        s_Waiting.Clear();
        InOrder = false;
    }
}
