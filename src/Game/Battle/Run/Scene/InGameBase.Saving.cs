using Gildrun.Services;

namespace Gildrun.Battle.Run;

// Keeping the run on the disk, so that not even a crash costs more than a few seconds of it.
public abstract partial class InGameBase
{
    const float SaveEverySeconds = 10;

    float m_SaveAt;

    /// <summary>Nobody is left who could go on with it another time.</summary>
    bool IsLostIfLeft => RunData.Rules.IsResumable && (IsDoomed || !Manager.m_ListHeroParty.Exists(hero => hero.GetHeroHPRatio() > 0));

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

    void OnQuit()
    {
        QLGameLog.LogEvent(QLGameLogCode.session_quit);
        if (IsRunning && IsLostIfLeft) DoHeroDieAction();
        else if (IsRunning) SaveRun();
        if (IS_ENDED_GAME && InGameManager.IS_ON_GAME) DoMissionComplete(); // Won, but not yet paid.
    }
}
