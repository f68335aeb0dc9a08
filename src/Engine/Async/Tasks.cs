using System.Runtime.CompilerServices;

namespace Gildrun.Engine;

/// <summary>What the game does with tasks besides awaiting them.</summary>
public static class Tasks
{
    /// <summary>Lets a task run by itself; a failure is logged, a cancellation is not.</summary>
    public static void Forget(this Task task, [CallerMemberName] string caller = "") => task.ContinueWith(
        failed => Log.Error($"A task begun by {caller}", failed.Exception!.GetBaseException()),
        CancellationToken.None,
        TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously,
        TaskScheduler.Default);

    /// <summary>Waits for a task, but no longer than some real time. Answers whether the task ended first.</summary>
    public static async Task<bool> Within(this Task task, float realSeconds) =>
        await Task.WhenAny(task, Later.RealSeconds(realSeconds)) == task;
}
