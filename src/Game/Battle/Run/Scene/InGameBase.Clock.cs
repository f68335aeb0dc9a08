using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The mission's clock, its speed, and time running out.
public abstract partial class InGameBase
{
    const int SecondsPerMinute = 60;
    const int DoubleSpeed = 2;

    Routine? m_TimeOut;

    /// <summary>Seconds of game time that the mission has lasted.</summary>
    public float m_Timer { get; private set; }

    public float m_TotalMapTime { get; private set; } = 600;
    public bool IS_X2_SPEED { get; private set; }

    protected virtual bool ClockRuns => m_IsStartMission && !InGameManager.IS_PAUSE && !IS_ENDED_GAME && !IsDoomed;

    /// <summary>No revive can help any more: the run is about to be lost.</summary>
    protected bool IsDoomed { get; private set; }

    /// <summary>The text that says why a run is lost whose hero was still on his feet; else empty.</summary>
    public string LossTerm { get; private set; } = "";

    public float GetTimer() => m_Timer;

    public float GetTotalMapTime() => m_TotalMapTime;

    public float GetLevelTimeRemaining() => MathF.Max(0, m_TotalMapTime - m_Timer);

    public float GetTimeRoom() => Clock.Time - RunData.m_TimeStartRoom;

    /// <summary>The share of the run that is behind the hero: of its time, or in a raid of its bosses.</summary>
    public float GetProgress() => RunData.Rules.Progress(this);

    public void SetTimer(float time)
    {
        if (time < 0) return;
        m_Timer = time;
        ShowTimer();
    }

    public void SetTotalMapTime(float time)
    {
        if (time >= 0) m_TotalMapTime = time;
    }

    /// <summary>Beats out the last seconds on the HUD's clock.</summary>
    public void RunTimeOut(int duration)
    {
        m_TimeOut?.Stop();
        m_TimeOut = Run(IRunTimeOut(duration));
    }

    /// <summary>The time is up: the hero stops where he stands, and a moment later the run is lost.</summary>
    public void DoTimeOut()
    {
        if (!IS_ENDED_GAME && !IsDoomed) Doom("Ingame/lost_by_time");
    }

    protected void Doom(string reason)
    {
        IsDoomed = true;
        LossTerm = reason;

        // As after a death: ending the program is no way around a defeat.
        RunData.ClearMissionData();
        InGameManager.RestoreSpeed();
        m_Hero.StopControl();
        m_Hero.IS_ALIVE = false;
        m_Hero.m_SkillsController.DeactiveSkill();
        After(nameof(DoHeroDieAction), DeathSeconds, DoHeroDieAction);
    }

    /// <summary>Switches double speed, or offers it to who does not have it in this run.</summary>
    public void OnClickSpeedUp()
    {
        if (!TakesPresses) return;

        if (RunData.CanUseBlessing_SpeedUp())
        {
            UpdateSwitchX2SpeedState();
        }
        else
        {
            InGameManager.PauseGame();
            PopupSpeedUp.getInstance().Show(UnlockDoubleSpeed, onSpeedUpFail: null, onSpeedUpSkip: () => InGameManager.ResumeGame());
        }
    }

    public void UpdateSwitchX2SpeedState()
    {
        IS_X2_SPEED = !IS_X2_SPEED;
        mainGameUI.ShowDoubleSpeed(IS_X2_SPEED);
        Manager.GAME_SPEED = IS_X2_SPEED ? DoubleSpeed : 1;
        InGameManager.RestoreSpeed();
    }

    protected virtual void ShowTimer() => mainGameUI.ShowTime(m_Timer);

    bool MayDoubleSpeed() => IS_TEST_MAP || DBHelper.CurrentGameData.level >= DBHelper.GetConfigInt("cf_enable_x2_speed_level", 3);

    void UnlockDoubleSpeed()
    {
        RunData.m_SpeedUpAdWatched = true;

        // Also for who has paid rubies: the fight runs twice as fast as the one that he left.
        InGameManager.ResumeGame(InGameManager.LookAgainSeconds);
        UpdateSwitchX2SpeedState();
    }

    void UpdateTimer()
    {
        if (ClockRuns) SetTimer(m_Timer + Clock.Delta);
    }

    /// <summary>A boss comes on the whole minute, whatever the frames have added up to.</summary>
    void RoundingTimer(int seconds) => SetTimer((int)MathF.Ceiling(m_Timer) / seconds * seconds);

    void StopTimeOut()
    {
        m_TimeOut?.Stop();
        mainGameUI.CalmClock();
    }

    IEnumerator<Wait> IRunTimeOut(int duration)
    {
        for (int left = duration; left > 0; left--)
        {
            if (left > 1) Sounds.PlaySoundCountdown();
            else Sounds.PlaySoundCountdownEnd();
            mainGameUI.PulseClock();
            yield return Wait.Seconds(1);
        }
    }
}
