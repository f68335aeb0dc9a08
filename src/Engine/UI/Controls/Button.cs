namespace Gildrun.Engine;

/// <summary>Calls its listeners when it is clicked.</summary>
[Requires(typeof(Image))]
public partial class Button : Pressable
{
    const string OffLook = "off", LosingLook = "leave", RoundShape = "round";
    const float Breath = 0.03f, BreathSeconds = 2;

    Picture? m_Down, m_Off;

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

    /// <summary>Red, as whatever leaves or gives something up.</summary>
    internal bool Loses => Look == LosingLook;

    /// <summary>Only says why not, or matters little.</summary>
    internal bool IsGrey => Look == OffLook;

    /// <summary>It is the way on, and open.</summary>
    public bool LeadsOn => Main && Interactable && !IsGrey;

    public Image Image => field ??= Object.GetOrAdd<Image>();

    /// <summary>Its child called Caption, or else the first label on it.</summary>
    public Label? Caption => (Object.Find("Caption") ?? Object).GetInChildren<Label>(includeHidden: true);

    private protected override float RestScale => LeadsOn ? Breathing(Breath, BreathSeconds) : 1;

    public override void BeforePaint(Painter painter)
    {
        base.BeforePaint(painter);
        Image.StandIn = !Interactable ? m_Off : IsPressed ? m_Down : null;
    }

    protected override void OnEnable() => OfferAnew();

    private protected override void Use()
    {
        m_UsedAt = Clock.RealTime;
        Click?.Invoke();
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
