using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>The colours of an area and of the bands along its edge, as the options of its line say; each band is COLOUR,width.</summary>
public sealed class Bands
{
    const int UsualWidth = 6;

    readonly record struct Band(SKColor Color, int Width);

    readonly Band m_Halo, m_Lip, m_Rim, m_Sunk, m_Step, m_Tone, m_Tone2;
    readonly SKColor m_Usual;
    readonly float m_Soft;

    public Bands(ArtReader art, string color, TextLine line)
    {
        m_Usual = art.Color(color);
        m_Soft = line.Option("soft", 1.4f);
        m_Halo = Of("halo");
        m_Lip = Of("lip");
        m_Rim = Of("rim");
        m_Sunk = Of("sunk");
        m_Step = Of("step");
        m_Tone = Of("tone");
        m_Tone2 = Of("tone2");

        Band Of(string option)
        {
            if (!line.Options.TryGetValue(option, out string? text)) return default;
            string[] sides = text.Split(',');
            return new Band(art.Color(sides[0]), sides.Length > 1 ? int.Parse(sides[1]) : UsualWidth);
        }
    }

    /// <summary>Lays all bands over one pixel. Ids choose the tone of a cell; mask is how much of the pixel may be painted.</summary>
    public void Paint(ref Pixel pixel, Field field, int x, int y, uint? id, float mask)
    {
        float distance = field[x, y], inside = Inside(distance);
        if (m_Halo.Width > 0) pixel.Put(m_Halo.Color, Inside(distance - m_Halo.Width) * mask);
        if (m_Lip.Width > 0) pixel.Put(m_Lip.Color, Inside(Math.Min(field[x, y - m_Lip.Width], field[x, y - m_Lip.Width / 2])) * mask);
        pixel.Put(id is { } cell ? Toned(cell >> 8 & 0xFFFF) : m_Usual, inside * mask);
        if (inside == 0) return;
        inside *= mask;
        if (m_Rim.Width > 0) pixel.Put(m_Rim.Color, inside * (1 - Inside(distance + m_Rim.Width)));
        if (m_Sunk.Width > 0) pixel.Put(m_Sunk.Color, inside * (1 - Inside(field[x - m_Sunk.Width * 3 / 5, y - m_Sunk.Width])));
        if (m_Step.Width > 0)
            pixel.Put(m_Step.Color, inside * (1 - Inside(Math.Max(field[x, y - m_Step.Width], field[x, y - m_Step.Width / 2]))));
    }

    float Inside(float distance) => Math.Clamp(0.5f - distance / m_Soft, 0, 1);

    /// <summary>The width of a tone says how many cells in a hundred have it.</summary>
    SKColor Toned(uint cell)
    {
        const int Hundredth = ushort.MaxValue / 100;
        if (cell < m_Tone.Width * Hundredth) return m_Tone.Color;
        return cell > ushort.MaxValue - m_Tone2.Width * Hundredth ? m_Tone2.Color : m_Usual;
    }
}
