/*
 * Shows a list of perks while the game is paused and gives the run the one that is clicked. A
 * subclass supplies the list through AllPerks and may extend OnApplyItemPerk, which logs the
 * choice and adds the perk.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>Hands a tester any perk that the run could still offer.</summary>
public abstract class PerkPicker<T> : BattlePopup<T> where T : PerkPicker<T>
{
    [Child] SceneObject m_PanelPerks = null!;
    [Child] HeldPerks m_HeldPerks = null!;

    List<PerkModel> m_ListPerks = [];
    bool m_IsUndecided;

    /// <summary>The cards, in the order of the list.</summary>
    public IReadOnlyList<ItemPerk> Cards { get; private set; } = [];

    protected abstract List<PerkModel>? AllPerks { get; }

    public override void Show()
    {
        // Without a live run, over another perk popup, or with a null or empty list, nothing opens
        // and the game is not paused.
        if (!IsRunLive || InGameManager.IS_SHOWING_POPUP_PERK || AllPerks is not { Count: > 0 } perks) return;

        m_ListPerks = perks;
        InGameManager.PauseGame();
        base.Show();
        m_IsUndecided = true;
        Cards = PerkUtils.ShowPerksTest(m_PanelPerks, perks, OnClickItemPerk);
        m_HeldPerks.Refresh();
    }

    public override void Hide()
    {
        // Resumes only what Show has paused.
        if (!IsShowing()) return;

        base.Hide();
        InGameManager.ResumeGame();
    }

    protected virtual void OnApplyItemPerk(PerkModel perk)
    {
        PerkLog.Selected(perk, m_ListPerks, rerolls: 0);
        RunData.AddPerk(perk);
    }

    void OnClickItemPerk(ItemPerk card)
    {
        // Only the first click counts, even if further cards are hit before the popup is gone.
        if (!m_IsUndecided) return;

        m_IsUndecided = false;
        OnApplyItemPerk(card.m_PerkData);
        RemovePopup();
    }
}
