namespace Gildrun.Engine;

internal sealed partial class TextLayout
{
    // In parts of the size. A style's colours run from the height of capitals down to the base line.
    const float RampHeight = 0.75f, Slant = 0.2f, InkWidth = 0.08f;
    const int OutlineCopies = 12;

    static readonly Color s_Ink = Color.FromHex(0x2a1836);

    /// <summary>Draws the ink of all letters, then their colours.</summary>
    /// <param name="color">Fades the text and, unless it is white, takes the place of the style's colours.</param>
    /// <param name="outline">Inks the plain face too.</param>
    public void Draw(Painter painter, in Matrix3x2 place, Color color, bool outline = false, int letters = int.MaxValue)
    {
        var tint = painter.Tint;
        painter.Tint = tint.WithAlpha(tint.A * color.A);
        Color? own = color.WithAlpha(1) == Color.White ? null : color.WithAlpha(1);
        letters = Math.Min(letters, m_Placed.Count);
        if (m_Style.Display || outline)
        {
            for (int i = 0; i < letters; i++) DrawInk(painter, m_Placed[i], place);
        }
        for (int i = 0; i < letters; i++) DrawColor(painter, m_Placed[i], place, m_Placed[i].Letter.Color ?? own);
        painter.Tint = tint;
    }

    /// <summary>Where the pen stands after so many letters of the text, in the middle of its line.</summary>
    public Vector2 PenAfter(int letters)
    {
        int placed = 0;
        float top = Size.Y / 2;
        for (int i = 0; i < m_Lines.Count; i++)
        {
            var line = m_Lines[i];
            int length = line.End - line.Start;
            if (letters > line.End && i < m_Lines.Count - 1)
            {
                placed += length;
                top -= line.Size * LineStep;
                continue;
            }

            // The blank at which a line was broken is not among the letters that were placed.
            int before = letters - line.Start;
            float left = length > 0 ? m_Placed[placed].Pen.X : -Size.X / 2;
            return new Vector2(before < length ? m_Placed[placed + before].Pen.X : left + line.Width, top - line.Size * LineStep / 2);
        }
        return Vector2.Zero;
    }

    static void DrawInk(Painter painter, in Placed letter, in Matrix3x2 place)
    {
        if (letter.Glyph.Ink is { } ink)
        {
            painter.Draw(ink, PlaceOf(letter, Vector2.Zero) * place, Color.White);
            return;
        }
        if (letter.Glyph.White is not { } white) return;
        for (int copy = 0; copy < OutlineCopies; copy++)
            painter.Draw(white, PlaceOf(letter, Maths.Direction(360f * copy / OutlineCopies) * InkWidth) * place, s_Ink);
    }

    void DrawColor(Painter painter, in Placed letter, in Matrix3x2 place, Color? color)
    {
        if (letter.Glyph.White is not { } white) return;

        var top = color ?? RampAt(white.Bounds.Max, letter.Glyph);
        var bottom = color ?? RampAt(white.Bounds.Min, letter.Glyph);
        painter.Gradient(white, PlaceOf(letter, Vector2.Zero) * place, top, bottom);
        if (letter.Letter.Bold) painter.Gradient(white, PlaceOf(letter, new Vector2(BoldGain, 0)) * place, top, bottom);
    }

    Color RampAt(Vector2 point, Glyph glyph) =>
        Color.Lerp(m_Style.Bottom, m_Style.Top, Maths.Clamp01(Vector2.Transform(point, glyph.Place).Y / RampHeight));

    static Matrix3x2 PlaceOf(in Placed letter, Vector2 shift)
    {
        var size = letter.Size;
        var pen = letter.Pen + shift * letter.Size;
        return letter.Glyph.Place * new Matrix3x2(size, 0, letter.Letter.Italic ? Slant * size : 0, size, pen.X, pen.Y);
    }
}
