using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>The house style in numbers and colours. Change it here and every picture follows.</summary>
public static class Style
{
    public static readonly SKColor Ink = SKColor.Parse("2A1836");   // never pure black
    public const float Outer = 4.2f;    // line around a whole figure, in units (a hero is about 170 tall)
    public const float Inner = 1.7f;    // line between two shapes of a part
    const float Violet = 270;
    static readonly SKColor s_ShadowTint = SKColor.Parse("3B1F78"), s_LightTint = SKColor.Parse("FFF3C4");

    public static SKColor Mix(SKColor a, SKColor b, float part) =>
        new(Between(a.Red, b.Red, part), Between(a.Green, b.Green, part), Between(a.Blue, b.Blue, part), a.Alpha);

    static byte Between(byte a, byte b, float part) => (byte)(a + (b - a) * part);

    /// <summary>Shadow colour: darker, richer, and a step towards violet the short way round the
    /// colour circle, so that skin turns red and grass teal. Blues lose some colour, or they glare.</summary>
    public static SKColor Shade(SKColor color, float part = 0.34f)
    {
        color.ToHsl(out var hue, out var rich, out var light);
        if (light > 70) part *= 0.62f;
        var toViolet = (Violet - hue + 540) % 360 - 180;
        hue = (hue + Math.Clamp(toViolet, -1, 1) * 42 * part + 360) % 360;
        rich *= 1 + (hue is > 190 and < 290 ? -0.45f : 0.12f) * part;
        var dark = SKColor.FromHsl(hue, Math.Min(100, rich), light * (1 - 0.72f * part), color.Alpha);
        return Mix(dark, s_ShadowTint, part * 0.22f);
    }

    /// <summary>The six digits by which texts and packs name a colour.</summary>
    public static string Hex(SKColor color) => color.ToString()["#aa".Length..];

    /// <summary>Lights go warm.</summary>
    public static SKColor Light(SKColor color, float part = 0.42f) => Mix(color, s_LightTint, part);

    /// <summary>Inner lines keep some of the colour that they border.</summary>
    public static SKColor Line(SKColor color) => Mix(Shade(color, 0.5f), Ink, 0.72f);
}
