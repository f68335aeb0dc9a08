namespace Gildrun.Data.Store.State;

/// <summary>The two monthly cards of the shop.</summary>
public enum MonthlyCardType
{
    MonthlyCard,
    SuperMonthlyCard,
}
