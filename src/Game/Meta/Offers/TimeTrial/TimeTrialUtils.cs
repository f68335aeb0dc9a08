using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>The race against the clock: a prize for clearing a chapter in time. The latest row that shows is the current one.</summary>
public static class TimeTrialUtils
{
    /// <summary>Under it is stored the start of the one clock that all trials share.</summary>
    public const string Key = "time_trial";

    const int LastWorld = 41;

    /// <summary>Races are for the early chapters.</summary>
    public static bool IsOffered => UserData.GetBestWorld() <= LastWorld;

    static Dictionary<string, TimeTrialData> Records => DBHelper.State.time_trial_data;

    public static List<DBTimeTrial> GetListTTCanShow() =>
        DBHelper.GetListTimeTrial().FindAll(trial => trial.chapter_show <= UserData.GetBestWorld());

    public static DBTimeTrial? GetCurrentTimeTrial()
    {
        var trials = GetListTTCanShow();
        return FindUnpaid(trials) ?? trials.LastOrDefault();
    }

    public static bool IsInMission() => GetCurrentTimeTrial() is { } trial && GetSecondsLeft(trial) > 0;

    public static bool IsComplete(DBTimeTrial trial) => trial.chapter_clear < UserData.GetBestWorld();

    /// <summary>Whether the player has looked at it.</summary>
    public static bool IsMet(DBTimeTrial trial) => Records.ContainsKey(trial.name_code);

    /// <summary>Whether its chapter is cleared, in time or not, and its prize still to be had.</summary>
    public static bool IsUnpaid(DBTimeTrial trial) => IsComplete(trial) && Records.GetValueOrDefault(trial.name_code) is not { isClaim: true };

    /// <summary>Whether its prize can be claimed now: the clock runs, or the chapter was cleared before it stopped.</summary>
    public static bool IsWon(DBTimeTrial trial) =>
        IsUnpaid(trial) && (GetSecondsLeft(trial) > 0 || Records.GetValueOrDefault(trial.name_code) is { isDone: true });

    /// <summary>After a chapter: the prize of a race that it has won waits, however late the player looks. The caller saves.</summary>
    public static void NoteWin()
    {
        if (GetListTTCanShow().FindLast(IsMet) is { } trial && IsWon(trial)) RecordOf(trial).isDone = true;
    }

    /// <summary>0 before the clock has started, and after it has run out.</summary>
    public static double GetSecondsLeft(DBTimeTrial trial) => DBHelper.GetOfferStartTime(isFuse: false, Key) is { } start
        ? Math.Max(0, MyUtils.ParseTimeToSecond(trial.time_available) - (MyTimeManager.Now - start).TotalSeconds)
        : 0;

    /// <summary>The trial that the player gets to see. One that is new to him is noted, and starts the clock. The caller saves.</summary>
    public static DBTimeTrial? LoadTrial()
    {
        if (DBHelper.GetFirstTimeTrial() is not { } first) return null;

        bool isFirstLook = !IsMet(first);
        bool isNew = false;

        // Races that he has passed over meanwhile are noted together: only the latest is shown, and paid.
        if (!isFirstLook && FindUnpaid(GetListTTCanShow()) is null)
            while (HasNewAvailableTimeTrial()) isNew = true;
        if (isNew || DBHelper.GetOfferStartTime(isFuse: false, Key) is null) SetNewMissionTime();

        var trial = isFirstLook ? first : GetCurrentTimeTrial() ?? first;
        RecordOf(trial);
        return trial;
    }

    /// <summary>Gives a record to the first trial that shows and has none.</summary>
    public static bool HasNewAvailableTimeTrial()
    {
        if (GetListTTCanShow().Find(trial => !IsMet(trial)) is not { } fresh) return false;

        RecordOf(fresh);
        return true;
    }

    /// <summary>The caller saves.</summary>
    public static void SetNewMissionTime() => DBHelper.SetOfferStartTime(Key, isFuse: false, MyTimeManager.Now);

    /// <summary>Made now if need be.</summary>
    public static TimeTrialData RecordOf(DBTimeTrial trial) =>
        Records[trial.name_code] = Records.GetValueOrDefault(trial.name_code) ?? new() { current_mission_time_trial = trial.name_code };

    public static (bool isDone, bool isClaim) CheckMissionStatus(DBGameData gameData, string nameCode) =>
        gameData.data.time_trial_data.TryGetValue(nameCode, out var record) ? (record.isDone, record.isClaim) : (false, false);

    // Clearing its chapter can already bring the next race, which must not take the prize of the latest that the player has met.
    static DBTimeTrial? FindUnpaid(List<DBTimeTrial> trials) =>
        trials.FindLast(IsMet) is { } latest && IsUnpaid(latest) ? latest : null;
}
