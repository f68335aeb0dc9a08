using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Skills;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Battle.Run;

// The three ends of a run: won, lost and left. Each run has one.
public abstract partial class InGameBase
{
    /// <summary>The last round is won; the result follows after so many real seconds. False when the run is decided already.</summary>
    public virtual bool DoRoomComplete(float timeComplete)
    {
        if (IsDoomed || !EndRun()) return false;

        Sounds.StopAllMusic();

        // Saved beyond its last round, a run that crashes before its result is won when it is taken up.
        SaveRun();
        Later.CallInRealTime(timeComplete, DoMissionComplete, Object);
        return true;
    }

    /// <summary>For testers: wins the run here and now.</summary>
    public void OnClickFinishNow() => DoRoomComplete(MissionStoryModeController.VictoryDelay);

    public void DoMissionFail()
    {
        if (!EndRun()) return;
        Sounds.StopAllMusic();
        TrackLastChapterRun(MatchStatusType.Lose);
        CalmField();
        DoStopStageProgress();
        Announce(NotificationKey.OnMissionFail);
        if (!IS_TEST_MAP) TrackMatchEnd(MatchStatusType.Lose);
        if (DefeatSeconds > 0) Later.CallInRealTime(DefeatSeconds, ShowUIMissionFail, Object);
        else ShowUIMissionFail();
    }

    /// <summary>The player walks out: the battle stops, without a result.</summary>
    public void AbandonRun()
    {
        EndRun();
        TrackMatchEnd(MatchStatusType.Quit);
        CalmField();
        DoStopStageProgress();
        ForceKillAllZombies();
        ForceDisableAllEnemyProjectile();
    }

    public virtual void DoStopStageProgress() => m_MissionController.StopMission();

    /// <summary>Switches the hero's skills off, and ends all that they have left on the field.</summary>
    public virtual void StopHeroSkill()
    {
        m_Hero.m_SkillsController.DeactiveSkill();
        foreach (var projectile in SceneObject.FindAll<ActiveProjectile>()) projectile.End();
        foreach (var summon in SceneObject.FindAll<Summon>()) summon.Die();
    }

    /// <summary>How long a defeat is watched before its result comes.</summary>
    protected virtual float DefeatSeconds => 0;

    /// <summary>Pays the run out and shows its result.</summary>
    protected virtual void OnMissionEnd(bool isWin) => Pay(isWin, GetLevelReward(isWin, RunData.m_CurWorld));

    /// <summary>Counts the run toward quests and achievements. It is stored with the pay or not at all, so it counts once.</summary>
    protected virtual void RecordRun(bool isWin) { }

    protected virtual OfferData GetLevelReward(bool isWin, int worldID) => RunData.Rules.RewardOf(this, isWin, worldID);

    protected virtual void ShowResult(bool isWin, long gold, BaseRewardResponse? response, OfferData reward) =>
        UIMissionComplete.getInstance().Show(
            isWin, m_Timer, m_KilledEnemies, gold, m_MissionController.currentRound + 1, m_CurMission, response, reward);

    /// <summary>What cannot be saved is not shown as won: the player may make room on the disk and try again, or go on.</summary>
    void Pay(bool isWin, OfferData earned)
    {
        // A grant changes its bundle, also one that is undone.
        var reward = Json.Clone(earned);
        var response = Settle(isWin, reward);
        RunData.ClearMissionData();
        if (response is { error_code: ErrorCode.NOT_SAVED })
        {
            ErrorMgr.ShowWithRetry(response, retry: () => Pay(isWin, earned), ok: () => ShowResult(isWin, gold: 0, null, new OfferData()));
            return;
        }

        if (response is { success: not 1 }) ErrorMgr.ShowError(response);
        ShowResult(isWin, (long)RunData.m_CoinCollected, response, reward);
    }

    /// <summary>The saved run lies in another file than the pay, so the pay names it: a crash in between must not pay it twice.</summary>
    protected BaseRewardResponse? Settle(bool isWin, OfferData reward)
    {
        BaseRewardResponse? response = null;
        var stored = DBHelper.TryTogether(() =>
        {
            RecordRun(isWin);
            DBHelper.SaveGameData();
            response = RunData.Rules.Report(this, isWin, reward);
            UserData.SetDataString(UserData.LAST_PAID_RUN, RunData.m_RunID);
            return reward;
        });
        DBService.getInstance().FoldLog().Forget();
        return stored is null ? new BaseRewardResponse { error_code = ErrorCode.NOT_SAVED } : response;
    }

    void ShowUIMissionFail()
    {
        Sounds.PlaySoundMissionFail();
        OnMissionEnd(isWin: false);
        if (!IS_TEST_MAP) RunData.Rules.OnLost();
    }

    void DoMissionComplete()
    {
        if (!InGameManager.IS_ON_GAME) return;
        CalmField();
        ForceKillAllZombies();
        ForceDisableAllEnemyProjectile();
        TrackLastChapterRun(MatchStatusType.Win);
        Announce(NotificationKey.OnMissionComplete);

        Sounds.PlaySoundMissionComplete();
        OnMissionEnd(isWin: true);
        if (!IS_TEST_MAP) TrackMatchEnd(MatchStatusType.Win);
    }

    bool EndRun()
    {
        if (!InGameManager.IS_ON_GAME || IS_ENDED_GAME) return false;
        IS_ENDED_GAME = true;
        IS_WAIT_REVIVE = Manager.CAN_SPAWN_ENEMY = false;
        StopTimeOut();
        EmergencyBlessingManager.EndOffers();
        return true;
    }

    /// <summary>Nothing may hurt, ask or hold the player any more.</summary>
    void CalmField()
    {
        InGameManager.IS_ON_GAME = false;
        RunData.ClearAllPopupOrder();
        ClosePerkPopups();
        InGameManager.ResumeGame();
        BattlePets.Dismiss();
        StopHeroSkill();
        m_Hero.StopControl();
        ForceDisableAllTrap();
        ForceDisableAllPoison();
        m_UIBossWarning.HideWarning();
        mainGameUI.Hide();
    }

    static void ClosePerkPopups()
    {
        PopupPerkLevelUp.ForceHide();
        PopupPerkStart.ForceHide();
        PopupPerkInstant.ForceHide();
        PopupLuckyWheel.ForceHide();
    }
}
