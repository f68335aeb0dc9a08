namespace Gildrun.Data;

public sealed partial class DBService
{
    /// <summary>The waiting tasks that failed at most so often, oldest first; below 1 there is no such limit.</summary>
    public List<DBUpdateTask> GetPendingUpdateTask(int retryLimit) => m_Database.Select<DBUpdateTask>(
        "status = ? and retry_count <= ?", DBUpdateTask.Pending, retryLimit < 1 ? int.MaxValue : retryLimit);

    /// <summary>The oldest waiting task that failed at most so often.</summary>
    public DBUpdateTask? GetOldestPendingTask(int retryLimit) => First<DBUpdateTask>(
        "id = (select min(id) from DBUpdateTask where status = ? and retry_count <= ?)",
            DBUpdateTask.Pending, retryLimit);

    /// <summary>The newest waiting task of a name that failed at most so often and, if data is given, carries it.</summary>
    public DBUpdateTask? GetPendingTaskByNameCode(string name_code, string? data, int retryLimit)
    {
        const string Newest = "id = (select max(id) from DBUpdateTask where status = ? and retry_count <= ? and name_code = ?";
        return data is null
            ? First<DBUpdateTask>($"{Newest})", DBUpdateTask.Pending, retryLimit, name_code)
            : First<DBUpdateTask>($"{Newest} and data = ?)", DBUpdateTask.Pending, retryLimit, name_code, data);
    }

    /// <summary>Gives every waiting task all its tries again.</summary>
    public bool RenewPendingTasks() => Write<DBUpdateTask>(() =>
        m_Database.Execute("update DBUpdateTask set retry_count = 0 where status = ? and retry_count > 0", DBUpdateTask.Pending));

    /// <summary>Drops the waiting tasks of a name, but for the one that is on its way.</summary>
    public bool DropPendingTasks(string name_code, int? except) => Write<DBUpdateTask>(() => m_Database.Execute(
        "delete from DBUpdateTask where status = ? and name_code = ? and id <> ?", DBUpdateTask.Pending, name_code, except));

    /// <summary>Makes every task of a name wait again that was queued after one which still waits.</summary>
    public bool ReopenOvertakers(string name_code) => Write<DBUpdateTask>(() => m_Database.Execute(
        "update DBUpdateTask set status = ?1 where name_code = ?2"
        + " and id > (select min(id) from DBUpdateTask where status = ?1 and name_code = ?2)",
        DBUpdateTask.Pending, name_code));

    /// <summary>Drops the tasks that are done and that no older one of their name could yet make wait again.</summary>
    public bool DropDoneTasks() => Write<DBUpdateTask>(() => m_Database.Execute(
        "delete from DBUpdateTask where status <> ?1 and id < (select ifnull(min(older.id), 9e18) from DBUpdateTask older"
        + " where older.status = ?1 and older.name_code = DBUpdateTask.name_code)",
        DBUpdateTask.Pending));
}
