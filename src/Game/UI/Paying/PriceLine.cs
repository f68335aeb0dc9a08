using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>What a press takes in all, after the words for what it brings.</summary>
public sealed class PriceLine : Component
{
    [Child] Label m_What = null!;
    [Child] Layout m_Amounts = null!;

    /// <summary>A price of 0 is left out.</summary>
    public void Show(string what, params Price[] prices)
    {
        m_What.Text = what;
        m_Amounts.SetItems(prices.Where(price => price.Amount > 0), (Label label, Price price) =>
        {
            var look = RewardLook.Of(price.ToReward());
            label.Icon = look.Sign ?? look.Icon;
            label.Text = AbbrevationUtils.AbbreviateNumber(price.Amount);
        });
    }
}
