/*
 * Wraps the play panel in an event page and locks the page during a match. Holds, ClickBack and
 * UpdateGame all ask the panel's IsPlaying, which stays true from the countdown until the prize
 * has been seen.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The page of the thieves. Until a match is over and paid, nothing leads away from it.</summary>
public sealed class PopupWhackAMole() : MiniEventPage<PopupWhackAMole>(MiniEventType.WhackAMole)
{
    public const string SeenKey = "is_first_time_open_WhackAMole";

    [Child] public WhackAMolePlayPanel whackAMolePlayPanel = null!;
    [Child] SceneObject m_Ways = null!;
    [Child] SceneObject BtnPlus = null!;

    protected override string? Holds => whackAMolePlayPanel.IsPlaying ? "MiniEvent/no_tab_change_while_playing" : null;

    public override void Show()
    {
        base.Show();
        CheckFirstTimeOpen(SeenKey, OnClickOpenWhackAMoleRulePopup);
    }

    public void OnClickOpenWhackAMoleRulePopup() => PopupWhackAMoleRule.Open();

    public override void ClickBack()
    {
        if (whackAMolePlayPanel.IsPlaying) Toast.Show(Texts.Of("MiniEvent/no_close_while_playing"));
        else base.ClickBack();
    }

    /// <summary>
    /// The ways out and the plus button are hidden by the same condition that ClickBack checks, so
    /// the buttons and the back action must change together.
    /// </summary>
    protected override void UpdateGame()
    {
        m_Ways.SetActive(!whackAMolePlayPanel.IsPlaying);
        BtnPlus.SetActive(!whackAMolePlayPanel.IsPlaying);
        whackAMolePlayPanel.UpdateUI();
    }
}
