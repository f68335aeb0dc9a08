/*
 * Shows one card in PopupBlessing's ladder. SetBlessing derives a single claim state from the
 * level and the run's progress, and the icon, the lock and the button all follow it.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>One level of a blessing: taken, next, or out of reach.</summary>
public sealed class AdBlessingItem : Component
{
    [Child] LadderStep m_Step = null!;
    [Child] Label txtBlessEffect = null!;
    [Child] PriceButton btnClaim = null!;
    [Child] SceneObject checkIcon = null!;
    [Child] SceneObject lockPanel = null!;

    /// <param name="claimed">The level that the run has.</param>
    public void SetBlessing(BlessingStat stat, int level, int claimed, Sale sale)
    {
        // With 2 levels claimed, 1 and 2 are taken, 3 is ready and 4 is locked.
        var state = ClaimStates.Of(level <= claimed + 1, level <= claimed);
        // Levels count from 1 and the list from 0, so level must lie between 1 and stats.Count.
        double bonus = stat.stats[level - 1];
        m_Step.Show(level, state, level < stat.stats.Count ? level <= claimed : null);
        string amount = stat.is_percent >= 1 ? bonus.roundValue(4).percentValue() : NumberHelper.Plain(bonus);
        txtBlessEffect.Text = Texts.Of("Blessing/blessing_effect", amount);
        checkIcon.SetActive(state == ClaimState.Taken);
        lockPanel.SetActive(state == ClaimState.Locked);
        btnClaim.SetActive(state == ClaimState.Ready);
        btnClaim.Sell(sale);
    }
}
