namespace Gildrun.Engine;

/// <summary>Calls its listeners when it is clicked.</summary>
[Requires(typeof(Image))]
public class Button : Pressable
{
    const string OffLook = "off", LosingLook = "leave", RoundShape = "round";
    const float Breath = 0.03f, BreathSeconds = 2;

    // A second click in the same place can be quicker than the eye.
    const float SecondsToSee = 0.5f;

    static readonly Vector2 s_Nowhere = new(float.NaN);

    static Vector2 s_ClickedPlace = s_Nowhere;
    static float s_ClickedAt;

    Picture? m_Down, m_Off;
    float m_CameAt;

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
    public bool Spends { get; set; }

    /// <summary>Costs something, be it only an ad: whoever goes by keys begins with a neighbour that is free.</summary>
    public bool Costs { get; set; }

    /// <summary>Only tells more: whoever goes by keys begins with a neighbour that does something.</summary>
    public bool Tells { get; set; }

    /// <summary>Whoever goes by keys begins with it, while the screen has no way on.</summary>
    public bool ComesFirst { get; set; }

    /// <summary>Red, as whatever leaves or gives something up.</summary>
    internal bool Loses => Look == LosingLook;

    /// <summary>Only says why not, or matters little.</summary>
    internal bool IsGrey => Look == OffLook;

    /// <summary>It is the way on, and open.</summary>
    public bool LeadsOn => Main && Interactable && !IsGrey;

    public Image Image => field ??= Object.GetOrAdd<Image>();

    /// <summary>Its child called Caption, or else the first label on it.</summary>
    public Label? Caption => (Object.Find("Caption") ?? Object).GetInChildren<Label>(includeHidden: true);

    private protected override float RestScale =>
        LeadsOn ? 1 + Breath * (1 - MathF.Cos(Clock.RealTime / BreathSeconds * MathF.Tau)) / 2 : 1;

    /// <summary>What costs something may have come to where another button was clicked, and lets that click's echo pass.</summary>
    public override void OnPointerClick()
    {
        bool isNew = m_CameAt >= s_ClickedAt && Clock.RealTime < m_CameAt + SecondsToSee;
        if (Costs && isNew && Rect.Contains(s_ClickedPlace)) return;

        (s_ClickedPlace, s_ClickedAt) = (Controls.Pointer, Clock.RealTime);
        base.OnPointerClick();
    }

    public override void BeforePaint(Painter painter)
    {
        base.BeforePaint(painter);
        Image.StandIn = !Interactable ? m_Off : IsPressed ? m_Down : null;
    }

    protected override void OnEnable() => m_CameAt = Clock.RealTime;

    private protected override void Use() => Click?.Invoke();

    void Restyle(ref string setting, string value)
    {
        if (setting == value) return;
        setting = value;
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

    [OnReset]
    static void Reset() => (s_ClickedPlace, s_ClickedAt) = (s_Nowhere, 0);
}
