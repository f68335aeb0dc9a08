using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The pause of a match, with what both sides have, and the way to give it up.</summary>
public sealed class PopupArenaPause : BattlePopup<PopupArenaPause>
{
    [Child] ArenaPerkImage[] m_ListPlayerPerks = [];
    [Child] ArenaPerkImage[] m_ListEnemyPerks = [];

    Action? m_OnClickExit;

    /// <param name="onPressExit">Called when the player has confirmed that he gives up.</param>
    public void ShowSettings(bool isInGame, Action onPressExit)
    {
        m_OnClickExit = onPressExit;
        ShowPopup();
        if (isInGame) InGameManager.PauseGame();
    }

    public void ShowPopup()
    {
        Show();
        ArenaPerkImage.Fill(m_ListPlayerPerks, RunData.m_ListPerks);
        ArenaPerkImage.Fill(m_ListEnemyPerks, RunData.m_ListPassivePerks);
        Sounds.PlaySoundPopupSetting();
    }

    public override void Hide()
    {
        if (!IsShowing()) return;
        base.Hide();

        // Between two fights the match itself holds the battle.
        if (InGameManager.Battle is not SceneArenaMode { IsBetweenFights: true, IS_ENDED_GAME: false }) InGameManager.ResumeGame();
        if (InGameManager.IS_ON_GAME) QLAdUtils.ShowBanner();
    }

    /// <summary>As in any other pause.</summary>
    public override void OnBackPress() => Hide();

    public void OnClickExit() => PopupMessage.Show2Btns(
        Texts.Of("Ingame/msg_quit_arena"), Texts.Of("Ingame/title_quit_arena"),
        Texts.Of("Ingame/exit_arena"), DoExit, Texts.Of("Ingame/cancel"), null, ButtonPosition.Right, leaves: ButtonPosition.Left);

    public void DoExit()
    {
        var exit = m_OnClickExit;
        m_OnClickExit = null;
        exit?.Invoke();
        Hide();
    }
}
