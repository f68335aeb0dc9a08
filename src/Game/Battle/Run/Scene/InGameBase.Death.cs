using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

// The hero's death, and his ways back.
public abstract partial class InGameBase
{
    /// <summary>How long a death is watched before anything follows.</summary>
    protected const float DeathSeconds = 2;
    protected const int ReviveOfferSeconds = 10;

    /// <summary>How far beside a boss he rises who fell at its feet.</summary>
    const float RoomToRise = 2;
    const float RoomToFence = 1;

    /// <summary>How many deaths can still be undone in this run.</summary>
    public int RevivesLeft => FreeRevives + MostPaidRevives - RunData.m_CountSaveMe;

    /// <summary>The revives that the hero's gear and talents give him without asking.</summary>
    protected int FreeRevives =>
        m_Hero.m_HeroData.m_FreeRevive
        + (m_Hero.m_HeroData is { m_AutoReviveFullATK: false, m_AutoRevive50: false, m_AutoReviveFull: false } ? 0 : 1);

    /// <summary>Whether a death may still be undone. A player's first runs know no revive.</summary>
    protected virtual bool CanBeSaved =>
        RevivesLeft > 0 && DBHelper.State.play_story_mode_count >= MyFirebase.GetRemoteConfigInt("play_count_show_save_me", 2);

    protected virtual int MostPaidRevives => Tuning.CF_SAVE_ME_STORYMODE_MAX;

    protected virtual void OnHeroDie(HeroController hero)
    {
        if (IS_ENDED_GAME || RunData.IsDefense && InGameManager.IS_DEFENSE_FALLEN) return;
        InGameManager.RestoreSpeed();

        // Ending the program is no way around a death; a revive saves the run anew.
        RunData.ClearMissionData();
        if (CanBeSaved) ShowSaveMe(DeathSeconds);
        else After(nameof(DoHeroDieAction), DeathSeconds, DoHeroDieAction);
    }

    protected virtual void DoHeroDieAction() => DoMissionFail();

    void ShowSaveMe(float delay)
    {
        IS_WAIT_REVIVE = true;
        After(nameof(DoShowSaveMe), delay, DoShowSaveMe);
    }

    protected virtual void DoShowSaveMe()
    {
        if (IS_ENDED_GAME || IsDoomed) return;
        if (RunData.m_CountSaveMe < FreeRevives)
        {
            RunData.m_ReviveCount++;
            OnSaveMeSuccess(autoRevive: true);
            return;
        }

        InGameManager.PauseGame();
        string location = $"{RunData.m_GameMode}_{m_CurMission.m_WorldID}";
        int paid = RunData.m_CountSaveByRuby + RunData.m_CountSaveByAd + RunData.m_CountSaveByTicket;
        PopupRevive.getInstance().Show(location, () => OnSaveMeSuccess(autoRevive: false), null, OnSaveMeSkip, ReviveOfferSeconds, paid);
    }

    protected virtual void OnSaveMeSkip()
    {
        IS_WAIT_REVIVE = false;
        DoMissionFail();
    }

    protected void OnSaveMeSuccess(bool autoRevive)
    {
        if (IS_ENDED_GAME) return;
        IS_WAIT_REVIVE = false;
        RunData.m_CountSaveMe++;
        if (RunData.m_CountSaveMe == 1)
        {
            RunData.m_FirstRevived = m_Hero.m_HeroData.m_NameCode;
            m_Hero.GrowByRevive();
        }

        m_Hero.m_HeroDataCurrent.m_HP = ReviveHealthRatio() * m_Hero.m_HeroData.m_HP;

        // At once, as his death removed the saved run, and the revive may have been paid for.
        SaveRun();
        m_Hero.ShowUIInfo(true);
        m_Hero.SetRespawnPos(PlaceToRise(m_Hero.m_RespawnPos));
        m_Hero.DoRespawn(0, force: true, autoRevive);
    }

    /// <summary>The player gets a second to find his hero again.</summary>
    protected virtual void OnHeroRespawn()
    {
        InGameManager.PauseGame();
        InGameManager.ResumeGame(1);
    }

    // A revive moves no boss, so he does not rise within its body, nor right before it where it is about to charge.
    Vector2 PlaceToRise(Vector2 fallen)
    {
        if (m_Bosses.Find(boss => boss.IS_ALIVE && Vector2.Distance(boss.Position, fallen) < RoomToRise) is not { } boss) return fallen;

        var map = m_MissionController.m_MapController;
        var aside = new Vector2(-boss.enemyDirection.Y, boss.enemyDirection.X);
        if (Vector2.Dot(aside, BossFight.Centre(map) - boss.Position) < 0) aside = -aside;
        return BossFight.KeepInArena(map, boss.Position + aside * RoomToRise, RoomToFence);
    }

    float ReviveHealthRatio()
    {
        var stats = m_Hero.m_HeroData;
        if (RunData.m_CountSaveMe > FreeRevives) return Tuning.CF_SAVE_ME_HP_RATIO;
        bool isFirst = RunData.m_CountSaveMe == 1;
        if (stats.m_AutoReviveFull || isFirst && stats.m_AutoReviveFullATK) return 1;
        return isFirst && stats.m_AutoRevive50 ? 0.5f : Tuning.CF_SAVE_ME_HP_RATIO;
    }
}
