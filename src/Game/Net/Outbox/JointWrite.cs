using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>Why none of several changes was kept.</summary>
public sealed class JointRefusal
{
    /// <summary>The places of those that the server cannot keep.</summary>
    public List<int> refused = [];
}

/// <summary>The answer to a <see cref="JointWrite"/>.</summary>
public sealed class JointWriteResponse : DataResponse<JointRefusal>;

/// <summary>
/// All changes of the save that wait, as one request, which the server carries out wholly or not at all. If they came one by one, a merged
/// piece could be there while those that it was made of are there still, and another device would go on with all of them.
/// </summary>
sealed class JointWrite(string token)
{
    const string Path = "/v2/player/update_together";

    /// <summary>
    /// What goes beyond it, some 2,000 pieces, follows in the next request. Were each letter escaped, a server would still take it.
    /// </summary>
    const int LongestText = 1 << 19;

    readonly List<(DBUpdateTask Row, string Body)> m_Changes = [];

    /// <summary>Whether the server has said that it takes such requests. Any other gets each change by itself.</summary>
    public static bool IsTaken { get; set; }

    /// <summary>Also those whose record is gone, so that there is nothing to send.</summary>
    public List<DBUpdateTask> Rows { get; } = [];

    /// <summary>The rows that the server will not keep. They go on trying by themselves, and hold up no other.</summary>
    public List<DBUpdateTask> Refused { get; } = [];

    /// <summary>The next row with all that can go along, or null when it goes alone.</summary>
    public static JointWrite? Of(DBUpdateTask next)
    {
        string token = APIHelper.GetPlayerToken();
        if (!IsTaken || !TaskRunner.IsOfSave(next) || token.Length == 0) return null;

        var joint = new JointWrite(token);
        try
        {
            var waiting = UpdateTaskMgr.GetPendingTask(retryLimit: 0).FindAll(TaskRunner.IsOfSave);

            // The state comes last: when the server has that, it has all that was done here.
            joint.Fill(waiting.Where(row => row.retry_count <= UpdateTaskMgr.RetryLimit).OrderBy(IsState));
        }
        catch (Exception failure)
        {
            Log.Error("Gathering the changes", failure);
            return null;
        }
        return joint.m_Changes.Count > 1 ? joint : null;
    }

    /// <summary>Whether all but the refused rows have arrived.</summary>
    public Task<bool> Send() => Rows.Exists(IsState) ? TaskRunner.SendState(token, Deliver) : Deliver();

    static bool IsState(DBUpdateTask row) => row.name_code == TaskConstant.TASK_UPDATE_GAME_DATA;

    void Fill(IEnumerable<DBUpdateTask> waiting)
    {
        int length = 0;
        foreach (var row in waiting)
        {
            string? body = TaskRunner.TextOf(row);
            length += body is null ? 0 : TaskRunner.PathOf(row).Length + body.Length;
            if (length > LongestText) return;

            Rows.Add(row);
            if (body is not null) m_Changes.Add((row, body));
        }
    }

    async Task<bool> Deliver()
    {
        while (true)
        {
            var changes = m_Changes.Select(change => new { path = TaskRunner.PathOf(change.Row), body = change.Body });
            var (ok, answer) = await TaskRunner.Post<JointWriteResponse>(token, Path, Json.Write(new { changes }));
            var places = answer?.data?.refused ?? [];
            var refused = m_Changes.Where((_, place) => places.Contains(place)).Select(change => change.Row).ToList();
            if (ok || refused.Count == 0) return ok;

            m_Changes.RemoveAll(change => refused.Contains(change.Row));
            Refused.AddRange(refused);

            // Without the state, the others would arrive unpaid.
            if (m_Changes.Count == 0 || refused.Exists(IsState)) return false;
        }
    }

    [OnReset]
    static void Reset() => IsTaken = false;
}
