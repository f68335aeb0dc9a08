namespace Gildrun.Engine;

// What a press on it means to the player. The pointer and the keys go by that, so that he pays nothing unread.
public partial class Button
{
    // In place of a currency, where a press only matters.
    const string NoCurrency = "";

    static Button? s_LastPaid;

    float m_UsedAt = float.MinValue, m_LastSince = float.MinValue;
    string? m_Currency, m_PaidWith;

    /// <summary>
    /// It pays with what the player owns, or changes what he would keep. Unless it is the way on, whoever goes by keys must choose it himself.
    /// </summary>
    public bool ComesLast
    {
        get;
        set
        {
            if (value && !field) m_LastSince = Clock.RealTime;
            field = value;
        }
    }

    /// <summary>What a press takes, be it only an ad: whoever goes by keys begins with a neighbour that is free.</summary>
    public Toll Costs
    {
        get;
        set
        {
            if (value.IsMoreThan(field)) OfferAnew();
            field = value;
            if (value.Currency is not null) ChangeCurrency(value.Currency);
        }
    }

    /// <summary>
    /// Nothing is paid, but a press that was not meant would bother the player as much: it leads out of the page or to what costs money, writes
    /// to somebody else, weakens his hero or gives a prize up.
    /// </summary>
    public bool Matters
    {
        get;
        set
        {
            if (value && !field) OfferAnew();
            field = value;
            if (value) ChangeCurrency(NoCurrency);
        }
    }

    /// <summary>Whether a press neither takes anything that he would keep nor matters.</summary>
    public bool IsFree => (Costs.IsNone || Costs.IsToBeUsed) && !Matters;

    /// <summary>
    /// An upgrade that is wanted again and again: its price climbs, names no amount here, and stops nobody who has begun to pay it.
    /// </summary>
    public bool Climbs { get; set; }

    /// <summary>It is lost unless it is pressed in time: whoever goes by keys begins with it, though it takes an ad.</summary>
    public bool EndsSoon { get; set; }

    /// <summary>Only tells more: whoever goes by keys begins with a neighbour that does something.</summary>
    public bool Tells { get; set; }

    /// <summary>Whoever goes by keys begins with it, while the screen has no way on.</summary>
    public bool ComesFirst { get; set; }

    /// <summary>A press that was not meant would cost the player something or matter to him, and he has not begun to pay.</summary>
    internal bool Takes => (!Costs.IsNone || Matters) && !HasBegun || Loses && !Back;

    /// <summary>
    /// Whoever has paid an upgrade here goes on, also after a window that praised him for it.
    /// So does who has just used a key, until he pays elsewhere.
    /// </summary>
    internal bool HasBegun => (Climbs || (Costs.IsToBeUsed && ReferenceEquals(s_LastPaid, this))) && m_UsedAt >= ChangedAt;

    /// <summary>The next press takes no more than the last one did.</summary>
    internal bool IsRepeated => m_PaidWith is not null && m_PaidWith == m_Currency && m_UsedAt >= ChangedAt;

    /// <summary>Since when it has been there and taken no less.</summary>
    internal float ChangedAt { get; private set; }

    /// <summary>
    /// It was free when he marked it, as the first of a day's chests, or took another currency. He is to choose it anew before it pays.
    /// </summary>
    internal bool IsToBeChosenAnew => TakesOtherSince >= MarkedAt || ComesLast && !Main && m_LastSince >= MarkedAt;

    // The currency is another than the one that he has paid here, as a skip token after the last ticket. A page that opens again begins anew.
    float TakesOtherSince
    {
        get => m_UsedAt >= Object.GetInParent<Canvas>()?.OpenedAt ? field : float.MinValue;
        set;
    } = float.MinValue;

    /// <summary>It offers another thing from now on, which the player has to see before he pays for it.</summary>
    public void OfferAnew() => ChangedAt = Clock.RealTime;

    void NoteUse()
    {
        if (!Costs.IsNone) s_LastPaid = this;
        m_UsedAt = Clock.RealTime;
        m_PaidWith = m_Currency;
    }

    [OnReset]
    static void Reset() => s_LastPaid = null;

    // Whoever has only used it free of charge has agreed to no ad either.
    void ChangeCurrency(string currency)
    {
        if (currency == m_Currency) return;

        m_Currency = currency;
        bool isAgreed = m_PaidWith is null ? currency != Toll.Ad.Currency : m_PaidWith == currency;
        TakesOtherSince = isAgreed ? float.MinValue : Clock.RealTime;
    }
}
