using System.Globalization;

namespace Gildrun.Engine;

/// <summary>A short text on the battlefield, such as a damage number: laid out when it is set, then only moved and faded.</summary>
public sealed class WorldText : Drawable
{
    static readonly Matrix3x2 s_ToWorldUnits = Matrix3x2.CreateScale(1 / UnitsPerWorldUnit);

    /// <summary>So many units of a lettering's size make one unit of the world, which is about how a battle is shown.</summary>
    const float UnitsPerWorldUnit = 100;

    readonly TextLayout m_Layout = new();
    readonly List<char> m_Letters = [];
    bool m_LaidOut;

    public WorldText() => Order = Orders.Words;

    /// <summary>The name of the way to write. A colour other than white takes the place of that way's own.</summary>
    public string Lettering
    {
        get;
        set
        {
            m_LaidOut = m_LaidOut && field == value;
            field = value;
        }
    } = "damage";

    /// <summary>0 leaves the size to the lettering.</summary>
    public float FontSize
    {
        get;
        set
        {
            m_LaidOut = m_LaidOut && field == value;
            field = value;
        }
    }

    public string Text
    {
        get => new(Letters);
        set => SetText(value);
    }

    ReadOnlySpan<char> Letters => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_Letters);

    /// <summary>Sets the text without garbage.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        m_Letters.Clear();
        m_Letters.AddRange(text);
        m_LaidOut = false;
    }

    /// <summary>Sets a number, with signs before and after it, without garbage.</summary>
    public void SetNumber(long number, string before = "", string after = "")
    {
        Span<char> digits = stackalloc char[20];
        number.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
        SetText(before);
        m_Letters.AddRange(digits[..length]);
        m_Letters.AddRange(after.AsSpan());
    }

    protected override void Draw(Painter painter)
    {
        if (!m_LaidOut)
        {
            m_Layout.SetText(Letters, Engine.Lettering.Named(Lettering), FontSize);
            m_Layout.Arrange(Vector2.Zero, TextFit.Wrap, TextAlign.Center);
            m_LaidOut = true;
        }
        m_Layout.Draw(painter, s_ToWorldUnits * Object.ToWorld, Color, outline: true);
    }
}
