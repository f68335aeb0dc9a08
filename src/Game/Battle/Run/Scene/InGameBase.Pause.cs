using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

// Standing still and going on, also when the window goes away.
public abstract partial class InGameBase
{
    Routine? m_ResumeCountdown;

    /// <summary>
    /// The HUD's buttons and their keys are deaf while something else holds the battle or decides its fate. The countdown back into the fight
    /// does not: who sees a help run out then must not press in vain.
    /// </summary>
    public virtual bool TakesPresses =>
        InGameManager.IS_ON_GAME && (!InGameManager.IS_PAUSE || IsAboutToGoOn) && !IS_WAIT_REVIVE && !IsDoomed;

    /// <summary>The countdown out of a pause is running.</summary>
    internal bool IsAboutToGoOn => m_ResumeCountdown is { IsRunning: true };

    bool IsRunning => InGameManager.IS_ON_GAME && MISSION_STARTED && !IS_ENDED_GAME;

    /// <summary>Opens the pause screen.</summary>
    public virtual void ShowSettings()
    {
        if (IS_ENDED_GAME || !PopupSettingInGame.CanShowSetting()) return;
        var screen = PopupSettingInGame.getInstance();
        screen.ShowSettings(isInGame: true);
        screen.UpdateOntutorial(IS_ON_TUTORIAL);
    }

    public void OnClickPause()
    {
        if (TakesPresses) ShowSettings();
    }

    /// <summary>For <see cref="InGameManager"/> alone, which owns the flag and the time scale.</summary>
    internal void PauseGame()
    {
        foreach (var character in SceneObject.FindAll<CharacterBase>()) character.DoPause();
    }

    /// <inheritdoc cref="PauseGame"/>
    internal void ResumeGame(float timeWait)
    {
        StopResumeCountdown();
        if (IsRunning) QLAdUtils.ShowBanner();
        if (timeWait > 0) m_ResumeCountdown = Run(IDoResumeGame(timeWait));
        else DoResumeGame();
    }

    internal void StopResumeCountdown()
    {
        m_ResumeCountdown?.Stop();
        mainGameUI.HideCountdown();
    }

    IEnumerator<Wait> IDoResumeGame(float timeWait)
    {
        for (float left = timeWait; left > 0; left--)
        {
            mainGameUI.ShowCountdown((int)left);
            yield return Wait.RealSeconds(1);
        }
        mainGameUI.HideCountdown();
        DoResumeGame();
    }

    void DoResumeGame()
    {
        InGameManager.IS_PAUSE = false;
        InGameManager.RestoreSpeed();
        foreach (var character in SceneObject.FindAll<CharacterBase>()) character.DoResume();
        SaveSoon();

        // A popup may close by itself while nobody is looking.
        if (Platform.InBackground || !Platform.HasFocus) After(nameof(OnClickPause), 0, OnClickPause);
    }

    // Another window in front is the desktop's way of leaving the game.
    void OnFocus(bool focused)
    {
        if (!Platform.InBackground) OnBackground(!focused);
    }

    // A minimised window plays on, so the battle is paused on the way out and waits there for the player.
    void OnBackground(bool background)
    {
        if (!IsRunning) return;
        QLGameLog.LogEvent(background ? QLGameLogCode.session_pause : QLGameLogCode.session_resume);
        if (!background) return;

        GameTracking.TrackingRunTime(GetTimeRoom());
        SaveRun();
        OnClickPause();
    }
}
