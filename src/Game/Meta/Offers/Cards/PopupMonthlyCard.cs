using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The two monthly cards, one above the other.</summary>
public sealed class PopupMonthlyCard : SingletonPopup<PopupMonthlyCard>
{
    [Child] MonthlyCardItem[] m_Cards = [];

    public override void Show()
    {
        base.Show();
        MonthlyCardUtils.UpdateMonthlyCardStatus();
        foreach (var card in m_Cards) card.UpdateUI();
    }
}
