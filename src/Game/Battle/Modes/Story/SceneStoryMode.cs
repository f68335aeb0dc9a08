/*
 * Runs a battle of timed rounds on one map, as a tutorial, a story level or the defense of a
 * target. OnStart settles whether this is the tutorial, and BeginRun reads that to choose between
 * the tutorial popup and the usual opening. Outside the tutorial, the objective popup leads to
 * ShowRules, the rules' briefing leads to StartNewLevel, and that starts the rounds.
 * RunData.IsDefense changes the timer, the objective text and the progress bar along the way.
 */
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Talents;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The battle on one map of rounds and waves: story worlds, challenges, the gold mine, trials and events.</summary>
public partial class SceneStoryMode : RunScene
{
    const int TutorialWorld = 0;

    /// <summary>
    /// The clock stands still during a boss fight, so the fight's length does not move the timer.
    /// </summary>
    protected override bool ClockRuns => base.ClockRuns && !m_IsFightingBoss;

    protected virtual bool WantsTutorial => !UserData.GetIsFinishTut();

    /// <summary>Opens the run that <see cref="GameDataManager"/> has been prepared for, or the saved one.</summary>
    public static void Open(bool fromTut = false) => OpenScene(SceneConfig.SCENE_STORY_MODE, fromTut);

    protected override void OnStart()
    {
        // Set before the base start, so that it is settled by the time BeginRun reads it.
        IS_ON_TUTORIAL = WantsTutorial;
        base.OnStart();
    }

    protected override void OnLoadMapFinish()
    {
        RunData.SetRoundEnemyScale(RunData.WorldOfGround);
        SetTraps();
        if (RunData.PlaysStoryWorld) Map.LayPieces();
        // The map itself can turn a story run into a defense, whatever play type the run began
        // with.
        if (RunData.PlaysStoryWorld && m_CurMission.m_IsDefense) RunData.m_GameplayType = PlayType.Defense;
        base.OnLoadMapFinish();
    }

    protected override void OnHeroLoaded()
    {
        if (RunData.IsDefense) SpawnDefenseTarget();
    }

    protected override void RestoreField()
    {
        base.RestoreField();
        if (RunData.IsDefense) SetDefenseHPRatio(RunData.m_DefendTargetHPRatio);
    }

    protected override void BeginRun()
    {
        if (IS_ON_TUTORIAL) StartTutorial();
        else base.BeginRun();
    }

    protected override void ShowTimer()
    {
        // A defense counts down to its end, other battles count up.
        mainGameUI.ShowTime(RunData.IsDefense ? GetLevelTimeRemaining() : m_Timer);
        if (m_TotalMapTime > 0) mainGameUI.m_LevelProgressBar.SetValue(m_Timer / m_TotalMapTime);
    }

    protected override void OnMissionEnd(bool isWin)
    {
        // Only a win leaves the tutorial world this way; a loss there ends like any other.
        if (isWin && m_CurMission.m_WorldID == TutorialWorld) LeaveTutorialWorld();
        else base.OnMissionEnd(isWin);
    }

    protected override void DoOpenMissionObjective()
    {
        var objective = PopupMissionObjective.getInstance();
        // Seconds become whole minutes: 300 gives 5, and 150 gives 2, because 2.5 rounds to the
        // even number.
        if (RunData.IsDefense) objective.ShowTextDefense((int)MathF.Round(m_TotalMapTime / 60), ShowRules, ObjectiveSeconds);
        else objective.ShowTextNormal(m_CurMission.m_ListZoneData.Count, ShowRules, ObjectiveSeconds);
    }

    /// <summary>Marks on the bar where each boss waits.</summary>
    protected override void SetProgressBar()
    {
        if (RunData.IsDefense)
        {
            mainGameUI.m_LevelProgressBar.Hide();
            return;
        }

        List<SegmentProgress> bosses = [];
        float time = 0;
        foreach (var zone in m_CurMission.m_ListZoneData)
        {
            // Each boss's start time counts from the boss before, so the times are summed: 300,
            // 300 and 300 in a map of 900 put the marks at 1/3, 2/3 and 1.
            time += zone.m_BossWaveData.m_StartTime;
            bosses.Add(new SegmentProgress(1, time / MathF.Max(1, m_TotalMapTime), 0));
        }
        mainGameUI.m_LevelProgressBar.SetSegments(bosses);
    }

    void StartTutorial()
    {
        // No enemy may spawn while the tutorial popup explains. Its callback starts the rounds
        // directly, so no start perk is queued.
        Manager.CAN_SPAWN_ENEMY = false;
        PopupIngameTutorial.getInstance().Show(m_Hero, () =>
        {
            UserData.SaveIsFinishTut(true);
            StartRounds();
        });
    }

    void ShowRules() => RunData.Rules.Brief(this, StartNewLevel);

    void StartNewLevel()
    {
        if (UpgradeUtils.HasStartPerk()) RunData.EnqueueOrder(PopupPerkType.PerkStart);
        StartRounds();
    }

    /// <summary>The tutorial's own map has no result: the first world follows at once.</summary>
    void LeaveTutorialWorld()
    {
        // Time and result are recorded before ClearMissionData drops the run's data.
        RunData.BankMissionTime();
        RecordRun(isWin: true);
        UserData.SaveIsFinishTut(true);
        RunData.ClearMissionData();
        UserData.SaveCurWorldID(TutorialWorld + 1, reCalcUserSegment: true);
        QLGameLog.LogRunComplete(m_CurMission, isWin: true);
        Later.CallInRealTime(LoadingScreenSeconds, () => Open(fromTut: true), Object);
    }
}
