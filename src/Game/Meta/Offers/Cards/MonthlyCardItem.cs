/*
 * Adds the bonus lines to the common card panel, for whichever shop card m_CardType names; the
 * base draws first, then the bonuses are read from the config.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>One of the shop's two monthly cards, with its bonuses.</summary>
public sealed class MonthlyCardItem : CardPanel
{
    public MonthlyCardType m_CardType;

    [Child] Label m_Patrol = null!;
    [Child] Label m_QuickPatrols = null!;
    [Child] Label? m_Stamina = null;
    [Child] Label? m_Chests = null;

    protected override string CardName => $"{m_CardType}";

    public override void UpdateUI()
    {
        base.UpdateUI();
        var config = MonthlyCardUtils.GetMonthlyCardConfig(m_CardType);
        // The cast to decimal rounds off the float's error before the cut to a whole number, so a
        // bonus of 0.05 reads as exactly 5.
        m_Patrol.Text = Texts.Of("MonthlyCard/patrol_reward", (int)((decimal)config.m_Bonus_PatrolEarning * 100));
        m_QuickPatrols.Text = Texts.Of("MonthlyCard/quick_patrol_reward", config.m_Bonus_QuickPatrols);
        m_Stamina?.Text = Texts.Of("MonthlyCard/stamina_reward", config.m_Bonus_MaxStamina);
        m_Chests?.Text = Texts.Of("MonthlyCard/chest_reward", (int)config.m_Bonus_S_Grade_Chance);
    }
}
