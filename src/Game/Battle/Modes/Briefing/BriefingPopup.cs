using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

/// <summary>A screen before the first step of a run: the battle waits for it, and the level starts when it has closed.</summary>
public abstract class BriefingPopup<T> : BattlePopup<T> where T : BriefingPopup<T>
{
    Action? m_OnHide;

    public override void Hide()
    {
        if (!IsShowing()) return;

        base.Hide();
        if (InGameManager.Battle is { } battle)
        {
            battle.mainGameUI.OfferPause(true);
            InGameManager.ResumeGame();
        }
        if (InGameManager.IS_ON_GAME) m_OnHide?.Invoke();
    }

    /// <summary>Stops the battle and comes up; false when no run is on.</summary>
    protected bool Begin(Action? onHide)
    {
        if (!InGameManager.IS_ON_GAME) return false;

        m_OnHide = onHide;
        InGameManager.PauseGame();

        // Any press starts the battle, so none must look as if it stopped it.
        InGameManager.Battle?.mainGameUI.OfferPause(false);
        Show();
        StopRoutines();
        return true;
    }
}
