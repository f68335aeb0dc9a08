namespace Gildrun.Data.Store.State;

/// <summary>The player's monthly cards.</summary>
public sealed class MonthlyCardUserData
{
    public MonthlyCardModel m_MonthlyCard = new(MonthlyCardType.MonthlyCard);
    public MonthlyCardModel m_SuperMonthlyCard = new(MonthlyCardType.SuperMonthlyCard);
    public List<MonthlyCardModel> m_OtherMonthlyCard = [];
}
