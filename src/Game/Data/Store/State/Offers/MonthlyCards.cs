namespace Gildrun.Data;

/// <summary>The two monthly cards of the shop.</summary>
public enum MonthlyCardType
{
    MonthlyCard,
    SuperMonthlyCard,
}

/// <summary>Whether a monthly card runs.</summary>
public enum MonthlyCardStatus
{
    Unpurchased,
    Purchased,
}

/// <summary>A monthly card; its days count from the moment of purchase, and -1 is "never".</summary>
public sealed class MonthlyCardModel
{
    public string m_MonthlyCardNamecode = "";
    public MonthlyCardType m_CardType;
    public DateTime m_TimeUnlock;
    public DateTime m_TimeEnd;
    public MonthlyCardStatus m_Status;
    public int m_LastDayClaim = -1;
    public int m_LastDayReclaim = -1;
    public List<int> m_DaysClaimed = [];

    public MonthlyCardModel() { }

    public MonthlyCardModel(string name) => m_MonthlyCardNamecode = name;

    public MonthlyCardModel(MonthlyCardType type) : this(type.ToString()) => m_CardType = type;
}

/// <summary>The player's monthly cards.</summary>
public sealed class MonthlyCardUserData
{
    public MonthlyCardModel m_MonthlyCard = new(MonthlyCardType.MonthlyCard);
    public MonthlyCardModel m_SuperMonthlyCard = new(MonthlyCardType.SuperMonthlyCard);
    public List<MonthlyCardModel> m_OtherMonthlyCard = [];
}
