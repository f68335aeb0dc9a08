using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

/// <summary>Counts a finished run, won or lost, toward the quests, achievements and events that ask for its deeds.</summary>
public static class RunRecords
{
    const string LastCountedRun = "last_counted_run";

    public static void Record(GameDataManager run, bool isWin)
    {
        // A crash between this and the run's pay leaves it to be resumed, and to end a second time.
        if (run.m_RunID != "" && UserData.GetDataString(LastCountedRun) == run.m_RunID) return;
        UserData.SetDataString(LastCountedRun, run.m_RunID);

        // A run may end on another day than it began.
        QuestDayUtils.CheckNewDay();
        RecordDeeds(run);
        run.Rules.RecordRun(isWin);

        // The pass asks for runs, and a match of the arena is none.
        if (run.m_GameMode != GameMode.Arena) RecordAchievementEndRun(run, isWin);
    }

    /// <summary>Counts the run toward the tasks of the battle pass, in the season and the hours in which it ends.</summary>
    public static void RecordAchievementEndRun(GameDataManager run, bool isWin)
    {
        List<TaskModel> tasks =
        [
            new(BattlePassTaskNameCode.PlayRun),
            new(BattlePassTaskNameCode.KillEnemy, run.m_KilledEnemiesTotal),
            new(BattlePassTaskNameCode.KillBoss, run.m_KilledBossTotal),
        ];
        if (run.m_GameMode == GameMode.Event)
        {
            tasks.Add(new(BattlePassTaskNameCode.PlayEvent));
            tasks.Add(new(BattlePassTaskNameCode.KillEnemyAnyEvent, run.m_KilledEnemiesTotal));
            tasks.Add(new(BattlePassTaskNameCode.KillBossAnyEvent, run.m_KilledBossTotal));
            if (isWin) tasks.Add(new(BattlePassTaskNameCode.ClearWorldAnyEvent));
        }
        BattlePassUtils.CheckAndResetBattlePass();
        AchievementUtils.RecordAchievement(tasks);
    }

    /// <summary>Tells of a tester's run that stuttered, and of what was on the screen.</summary>
    public static void LogFPS(GameDataManager run, string map)
    {
        const int MostLowFrames = 4, TooManySlowFrames = 30;
        var profiler = MyMiniProfiler.getInstance();
        profiler.EndCollectData();
        bool isLow = profiler.m_CountLowFPS > MostLowFrames;
        if (!isLow && profiler.m_CountWarningFPS < TooManySlowFrames) return;

        string kind = isLow ? "low" : "warning";
        string perks = string.Join(',', run.m_ListPerks.Concat(run.m_ListPassivePerks).Select(perk => perk.m_NameCode));
        Log.Info($"FPS: {kind} FPS  - Map: {map}");
        QLGameLog.LogEvent("low_fps", ("perks", perks), ("hero", run.m_CurHero?.m_NameCode), ("map", map), ("fps_type", kind));
    }

    static void RecordDeeds(GameDataManager run)
    {
        Deeds.Record(Deed.ReceivePerks, run.m_PerkTypeCollected.Count);
        Deeds.Record(Deed.KillEnemy, run.m_KilledEnemiesTotal);
        Deeds.Record(Deed.KillBoss, run.m_KilledBossTotal);
        Deeds.Record(Deed.EvolvePerk, run.m_ListPerks.Count(perk => perk.IsEvolved));
    }
}
