namespace Gildrun.Engine;

/// <summary>Calls its listeners when it is clicked.</summary>
[Requires(typeof(Image))]
public class Button : Pressable
{
    const string OffLook = "off", LosingLook = "leave", RoundShape = "round";
    const float Breath = 0.03f, BreathSeconds = 2;

    Picture? m_Down, m_Off;
    float m_UsedAt = float.MinValue;
    string? m_Currency, m_PaidWith;

    /// <summary>The listeners; setting it replaces them all, which a reused cell wants.</summary>
    public Action? Click { get; set; }

    /// <summary>The colour of its picture: go, claim, calm, leave, special or off. Empty leaves the picture to the image.</summary>
    public string Look { get; set => Restyle(ref field, value); } = "";

    /// <summary>The size of its picture: l, m, s or round.</summary>
    public string Shape { get; set => Restyle(ref field, value); } = "m";

    /// <summary>Answers the back key.</summary>
    public bool Back { get; set; }

    /// <summary>The way on: it breathes, and answers Enter while no other control is chosen.</summary>
    public bool Main { get; set; }

    /// <summary>Pays something. Unless it is the way on, a player who goes by keys must choose it himself.</summary>
    public bool Spends
    {
        get;
        set
        {
            if (value && !field) SpendsSince = Clock.RealTime;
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
            if (value.Currency is not null && value.Currency != m_Currency) ChangeCurrency(value);
        }
    }

    /// <summary>An upgrade that is wanted again and again: its price climbs, names no amount here, and stops nobody who has begun to pay it.</summary>
    public bool Climbs { get; set; }

    /// <summary>It is lost unless it is pressed in time, and takes nothing that the player owns: hammering at it counts at last.</summary>
    public bool EndsSoon { get; set; }

    /// <summary>Only tells more: whoever goes by keys begins with a neighbour that does something.</summary>
    public bool Tells { get; set; }

    /// <summary>Whoever goes by keys begins with it, while the screen has no way on.</summary>
    public bool ComesFirst { get; set; }

    /// <summary>Red, as whatever leaves or gives something up.</summary>
    internal bool Loses => Look == LosingLook;

    /// <summary>A press that was not meant would cost the player something, and he has not begun to pay it.</summary>
    internal bool Takes => !Costs.IsNone && !HasBegun || Loses && !Back;

    /// <summary>Whoever has paid an upgrade here goes on, also after a window that praised him for it.</summary>
    internal bool HasBegun => Climbs && m_UsedAt >= ChangedAt;

    /// <summary>Since when it has been there and taken no less.</summary>
    internal float ChangedAt { get; private set; }

    internal float SpendsSince { get; private set; } = float.MinValue;

    /// <summary>
    /// Since when it has taken another currency than the one that the player paid here, as a skip token after the last ticket. A page that
    /// opens again begins anew.
    /// </summary>
    internal float TakesOtherSince
    {
        get => m_UsedAt >= Object.GetInParent<Canvas>()?.OpenedAt ? field : float.MinValue;
        private set;
    } = float.MinValue;

    /// <summary>Only says why not, or matters little.</summary>
    internal bool IsGrey => Look == OffLook;

    /// <summary>It is the way on, and open.</summary>
    public bool LeadsOn => Main && Interactable && !IsGrey;

    public Image Image => field ??= Object.GetOrAdd<Image>();

    /// <summary>Its child called Caption, or else the first label on it.</summary>
    public Label? Caption => (Object.Find("Caption") ?? Object).GetInChildren<Label>(includeHidden: true);

    private protected override float RestScale => LeadsOn ? Breathing(Breath, BreathSeconds) : 1;

    /// <summary>It offers another thing from now on, which the player has to see before he pays for it.</summary>
    public void OfferAnew() => ChangedAt = Clock.RealTime;

    public override void BeforePaint(Painter painter)
    {
        base.BeforePaint(painter);
        Image.StandIn = !Interactable ? m_Off : IsPressed ? m_Down : null;
    }

    protected override void OnEnable() => OfferAnew();

    private protected override void Use()
    {
        m_UsedAt = Clock.RealTime;
        m_PaidWith = m_Currency;
        Click?.Invoke();
    }

    // Whoever has only used it free of charge has agreed to no ad either.
    void ChangeCurrency(Toll toll)
    {
        m_Currency = toll.Currency;
        bool isAgreed = m_PaidWith is null ? !toll.IsAd : m_PaidWith == m_Currency;
        TakesOtherSince = isAgreed ? float.MinValue : Clock.RealTime;
    }

    void Restyle(ref string setting, string value)
    {
        if (setting == value) return;
        setting = value;
        if (Loses) OfferAnew();
        if (Look == "") m_Down = m_Off = null;
        else
        {
            Image.Picture = PictureOf(Look);
            m_Down = PictureOf(Look, "/down");
            m_Off = PictureOf(OffLook);
        }
    }

    Picture? PictureOf(string look, string state = "") =>
        Assets.Load<Picture>(Shape == RoundShape ? $"Controls/round/{look}{state}" : $"Controls/button/{look}/{Shape}{state}");
}
