using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Net;

/// <summary>
/// Drains the outbox, oldest row first and never two requests at a time; all that belongs to the save is one, where the server takes it
/// (<see cref="JointWrite"/>). After a success the next follows at once; new rows, and those that failed, wait for the next check.
/// </summary>
public sealed partial class UpdateTaskMgr
{
    /// <summary>A row that has failed more often than this waits for the next start.</summary>
    public const int RetryLimit = 5;

    const float FirstCheck = 5;
    const int UsualInterval = 2;

    static UpdateTaskMgr? s_Instance;

    Action<bool>? m_Listener;
    List<DBUpdateTask> m_Sending = [];
    bool m_IsComparing;
    int m_Interval;
    string m_SentAway = "";
    int m_WhySentAway;

    /// <summary>The server takes no change from this device until it signs in again.</summary>
    public bool IsSentAway => m_SentAway.Length > 0 && m_SentAway == APIHelper.GetPlayerToken();

    /// <summary>Why it does not: the account plays on another device, or the server does not know this one any more.</summary>
    public int WhySentAway => IsSentAway ? m_WhySentAway : ErrorCode.NONE;

    public bool hasTaskRunning => m_Sending.Count > 0 || m_IsComparing;

    /// <summary>While this is set, checks send nothing.</summary>
    public bool pauseTask { get; set; }

    public static UpdateTaskMgr getInstance() => s_Instance ??= new UpdateTaskMgr();

    /// <summary>Starts the checks, which go on in real time through every scene and pause. Only the first call does anything.</summary>
    public void Init()
    {
        if (m_Interval > 0) return;

        m_Interval = Math.Max(1, MyFirebase.GetRemoteConfigInt(MyFirebase.SYNC_DATA_INTERVAL, UsualInterval));
        RenewTries();
        Later.CallInRealTime(FirstCheck, Tick);
    }

    /// <summary>
    /// Checks now. The listener hears how each row went, and false at each check without a network, until it is replaced.
    /// </summary>
    public void ImmediatelyRunTask(Action<bool>? listener = null)
    {
        m_Listener = listener;
        CheckTask();
    }

    public void ClearCallback() => m_Listener = null;

    /// <summary>Notes whether a refusal's code, in its usual meaning, says that nothing more is taken from this device.</summary>
    public void LearnFrom(int? errorCode)
    {
        // An account may have been deleted elsewhere. A guest has no other device, and plays on.
        bool isGone = errorCode == ErrorCode.TOKEN_INVALID && DBHelper.GetPlayer() is { auth_id.Length: > 0 };
        if (errorCode is not (ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE or ErrorCode.OTHER_GAME_HAS_ACCOUNT) && !isGone) return;

        bool isNews = !IsSentAway;
        m_SentAway = APIHelper.GetPlayerToken();
        m_WhySentAway = errorCode.GetValueOrDefault();
        if (isNews) Messages.Post(GameEvent.EVENT_SENT_AWAY);
    }

    /// <summary>For a player who has been told, or whose device has signed in again.</summary>
    public void ForgetSentAway() => m_SentAway = "";

    public void CheckTask()
    {
        if (hasTaskRunning || pauseTask) return;

        if (!Platform.Reachable) m_Listener?.Invoke(false);
        else if (SaveComparison.IsDue) CompareFirst();
        else if (NextRow() is { } row) Send(row).Forget();
        else if (DBHelper.IsServerBehind && !IsTaskExist(TaskConstant.TASK_UPDATE_GAME_DATA)) DBHelper.ReportGameData();
    }

    /// <summary>Asks whether another device has gone on with this game. A server that takes longer than so many seconds has said no.</summary>
    public async Task<bool> IsOvertaken(float seconds)
    {
        if (Platform.Reachable) await Ask().Within(seconds);
        return IsSentAway || SaveComparison.IsBehind;

        async Task Ask()
        {
            await Later.Until(() => !hasTaskRunning);
            if (!IsSentAway && !SaveComparison.IsOver) await Compare();
        }
    }

    /// <summary>Sends all that waits, and what was only saved, until a try fails. Answers whether the server has heard of everything.</summary>
    public async Task<bool> SendAll()
    {
        DBHelper.ReportGameData();
        await SendOn();

        // Last, so that a row which the server refuses again and again holds up no other.
        if (NextRow() is null && !IsAllSent())
        {
            RenewTries();
            await SendOn();
        }
        return IsAllSent();
    }

    Task SendOn()
    {
        CheckTask();
        return Later.Until(() => !hasTaskRunning);
    }

    void Tick()
    {
        Later.CallInRealTime(m_Interval, Tick);
        CheckTask();
    }

    void CompareFirst()
    {
        if (!SaveComparison.IsOver) Compare().Forget();
    }

    async Task Compare()
    {
        int code = ErrorCode.NO_ANSWER;
        m_IsComparing = true;
        try
        {
            code = await SaveComparison.MakeUp();
        }
        finally
        {
            m_IsComparing = false;
            LearnFrom(code);
            if (SaveComparison.IsOver) Messages.Post(GameEvent.EVENT_SENT_AWAY);
            GoOn(code == ErrorCode.NONE);
        }
    }

    async Task Send(DBUpdateTask next)
    {
        var joint = JointWrite.Of(next);
        m_Sending = joint?.Rows ?? [next];
        bool ok = false;
        try
        {
            ok = await (joint?.Send() ?? TaskRunner.Run(next));
        }
        catch (Exception failure)
        {
            Log.Error($"Sending {next.name_code}", failure);
        }
        OnTaskComplete(ok, failed: joint?.Refused ?? (ok ? [] : [next]));
    }

    void OnTaskComplete(bool ok, List<DBUpdateTask> failed)
    {
        var sent = m_Sending;
        m_Sending = [];
        SimpleLog.Log("tasks complete", string.Join(' ', sent.Select(row => row.name_code)), ok);
        Store.Transaction(() =>
        {
            if (ok) SetTaskComplete(sent.Except(failed));
            failed.ForEach(IncreaseRetry);
        });
        GoOn(ok);
    }

    void GoOn(bool ok)
    {
        bool mayGoOn = ok && !pauseTask && Platform.Reachable && !SaveComparison.IsDue;
        if (mayGoOn && NextRow() is { } next) Send(next).Forget();
        m_Listener?.Invoke(ok);
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
