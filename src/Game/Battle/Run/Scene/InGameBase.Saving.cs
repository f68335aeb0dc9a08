using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

// Keeping the run on the disk, so that not even a crash costs more than a few seconds of it.
public abstract partial class InGameBase
{
    const float SaveEverySeconds = 10;

    float m_SaveAt;

    /// <summary>
    /// It cannot go on another time: its mode keeps no runs, or nobody is left to fight. A run with something on loan has nothing to lose.
    /// </summary>
    bool IsLostIfLeft => RunData.IsResumable
        ? IsDoomed || !Manager.m_ListHeroParty.Exists(hero => hero.GetHeroHPRatio() > 0)
        : RunData.Rules.PaysLoot && !IS_TEST_MAP;

    int WholeSeconds => (int)MathF.Round(m_Timer);

    /// <summary>Something was gained or paid for that must not wait for the next regular save.</summary>
    protected void SaveSoon() => m_SaveAt = 0;

    void SaveWhenDue()
    {
        if (IS_TEST_MAP || Clock.Time < m_SaveAt || !IsRunning || IsDoomed || InGameManager.IS_PAUSE) return;
        m_SaveAt = Clock.Time + SaveEverySeconds;
        RunData.SaveMissionInPassing(WholeSeconds);
    }

    public void SaveRun()
    {
        if (!IS_TEST_MAP) RunData.SaveMission(isClearData: IsDoomed, WholeSeconds);
    }

    /// <summary>Ends a run that cannot wait for the next start, and pays it.</summary>
    protected virtual void LoseByClosing() => DoHeroDieAction();

    void OnQuit()
    {
        QLGameLog.LogEvent(QLGameLogCode.session_quit);
        bool isLost = IsRunning && IsLostIfLeft;
        if (isLost) LoseByClosing();
        else if (IsRunning) SaveRun();
        else if (!MISSION_STARTED && !IS_ENDED_GAME && !RunData.IsResumable && !IS_TEST_MAP) DBHelper.Together(RunData.Rules.GiveBack);
        if (IS_ENDED_GAME && InGameManager.IS_ON_GAME) DoMissionComplete(); // Won, but not yet paid.

        // The result is seen by nobody, so the next start tells of it.
        if (isLost && UserData.GetDataString(UserData.LAST_PAID_RUN) == RunData.m_RunID)
            GamePlayerPrefs.SetFlag(GamePlayerPrefs.PREF_RUN_LOST_BY_CLOSING, true);
    }
}
