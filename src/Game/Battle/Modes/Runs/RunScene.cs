using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>What the battles of all modes share: how a run opens, is introduced or taken up again, is counted, and ends.</summary>
public abstract partial class RunScene : InGameBase
{
    protected const float LoadingScreenSeconds = 0.5f;
    protected const float ObjectiveSeconds = 5;

    protected override bool ClockRuns => base.ClockRuns && MISSION_STARTED;

    public override bool DoRoomComplete(float timeComplete)
    {
        if (!base.DoRoomComplete(timeComplete)) return false;
        QLGameLog.LogRoomEnd(m_CurMission, m_Hero.RoomHealth, GetTimeRoom());
        return true;
    }

    /// <summary>Loads a battle for the run that <see cref="GameDataManager"/> has been prepared for, or for the saved one.</summary>
    protected static void OpenScene(string scene, bool fromTut = false)
    {
        InGameManager.IS_TO_GAME = true;
        RunData.isFromTut = fromTut;
        try
        {
            SceneConfig.LoadSceneWithLoadingScreen(scene);
        }
        catch
        {
            // Else no battle could be started any more.
            InGameManager.IS_TO_GAME = false;
            throw;
        }
        GamePlayerPrefs.IncreasePlayCountLevel(DBHelper.CurrentGameData.level);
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
        PreSetupMap();
        SetupCameraStartMission();
        UpdateCounters();
        Rehearse();
        Later.CallInRealTime(ScreenLoading.IS_SHOWING_LOADING_IMG ? LoadingScreenSeconds : 0, () => StartMission(), Object);
    }

    protected override bool StartMission()
    {
        if (!base.StartMission()) return false;
        RunData.Rules.OnStartMission();
        mainGameUI.OfferLevels(RunData.Rules.HasGems);
        mainGameUI.OfferGold(RunData.Rules.HasGold);
        SetProgressBar();
        RunData.m_TimeStartRoom = Clock.Time;
        m_Hero.StartRoomReset();
        InGameManager.IS_ON_GAME = true;

        // One may have come up while the battle was loading.
        if (PopupManager.HoldsPause) InGameManager.WaitForPopups();
        BeginRun();
        return true;
    }

    /// <summary>Marks on the HUD's bar what awaits the hero.</summary>
    protected abstract void SetProgressBar();

    /// <summary>Tells a new run's aim, and then starts its rounds.</summary>
    protected abstract void DoOpenMissionObjective();

    protected virtual void BeginRun()
    {
        if (playContinue) ContinueRun();
        else if (RunData.m_ListNewPerks is [_, ..] perks) PopupNewPerks.getInstance().ShowNewPerkTut(perks, DoOpenMissionObjective);
        else DoOpenMissionObjective();
    }

    protected virtual void StartRounds()
    {
        Assets.Settle();
        MISSION_STARTED = Manager.CAN_SPAWN_ENEMY = true;
        m_MissionController.StartLevel(0);
        if (IS_TEST_MAP) return;
        TrackMatchStart();
        TrackLastChapterRun(MatchStatusType.Play);
    }

    /// <summary>Gives the player of a resumed run a moment to find his way back.</summary>
    protected virtual void WelcomeBack(Action goOn)
    {
        // A run that was taken up unasked waits behind the pause screen already.
        if (PopupSettingInGame.IsOpen) goOn();
        else PopupMissionObjective.getInstance().ShowTextContinue(goOn);
    }

    protected virtual void RestoreHealth()
    {
        m_Hero.m_HeroDataCurrent.m_HP = m_Hero.m_HeroData.m_HP * RunData.m_HPRatio;
        m_Hero.UpdateHP(false);
    }

    protected virtual void ContinueRounds()
    {
        Assets.Settle();
        MISSION_STARTED = true;
        m_MissionController.ContinueLevel(RunData.m_TimePlayed, RunData.m_CurRound);
        RunData.OfferOwedPerks();
    }

    protected override void OnMissionEnd(bool isWin)
    {
        RunData.BankMissionTime();
        if (Constants.TEST_MODE && MyMiniProfiler.HasInstance) RunRecords.LogFPS(RunData, Map.Object.Name);
        base.OnMissionEnd(isWin);
    }

    protected override void RecordRun(bool isWin) => RunRecords.Record(RunData, isWin);

    void PreSetupMap()
    {
        if (playContinue) RestoreField();
        else LayOutField();
    }

    void ContinueRun()
    {
        RestoreHealth();
        BattlePets.GatherAround(m_Hero);
        GameTracking.TrackCurrentResume(DBHelper.GetGameData(), ++RunData.m_CountResume);
        WelcomeBack(ContinueRounds);
    }
}
