using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>What a press takes in all, after the words for what it brings.</summary>
public sealed class PriceLine : Component
{
    [Child] Label m_What = null!;
    [Child] Layout m_Amounts = null!;

    /// <summary>An amount of 0 is left out.</summary>
    public void Show(string what, params (Picture? Icon, int Amount)[] prices)
    {
        m_What.Text = what;
        m_Amounts.SetItems(prices.Where(price => price.Amount > 0), (Label label, (Picture? Icon, int Amount) price) =>
        {
            label.Icon = price.Icon;
            label.Text = AbbrevationUtils.AbbreviateNumber(price.Amount);
        });
    }
}
