using Gildrun.Data;
using static Gildrun.Net.TaskConstant;

namespace Gildrun.Net;

public sealed partial class UpdateTaskMgr
{
    static DBService Store => DBService.getInstance();

    static DBUpdateTask? Registration => Store.GetPendingTaskByNameCode(TASK_CREATE_PLAYER, null, RetryLimit);

    /// <summary>Adds a row, unless it brings a piece of state that a waiting row already stands for.</summary>
    public static void CreateTask(string name, string type, string data)
    {
        if (type != TYPE_INCREMENT && HasTwin(name, data)) return;
        Store.InsertNew(new DBUpdateTask { name_code = name, type = type, data = data });
    }

    /// <summary>Adds a row that holds the whole of something, so that those which wait with an older state are dropped.</summary>
    public static void CreateLatest(string name, string data)
    {
        if (HasTwin(name, data)) return;

        Store.Transaction(() =>
        {
            Store.DropPendingTasks(name, except: s_Instance?.m_Sending.Find(row => row.name_code == name)?.id ?? 0);
            CreateTask(name, TYPE_OVERRIDE, data);
        });
    }

    /// <summary>
    /// Adds a row of which one is enough. It takes the place of the one that waits, gives way to it, or comes besides it when the answer
    /// is null.
    /// </summary>
    public static void KeepOne(string name, string data, Func<string, bool?> replaces)
    {
        var waiting = Store.GetPendingTaskByNameCode(name, null, int.MaxValue);

        // The row on its way cannot be changed any more.
        if (waiting is null || IsOnItsWay(waiting) || replaces(waiting.data) is not { } isWanted)
        {
            CreateTask(name, TYPE_INCREMENT, data);
            return;
        }
        if (!isWanted) return;

        waiting.data = data;
        Store.UpdateItem(waiting);
    }

    /// <summary>The waiting rows that failed at most so often, oldest first; below 1 there is no such limit.</summary>
    public static List<DBUpdateTask> GetPendingTask(int retryLimit = RetryLimit) => Store.GetPendingUpdateTask(retryLimit);

    /// <summary>Whether a row of that name has yet to reach the server, with tries left or not.</summary>
    public static bool IsTaskExist(string name) => Store.GetPendingTaskByNameCode(name, null, int.MaxValue) is not null;

    /// <summary>Whether the server has heard of every change.</summary>
    public static bool IsAllSent() => Store.GetOldestPendingTask(int.MaxValue) is null;

    /// <summary>Calls off all that waits, for a save that is about to be replaced.</summary>
    public static void CallOffAll() => SetTaskComplete(GetPendingTask(retryLimit: 0));

    /// <summary>Calls off the guest's registration, after a sign-in has brought an account.</summary>
    public static void SetCreatePlayerFalse()
    {
        if (Registration is { } row) SetTaskComplete(row);
    }

    /// <summary>A registration goes first even when it was queued late, since no other row can be sent without it.</summary>
    static DBUpdateTask? NextRow() => Registration ?? Store.GetOldestPendingTask(RetryLimit);

    static bool HasTwin(string name, string data)
    {
        // Where order matters only the newest row counts: after A and B, another A must be sent.
        var twin = Store.GetPendingTaskByNameCode(name, Ordered.Contains(name) ? null : data, RetryLimit);

        // The row on its way has read its record already, and knows nothing of this change.
        return twin?.data == data && !IsOnItsWay(twin);
    }

    static bool IsOnItsWay(DBUpdateTask row) => s_Instance is { } outbox && outbox.m_Sending.Exists(sent => sent.id == row.id);

    /// <summary>
    /// Rows that ran out of tries get new ones. Newer states that passed them go out again, so that the newest still wins.
    /// </summary>
    static void RenewTries() => Store.Transaction(() =>
    {
        foreach (string name in Ordered) Store.ReopenOvertakers(name);
        Store.RenewPendingTasks();
        Store.DropDoneTasks();
    });

    /// <summary>
    /// A row that is done with leaves the save, which a year of them would outgrow. One that has passed an older one may have to go again,
    /// and stays until that is sent.
    /// </summary>
    internal static void SetTaskComplete(params IEnumerable<DBUpdateTask> rows) => Store.Transaction(() =>
    {
        var inOrder = rows.ToLookup(row => Ordered.Contains(row.name_code));
        Store.DeleteMultiple<DBUpdateTask>(inOrder[false].Select(row => row.id));
        foreach (var row in inOrder[true])
        {
            row.status = TASK_STATUS_COMPLETE;
            Store.UpdateItem(row);
        }
        if (inOrder.Contains(true)) Store.DropDoneTasks();
    });

    static void IncreaseRetry(DBUpdateTask row)
    {
        // Nothing can be sent before the player is registered, so that row keeps its place at the head for as long as it takes.
        if (row.name_code == TASK_CREATE_PLAYER) return;

        row.retry_count++;
        Store.UpdateItem(row);
    }
}
