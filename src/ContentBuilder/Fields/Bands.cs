using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>The colours of an area and of the bands along its edge, as the options of its line say; each band is COLOUR,width.</summary>
public sealed class Bands
{
    readonly record struct Band(SKColor Color, int Width);

    readonly Band m_Halo, m_Lip, m_Rim, m_Sunk, m_Step, m_Tone, m_Tone2;
    readonly SKColor m_Usual;
    readonly float m_Soft;

    public Bands(ArtReader art, string colour, Dictionary<string, string> options)
    {
        Band Of(string key)
        {
            if (!options.TryGetValue(key, out var text)) return default;
            var sides = text.Split(',');
            return new(art.Color(sides[0]), sides.Length > 1 ? int.Parse(sides[1]) : 6);
        }
        (m_Usual, m_Soft) = (art.Color(colour), options.TryGetValue("soft", out var width) ? ArtReader.N(width) : 1.4f);
        (m_Halo, m_Lip, m_Rim, m_Sunk, m_Step, m_Tone, m_Tone2) = (Of("halo"), Of("lip"), Of("rim"),
            Of("sunk"), Of("step"), Of("tone"), Of("tone2"));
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

    float Inside(float distance) => Math.Clamp(.5f - distance / m_Soft, 0, 1);
    SKColor Toned(uint cell) => cell < m_Tone.Width * 655 ? m_Tone.Color : cell > 65535 - m_Tone2.Width * 655 ? m_Tone2.Color : m_Usual;
}
