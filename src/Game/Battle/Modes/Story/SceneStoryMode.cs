using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Talents;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The battle on one map of rounds and waves: story worlds, challenges, the gold mine, trials and events.</summary>
public partial class SceneStoryMode : InGameBase
{
    const float LoadingScreenSeconds = 0.5f;
    const float ObjectiveSeconds = 5;
    const int TutorialWorld = 0;

    protected override bool ClockRuns => base.ClockRuns && MISSION_STARTED && !m_IsFightingBoss;

    protected virtual bool WantsTutorial => !UserData.GetIsFinishTut();

    /// <summary>Opens the run that <see cref="GameDataManager"/> has been prepared for, or the saved one.</summary>
    public static void Open(bool fromTut = false)
    {
        InGameManager.IS_TO_GAME = true;
        RunData.isFromTut = fromTut;
        SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_STORY_MODE);
        GamePlayerPrefs.IncreasePlayCountLevel(DBHelper.CurrentGameData.level);
    }

    public override bool DoRoomComplete(float timeComplete)
    {
        if (!base.DoRoomComplete(timeComplete)) return false;
        QLGameLog.LogRoomEnd(m_CurMission, m_Hero.RoomHealth, GetTimeRoom());
        return true;
    }

    protected override void OnStart()
    {
        base.OnStart();
        RunData.m_TimeStartMission = Clock.Time;
        if (!LoadMap())
        {
            GiveUpLoading();
            return;
        }
        IS_ON_TUTORIAL = WantsTutorial;
        if (playContinue) RestoreField();
        else InitStartEXP();
        SetupCameraStartMission();
        UpdateCounters();
        Rehearse();
        Later.CallInRealTime(ScreenLoading.IS_SHOWING_LOADING_IMG ? LoadingScreenSeconds : 0, () => StartMission(), Object);
    }

    protected override bool StartMission()
    {
        if (!base.StartMission()) return false;
        RunData.Rules.OnStartMission();
        mainGameUI.OfferGold(RunData.Rules.HasGold);
        if (RunData.IsDefense) mainGameUI.m_LevelProgressBar.Hide();
        else SetProgressBar();
        RunData.m_TimeStartRoom = Clock.Time;
        m_Hero.StartRoomReset();
        InGameManager.IS_ON_GAME = true;

        if (IS_ON_TUTORIAL) StartTutorial();
        else if (playContinue) ContinueRun();
        else if (RunData.m_ListNewPerks is [_, ..] perks) PopupNewPerks.getInstance().ShowNewPerkTut(perks, DoOpenMissionObjective);
        else DoOpenMissionObjective();
        return true;
    }

    protected override void ShowTimer()
    {
        mainGameUI.ShowTime(RunData.IsDefense ? GetLevelTimeRemaining() : m_Timer);
        if (m_TotalMapTime > 0) mainGameUI.m_LevelProgressBar.SetValue(m_Timer / m_TotalMapTime);
    }

    protected override void OnMissionEnd(bool isWin)
    {
        RunData.BankMissionTime();
        if (Constants.TEST_MODE && MyMiniProfiler.HasInstance) RunRecords.LogFPS(RunData, Map.Object.Name);
        if (isWin && m_CurMission.m_WorldID == TutorialWorld) LeaveTutorialWorld();
        else base.OnMissionEnd(isWin);
    }

    protected override void RecordRun(bool isWin) => RunRecords.Record(RunData, isWin);

    void StartTutorial()
    {
        Manager.CAN_SPAWN_ENEMY = false;
        PopupIngameTutorial.getInstance().Show(m_Hero, () =>
        {
            UserData.SaveIsFinishTut(true);
            StartRounds();
        });
    }

    void DoOpenMissionObjective()
    {
        var objective = PopupMissionObjective.getInstance();
        if (RunData.IsDefense) objective.ShowTextDefense((int)MathF.Round(m_TotalMapTime / 60), ShowRules, ObjectiveSeconds);
        else objective.ShowTextNormal(m_CurMission.m_ListZoneData.Count, ShowRules, ObjectiveSeconds);
    }

    void ShowRules() => RunData.Rules.Brief(this, StartNewLevel);

    void StartNewLevel()
    {
        if (UpgradeUtils.HasStartPerk()) RunData.EnqueueOrder(PopupPerkType.PerkStart);
        StartRounds();
    }

    void StartRounds()
    {
        MISSION_STARTED = Manager.CAN_SPAWN_ENEMY = true;
        m_MissionController.StartLevel(0);
        if (IS_TEST_MAP) return;
        TrackMatchStart();
        TrackLastChapterRun(MatchStatusType.Play);
    }

    /// <summary>Marks on the bar where each boss waits.</summary>
    void SetProgressBar()
    {
        List<SegmentProgress> bosses = [];
        float time = 0;
        foreach (var zone in m_CurMission.m_ListZoneData)
        {
            time += zone.m_BossWaveData.m_StartTime;
            bosses.Add(new SegmentProgress(1, time / MathF.Max(1, m_TotalMapTime), 0));
        }
        mainGameUI.m_LevelProgressBar.SetSegments(bosses);
    }

    /// <summary>The tutorial's own map has no result: the first world follows at once.</summary>
    void LeaveTutorialWorld()
    {
        RecordRun(isWin: true);
        UserData.SaveIsFinishTut(true);
        RunData.ClearMissionData();
        UserData.SaveCurWorldID(TutorialWorld + 1, reCalcUserSegment: true);
        QLGameLog.LogRunComplete(m_CurMission, isWin: true);
        Later.CallInRealTime(LoadingScreenSeconds, () => Open(fromTut: true), Object);
    }
}
