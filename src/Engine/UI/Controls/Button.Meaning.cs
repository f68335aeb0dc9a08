namespace Gildrun.Engine;

// What a press on it means to the player. The pointer and the keys go by that, so that he pays nothing unread.
public partial class Button
{
    float m_UsedAt = float.MinValue;

    /// <summary>What a press takes, be it only an ad: whoever goes by keys begins with a neighbour that is free.</summary>
    public Toll Costs
    {
        get;
        set
        {
            if (value.IsMoreThan(field)) OfferAnew();
            field = value;
        }
    }

    /// <summary>
    /// Nothing is paid, but a press that was not meant would bother the player as much: it leads out of the page or to what costs money, writes
    /// to somebody else, weakens his hero, changes what he would keep or gives a prize up.
    /// </summary>
    public bool Matters
    {
        get;
        set
        {
            if (value && !field) OfferAnew();
            field = value;
        }
    }

    /// <summary>Whether a press neither takes anything that he would keep nor matters.</summary>
    public bool IsFree => Price is null;

    /// <summary>
    /// An upgrade that is wanted again and again: its price climbs, names no amount here, and stops nobody who has begun to pay it.
    /// </summary>
    public bool Climbs { get; set; }

    /// <summary>It is lost unless it is pressed in time: whoever goes by keys begins with it, though it takes an ad.</summary>
    public bool EndsSoon { get; set; }

    /// <summary>Only tells more, or turns to something else: whoever goes by keys begins with a neighbour that does something.</summary>
    public bool Tells { get; set; }

    /// <summary>Whoever goes by keys begins with it, while the screen has no way on.</summary>
    public bool ComesFirst { get; set; }

    /// <summary>What a press takes, without the amount: "" where it only matters, and null where it is free.</summary>
    internal string? Price => !Costs.IsNone ? Costs.Currency : Matters ? "" : null;

    /// <summary>A press that was not meant would cost the player something or matter to him, and he has not begun to pay.</summary>
    internal bool Takes => !IsFree && !HasBegun || Loses && !Back;

    /// <summary>Since when it has been there and taken no less.</summary>
    internal float ChangedAt { get; private set; }

    // He goes on, also after a window that praised him for it.
    bool HasBegun => Climbs && m_UsedAt > ChangedAt;

    /// <summary>It offers another thing from now on, which the player has to see before he pays for it.</summary>
    public void OfferAnew() => ChangedAt = Clock.RealTime;
}
