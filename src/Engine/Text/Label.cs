using System.Globalization;

namespace Gildrun.Engine;

/// <summary>A text in a rectangle, with an icon before it if wanted. Without a size of its own it is as large as its text.</summary>
public class Label : Graphic, IArranged
{
    // In parts of the letters' size.
    const float IconSize = 1.25f, IconGap = 0.25f;

    readonly TextLayout m_Layout = new();
    Dictionary<string, object>? m_Parameters;
    object[] m_Values = [];
    string m_Text = "";
    string? m_Term;
    bool m_LacksText;
    Vector2 m_TextMiddle;
    Area m_IconArea;

    /// <summary>The words as they are shown; setting them ends the following of a term.</summary>
    public string Text
    {
        get => m_Text;
        set
        {
            m_Term = null;
            Change(ref m_Text, value ?? "");
        }
    }

    /// <summary>"Category/key", which is shown in the player's language and follows it; anything else is shown as it is.</summary>
    [Written("text")]
    public string? Term
    {
        get => m_Term;
        set
        {
            m_Term = value;
            Translate();
        }
    }

    /// <summary>The name of the way to write. A colour other than white takes the place of that way's own.</summary>
    public string Lettering { get; set => Change(ref field, value); } = "body";

    /// <summary>0 leaves the size to the lettering.</summary>
    public float FontSize { get; set => Change(ref field, value); }

    /// <summary>Draws every letter as a capital; the text stays as it is.</summary>
    public bool Capitals { get; set => Change(ref field, value); }

    public TextAlign Align { get; set => Change(ref field, value); }

    /// <summary>Keeps the lines to the upper edge instead of the middle.</summary>
    public bool FromTop { get; set => Change(ref field, value); }

    public TextFit Fit { get; set => Change(ref field, value); }

    /// <summary>The widest that a label without a width gets; 0 is no limit.</summary>
    public float Room { get; set => Change(ref field, value); }

    public Picture? Icon { get; set => Change(ref field, value); }

    /// <summary>Gives the plain face the ink that the display face always has.</summary>
    public bool Outline { get; set; }

    /// <summary>How many letters are drawn, for text that types itself; the lines stay as they are.</summary>
    public int VisibleLetters { get; set; } = int.MaxValue;

    /// <summary>What the text and its icon cover, as they are set.</summary>
    public Vector2 TextSize { get; private set; }

    /// <summary>Where they lie, in its own units.</summary>
    public Area TextArea { get; private set; }

    /// <summary>The size of the letters, after shrinking.</summary>
    public float LetterSize { get; private set; }

    public int LineCount => m_Layout.LineCount;

    /// <summary>Fills "{name}" in the term's text, in every language.</summary>
    public void SetParameter(string name, object value)
    {
        (m_Parameters ??= [])[name] = value;
        Translate();
    }

    /// <summary>Sets a term, and the values for its gaps, as <see cref="Translation.Fill"/> takes them.</summary>
    public void SetTerm(string term, params ReadOnlySpan<object> values)
    {
        m_Term = term;
        m_Values = [.. values];
        Translate();
    }

    /// <summary>Sets the text, and makes no garbage when it is the same as before.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (m_Term is not null || !text.SequenceEqual(m_Text)) Text = text.ToString();
    }

    /// <inheritdoc cref="SetText"/>
    public void SetNumber(long number)
    {
        Span<char> digits = stackalloc char[20];
        number.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
        SetText(digits[..length]);
    }

    /// <summary>What the text and its icon would cover at full size, wrapped to a width; 0 is no limit. Works while hidden, too.</summary>
    public Vector2 Measure(float width = 0)
    {
        var style = Engine.Lettering.Named(Lettering);
        m_Layout.SetText(m_Text, style, FontSize, Capitals);
        float indent = IconRoom(FontSize > 0 ? FontSize : style.Size);
        return m_Layout.Measure(width > 0 ? width - indent : 0) + new Vector2(indent, 0);
    }

    void IArranged.Arrange()
    {
        if (m_LacksText && m_Term is not null) Translation.Miss(m_Term);
        var style = Engine.Lettering.Named(Lettering);
        float size = FontSize > 0 ? FontSize : style.Size;
        float indent = IconRoom(size);
        var box = Rect.FixedSize;
        m_Layout.SetText(m_Text, style, size, Capitals);
        m_Layout.Arrange(box.X > 0 ? box : box with { X = Room }, Fit, Align, indent);

        float icon = Icon is null ? 0 : size * IconSize * m_Layout.Shrunk;
        TextSize = new Vector2(m_Layout.Size.X + indent * m_Layout.Shrunk, MathF.Max(m_Layout.Size.Y, icon));
        float side = Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f };
        if (box.X <= 0) Rect.Pivot = Rect.Pivot with { X = side };
        Rect.SetContentSize(TextSize);

        var corner = Rect.Area.Min + (Rect.Size - TextSize) * new Vector2(side, FromTop ? 1 : 0.5f);
        TextArea = new Area(corner, corner + TextSize);
        LetterSize = size * m_Layout.Shrunk;
        m_IconArea = Area.Around(corner + new Vector2(icon, TextSize.Y) / 2, new Vector2(icon));
        m_TextMiddle = corner + new Vector2(TextSize.X - m_Layout.Size.X / 2, TextSize.Y / 2);
    }

    // A text without lines has no height yet, and the first will hang from the upper edge.
    internal Vector2 PenAfter(int letters) => LineCount == 0 && FromTop
        ? m_TextMiddle - new Vector2(0, m_Layout.LineHeight / 2)
        : m_TextMiddle + m_Layout.PenAfter(letters);

    internal void Translate()
    {
        if (m_Term is null) return;

        string? text = Translation.IsTerm(m_Term) ? Translation.Find?.Invoke(m_Term) : m_Term;
        m_LacksText = text is null;
        object[] values = m_Parameters is null ? m_Values : [.. m_Values, .. m_Parameters.Select(named => (named.Key, named.Value))];
        Change(ref m_Text, Translation.Fill(text ?? m_Term, values));
    }

    protected internal override IEnumerable<string> Check()
    {
        if (!Engine.Lettering.Exists(Lettering)) yield return $"there is no lettering \"{Lettering}\"";
        if (m_Term is not null && Translation.IsTerm(m_Term) && Translation.Find is { } find && find(m_Term) is null)
            yield return $"there is no text \"{m_Term}\"";
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Layouts.Ask(this);
    }

    protected override void Draw(Painter painter)
    {
        if (Icon is not null) painter.Fit(Icon, m_IconArea, Object.ToWorld, Color.White.WithAlpha(Color.A));
        m_Layout.Draw(painter, Matrix3x2.CreateTranslation(m_TextMiddle) * Object.ToWorld, Color, Outline, VisibleLetters);
    }

    float IconRoom(float size) => Icon is null ? 0 : size * (IconSize + (m_Text == "" ? 0 : IconGap));

    void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;
        setting = value;
        Layouts.Ask(this);
    }
}
