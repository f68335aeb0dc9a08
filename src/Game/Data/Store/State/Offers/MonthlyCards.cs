using Gildrun.Core;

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
    const int Days = 30;

    public string m_MonthlyCardNamecode = "";
    public MonthlyCardType m_CardType;
    public DateTime m_TimeUnlock;
    public DateTime m_TimeEnd;
    public MonthlyCardStatus m_Status;
    public int m_LastDayClaim = -1;
    public int m_LastDayReclaim = -1;
    public List<int> m_DaysClaimed = [];
    public List<int> m_DaysReclaimed = [];

    public MonthlyCardModel() { }

    public MonthlyCardModel(string name) => m_MonthlyCardNamecode = name;

    public MonthlyCardModel(MonthlyCardType type) : this(type.ToString()) => m_CardType = type;

    /// <summary>Whole days of 24 hours since the purchase; midnight plays no part.</summary>
    public int GetCurrentDay() => (MyTimeManager.Now - m_TimeUnlock).Days;

    /// <summary>Whether today's claim is still to come. One of a later day was made while the clock ran ahead, and holds up no other.</summary>
    public bool CanClaim() => GetCurrentDay() is >= 0 and var day && day != m_LastDayClaim && !m_DaysClaimed.Contains(day);

    /// <inheritdoc cref="CanClaim"/>
    public bool CanReclaim() => GetCurrentDay() is >= 0 and var day && day != m_LastDayReclaim && !m_DaysReclaimed.Contains(day);

    public double GetTimeRemainBySecond() => m_Status == MonthlyCardStatus.Purchased ? SecondsUntil(m_TimeEnd) : 0;

    public double GetSecondsToNextClaim() => SecondsUntil(m_TimeUnlock.AddDays(m_LastDayClaim + 1));

    /// <summary>By the clock, whether or not the stored status has caught up. One that a wrong clock had ended runs again.</summary>
    public bool IsRunning() => SecondsUntil(m_TimeEnd) > 0;

    public MonthlyCardStatus UpdateStatus() => m_Status = IsRunning() ? MonthlyCardStatus.Purchased : MonthlyCardStatus.Unpurchased;

    public void Unlock()
    {
        m_TimeUnlock = MyTimeManager.Now;
        m_TimeEnd = m_TimeUnlock.AddDays(Days);
        m_Status = MonthlyCardStatus.Purchased;
        m_DaysClaimed = [];
        m_DaysReclaimed = [];
        m_LastDayClaim = -1;
        m_LastDayReclaim = -1;
    }

    public int SetClaimTime()
    {
        m_LastDayClaim = GetCurrentDay();
        m_DaysClaimed.Add(m_LastDayClaim);
        return m_LastDayClaim;
    }

    public int SetReClaimTime()
    {
        m_LastDayReclaim = GetCurrentDay();
        m_DaysReclaimed.Add(m_LastDayReclaim);
        return m_LastDayReclaim;
    }

    static double SecondsUntil(DateTime time) => Math.Max(0, (time - MyTimeManager.Now).TotalSeconds);
}

/// <summary>The player's monthly cards.</summary>
public sealed class MonthlyCardUserData
{
    public MonthlyCardModel m_MonthlyCard = new(MonthlyCardType.MonthlyCard);
    public MonthlyCardModel m_SuperMonthlyCard = new(MonthlyCardType.SuperMonthlyCard);
    public List<MonthlyCardModel> m_OtherMonthlyCard = [];

    /// <summary>The last of each name that has ended.</summary>
    public List<MonthlyCardModel> m_EndedCards = [];
}
