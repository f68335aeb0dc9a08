namespace Gildrun.Core;

/// <summary>Work on another thread that a routine can yield for. If the work fails, that is logged and the routine goes on.</summary>
public sealed class WaitForThreadedTask(Action work)
{
    readonly Task m_Task = Workers.Run(() => Log.Guard("Working on another thread", work));

    public bool isRunning => !m_Task.IsCompleted;

    public static implicit operator Wait(WaitForThreadedTask task) => Wait.For(task.m_Task);
}
