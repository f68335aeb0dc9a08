using Gildrun.Data.Store;
using Gildrun.Data.Store.Player;
using static Gildrun.Net.Outbox.TaskConstant;

namespace Gildrun.Net.Outbox;

public sealed partial class UpdateTaskMgr
{
    static DBService Store => DBService.getInstance();

    /// <summary>Adds a row, unless it is an override that a waiting row already stands for.</summary>
    public static void CreateTask(string name, string type, string data)
    {
        if (type == TYPE_OVERRIDE && HasTwin(name, data)) return;
        Store.InsertNew(new DBUpdateTask { name_code = name, type = type, data = data });
    }

    /// <summary>The waiting rows that failed at most so often, oldest first; below 1 there is no such limit.</summary>
    public static List<DBUpdateTask> GetPendingTask(int retryLimit = RetryLimit) => Store.GetPendingUpdateTask(retryLimit);

    /// <summary>Calls off the guest's registration, after a sign-in has brought an account.</summary>
    public static void SetCreatePlayerFalse()
    {
        if (Store.GetNewestPendingTask(TASK_CREATE_PLAYER, null, RetryLimit) is { } row) SetTaskComplete(row);
    }

    static DBUpdateTask? NextRow() => Store.GetOldestPendingTask(RetryLimit);

    static bool HasTwin(string name, string data)
    {
        // Where order matters only the newest row counts: after A and B, another A must be sent.
        var twin = Store.GetNewestPendingTask(name, Ordered.Contains(name) ? null : data, RetryLimit);

        // The row on its way has read its record already, and knows nothing of this change.
        return twin?.data == data && twin.id != s_Instance?.m_Sending?.id;
    }

    /// <summary>
    /// Rows that ran out of tries get new ones. Newer states that passed them go out again, so that the newest still wins.
    /// </summary>
    static void RenewTries() => Store.Transaction(() =>
    {
        foreach (string name in Ordered) Store.ReopenOvertakers(name);
        Store.RenewPendingTasks();
    });

    static void SetTaskComplete(DBUpdateTask row)
    {
        row.status = TASK_STATUS_COMPLETE;
        Store.UpdateItem(row);
    }

    static void IncreaseRetry(DBUpdateTask row)
    {
        // Nothing can be sent before the player is registered, so that row keeps its place at the head for as long as it takes.
        if (row.name_code == TASK_CREATE_PLAYER) return;

        row.retry_count++;
        Store.UpdateItem(row);
    }
}
