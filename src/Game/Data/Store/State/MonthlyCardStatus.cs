namespace Gildrun.Data.Store.State;

/// <summary>Whether a monthly card runs.</summary>
public enum MonthlyCardStatus
{
    Unpurchased,
    Purchased,
}
