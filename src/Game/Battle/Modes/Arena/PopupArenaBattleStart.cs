/*
 * Pauses the game, shows both duellists, and after a span of real time closes, resumes the game
 * and calls back. All closing goes through Hide, whether the routine reaches it or somebody calls
 * it sooner.
 */
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

/// <summary>Announces who fights whom, and then lets the match begin.</summary>
public sealed class PopupArenaBattleStart : BattlePopup<PopupArenaBattleStart>
{
    const string AppearClip = "appear", EndClip = "end", Clash = "clash";
    const float LeaveAfterSeconds = 2;

    [Child] Figure m_Animation = null!;
    [Child] DuellistPlate m_Player = null!;
    [Child] DuellistPlate m_Enemy = null!;

    Action? m_OnHide;

    /// <summary>Outside a battle it does not come up, and calls nobody.</summary>
    /// <param name="seconds">Of real time.</param>
    public void Show(Action onHide, float seconds)
    {
        if (!InGameManager.IS_ON_GAME) return;

        m_OnHide = onHide;
        InGameManager.PauseGame();
        Show();
        m_Player.ShowPlayer();
        m_Enemy.ShowRival();
        m_Animation.Rest();
        m_Animation.Play(AppearClip);
        ShowAndHide(seconds);
    }

    public void ShowAndHide(float seconds)
    {
        // Ends an earlier countdown, so that it cannot close the popup ahead of the new time.
        StopRoutines();
        Run(IHide(seconds));
    }

    public override void Hide()
    {
        // Keeps a second call from resuming the game again.
        if (!IsShowing()) return;
        StopRoutines();
        base.Hide();
        InGameManager.ResumeGame();
        // Taken out before the call, so that the callback runs once and may itself show the popup
        // again.
        var next = m_OnHide;
        m_OnHide = null;
        if (InGameManager.IS_ON_GAME) next?.Invoke();
    }

    protected override void OnCreate() => m_Animation.Happened += (_, name) =>
    {
        if (name != Clash) return;
        Sounds.PlaySoundVersus();
        InGameManager.ShakeCamSmall();
    };

    IEnumerator<Wait> IHide(float seconds)
    {
        yield return Wait.RealSeconds(LeaveAfterSeconds);
        m_Animation.Play(EndClip);
        // The time counts from the start: with 3 seconds, the end clip plays at 2 and the popup
        // closes at 3.
        yield return Wait.RealSeconds(seconds - LeaveAfterSeconds);
        Hide();
    }
}
