/*
 * Holds a pixel's channels as fractions while colours are mixed in, and rounds only in Write, so
 * thin layers are not lost.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>An opaque pixel on which colours are laid.</summary>
public struct Pixel(Span<byte> from)
{
    float m_Red = from[0], m_Green = from[1], m_Blue = from[2];

    public void Put(SKColor color, float part)
    {
        // Alpha 51 at part 0.5 moves each channel a tenth of the way.
        part *= color.Alpha / 255f;
        m_Red += (color.Red - m_Red) * part;
        m_Green += (color.Green - m_Green) * part;
        m_Blue += (color.Blue - m_Blue) * part;
    }

    public readonly void Write(Span<byte> to)
    {
        to[0] = Rounded(m_Red);
        to[1] = Rounded(m_Green);
        to[2] = Rounded(m_Blue);
    }

    static byte Rounded(float channel) => (byte)(channel + 0.5f);
}
