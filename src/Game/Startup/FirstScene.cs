using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Startup;

/// <summary>Where the start-up leads: the opening and the first mission, a run that was left unfinished, or home.</summary>
public static class FirstScene
{
    const float SecondsToAsk = 3;

    /// <summary>The player has said already that he goes on with his run.</summary>
    static bool s_GoesOn;

    static GameDataManager RunData => GameDataManager.getInstance();

    public static void OpenNextScene() => OrGoHome(() =>
    {
        if (PopupTerm.IsDue) PopupTerm.getInstance().Show(onward: OpenNextScene);
        else if (SceneCheckAssets.IsDue) SceneCheckAssets.DownloadAsset(false, OpenNextScene);
        else if (UserData.GetIsFinishTut()) GoToHomeScene();
        else if (DBHelper.State.play_story_mode_count > 0) BeginFirstMission("Splash");
        else if (SceneLogin.IsDue) SceneConfig.LoadScene(SceneConfig.SCENE_LOGIN);
        else PopupStoryIntro.getInstance().ShowIntro(() => OrGoHome(() => BeginFirstMission(PopupStoryIntro.ScreenName)));
    });

    /// <summary>Whatever goes wrong on the way to a battle, the player gets home.</summary>
    static void OrGoHome(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Log.Error("Choosing the first scene", failure);
            DoGoToHome();
        }
    }

    static void BeginFirstMission(string fromScreen)
    {
        const int FirstWorld = 1;
        if (MyFirebase.GetRemoteConfigInt(MyFirebase.DISABLE_TUT) < 1) SetFlag(SHOULD_SHOW_TUT, true);
        RunData.Begin(RunPlan.Plain(FirstWorld));
        UserData.SaveCurWorldID(FirstWorld, reCalcUserSegment: true);

        Report("flash_to_tut", SceneConfig.SCENE_STORY_MODE, fromScreen);
        SoundConfig.getInstance().StopAllMusic();
        CountFirstMission(DBHelper.State, FirstWorld);
        DBHelper.SaveGameData();
        OpenBattle();
    }

    /// <summary>Whoever closed the game in the first mission's lesson begins it anew, and is still new to it.</summary>
    static void CountFirstMission(DBUserProperty state, int world)
    {
        if (state.play_story_mode_count > 0) return;
        state.play_story_mode_count++;
        state.GetGamePlayCount(GameMode.StoryMode, world).m_PlayCount++;
    }

    static void GoToHomeScene()
    {
        Report("flash_to_home", SceneConfig.SCENE_HOME, SceneConfig.SCENE_SPLASH);
        SetString(PREF_SPLASH_SCREEN_BG, DBHelper.GetConfigString("splash_name"));
        bool hasRun = GameDataManager.IsSavedMission();
        bool goesOn = s_GoesOn;
        s_GoesOn = false;
        if (RunData.m_Hero_UID != "") RunData.ChooseHero(RunData.m_Hero_UID, tells: false);

        if (!hasRun && GetFlag(PREF_RUN_LOST_BY_CLOSING)) TellOfEnd("Home/msg_run_lost").Forget("Telling of the lost run");
        else if (!hasRun) DoGoToHome();
        else if (RunData.m_GameMode == GameMode.DailyChallenge && !CanTakeUp(RunData))
            TellOfEnd(PayPastChallenge() ? "Home/msg_challenge_paid" : "Home/msg_challenge_over").Forget("Telling of the challenge that is over");
        else if (goesOn) Resume(paused: false);
        else if (MyFirebase.GetRemoteConfigInt(MyFirebase.SAVED_GAME_START) >= 1) Resume(paused: true);
        else AskToResume().Forget("Asking for the unfinished run");
    }

    /// <summary>Pays what a challenge has earned that outlived its day. Answers whether that was anything.</summary>
    static bool PayPastChallenge()
    {
        var reward = RunReward.Of(RunData, isWin: false, RunData.m_CurWorld);
        return (RunData.m_CurRound > 0 || reward.CountItems() > 0) && OfflineLogic.SettleDailyChallengeRun(RunData, reward).success > 0;
    }

    static bool CanTakeUp(GameDataManager challenge) => challenge.m_DailyChallengeDay == MyTimeManager.Now.Date
        && DailyChallengeUtils.GetDailyChallengeTime().Date == MyTimeManager.Now.Date && DBHelper.State.GetDailyChallengeData().Validate();

    /// <summary>Plays a run from its saved form, as testers hand it on. One that cannot be played changes nothing.</summary>
    public static bool PlaySavedRun(string record)
    {
        var run = new GameDataManager();
        if (SavedRun.AsNewRun(record) is not { } own || !SavedRun.Read(own, run)) return false;
        if (run.m_GameMode == GameMode.DailyChallenge && !CanTakeUp(run)) return false;

        InGameManager.Battle?.AbandonRun();
        SaveCurMissionStats(own);
        GameDataManager.IsSavedMission();
        if (DBHelper.GetDBPlayerHeroById(RunData.m_Hero_UID) is { } hero) RunData.ChooseHero(hero.uid, tells: false);
        Resume(paused: false);
        return true;
    }

    internal static async Task AskToResume()
    {
        if (!await AwaitNotices()) return;

        int world = RunData.m_CurWorld;
        QLGameLog.LogEvent(QLGameLogCode.room_restart_ask, ("world", world));
        PopupMessage.Show2Btns(
            QuestionOf(RunData.Rules.Losses), Texts.Of("Home/title_play_previous"),
            Texts.Of("Common/no"), () => Answer(QLGameLogCode.room_restart_cancel, Abandon),
            Texts.Of("Common/continue"), () => Answer(QLGameLogCode.room_restart_ok, () => TakeUp().Forget("Taking up the unfinished run")),
            ButtonPosition.None, leaves: ButtonPosition.Left);

        void Answer(string eventName, Action act)
        {
            act();
            QLGameLog.LogEvent(eventName, ("world", world));
        }
    }

    /// <summary>
    /// What another device has played since this one's start is loaded first. So the battle adds to that, and makes no second game of the account's.
    /// </summary>
    static async Task TakeUp()
    {
        using (PopupLoading.BeginWait()) s_GoesOn = AccountEntry.IsSignedIn && await UpdateTaskMgr.getInstance().IsOvertaken(SecondsToAsk);
        if (s_GoesOn) AccountEntry.GoToFlashScreen();

        // The question can have stood open past midnight.
        else if (RunData.m_GameMode == GameMode.DailyChallenge && !CanTakeUp(RunData)) GoToHomeScene();
        else Resume(paused: false);
    }

    /// <summary>Nothing is left to go on with, and the player hears why.</summary>
    internal static async Task TellOfEnd(string why)
    {
        if (!await AwaitNotices()) return;
        RunData.ClearMissionData();
        SetFlag(PREF_RUN_LOST_BY_CLOSING, false);
        PopupMessage.Show(Texts.Of(why), Texts.Of("Home/title_run_lost"), onClickMiddle: DoGoToHome);
    }

    /// <summary>
    /// A notice of the start, as of maintenance, is read first: its back key must not answer for the run. False when the scene has gone
    /// meanwhile.
    /// </summary>
    static async Task<bool> AwaitNotices()
    {
        var scene = Scenes.Root;
        await Later.Until(() => !PopupMessage.IsOpen);
        return ReferenceEquals(scene, Scenes.Root);
    }

    static string QuestionOf(IReadOnlyList<string> losses)
    {
        string question = Texts.Of("Home/msg_play_previous");
        return losses.Count == 0 ? question : $"{question}\n\n{Texts.Of("Home/play_previous_loses")}\n<b>{string.Join('\n', losses)}</b>";
    }

    static void Resume(bool paused)
    {
        // Whoever goes on with his battle has come today, though he sees no home.
        HomeDoors.All.ForEach(static door => Log.Guard($"Counting the visit for {door.Name}", () => door.KeepUp()));
        SceneConfig.getInstance().SetContinueRequest(paused);
        OpenBattle();
    }

    static void Abandon()
    {
        RunData.ClearMissionData();
        DoGoToHome();
    }

    static void OpenBattle()
    {
        switch (RunData.m_GameMode)
        {
            case GameMode.BossRaid: SceneBossRaidMode.Open(); break;
            case GameMode.Endless: SceneEndlessMode.Open(); break;
            default: SceneStoryMode.Open(); break;
        }
    }

    static void DoGoToHome() => SceneHome.Open(SceneConfig.SCENE_SPLASH);

    [OnReset]
    static void Reset() => s_GoesOn = false;

    static void Report(string eventName, string screen, string fromScreen)
    {
        QLGameLog.LogEvent(eventName, ("elapse_time", MyTimeManager.getInstance().GetTimeFromOpenGame()));
        QLGameLog.LogScreen(screen, fromScreen);
    }
}
