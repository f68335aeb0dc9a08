/*
 * Holds colours as four floats and gets them from packed hex numbers or from text, where a leading
 * # leads to the digits and anything else to a table of names.
 */
using System.Globalization;

namespace Gildrun.Engine;

/// <summary>A colour with its opacity, each part from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>
    /// Must stay below White, Black and Clear: static fields are set in textual order, so above
    /// them it would store all-zero colours.
    /// </summary>
    static readonly Dictionary<string, Color> s_Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White,
        ["black"] = Black,
        ["clear"] = Clear,
        ["grey"] = FromHex(0x808080),
        ["red"] = FromHex(0xff0000),
        ["green"] = FromHex(0x00ff00),
        ["blue"] = FromHex(0x0000ff),
        ["yellow"] = FromHex(0xffeb04),
        ["orange"] = FromHex(0xffa500),
        ["purple"] = FromHex(0xa020f0),
        ["cyan"] = FromHex(0x00ffff),
    };

    /// <summary>
    /// Bits above the lowest 24 are masked away; 0xffa500 gives 1, 165/255 and 0.
    /// </summary>
    public static Color FromHex(uint rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>
    /// The share is not clamped, so one outside 0 to 1 goes beyond both ends.
    /// </summary>
    public static Color Lerp(Color from, Color to, float share) => new(
        float.Lerp(from.R, to.R, share), float.Lerp(from.G, to.G, share), float.Lerp(from.B, to.B, share), float.Lerp(from.A, to.A, share));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Parse(string text) => TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour");

    /// <summary>Reads a name, #rgb, #rrggbb or #rrggbbaa.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        if (text is not ['#', .. var digits]) return s_Named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);

        // The default skips the constructor's A = 1, so a failed parse leaves the same value as
        // Clear.
        color = default;
        if (digits.Length is not (3 or 6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out uint value))
            return false;
        // One digit over 15 equals that digit doubled over 255: the 8 in #f80 gives 8/15, as 0x88
        // gives 136/255. With eight digits the lowest byte is alpha and is shifted out before
        // FromHex.
        color = digits.Length switch
        {
            3 => new Color((value >> 8) / 15f, (value >> 4 & 15) / 15f, (value & 15) / 15f),
            6 => FromHex(value),
            _ => FromHex(value >> 8, (value & 255) / 255f),
        };
        return true;
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };
}
