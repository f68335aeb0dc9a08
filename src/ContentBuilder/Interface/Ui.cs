/*
 * Gathers the shared palette, button heights and text styles as static tables that are looked up
 * by name, and checks that the styles can be read. Title and Plain build the entries of Type, each
 * with the ground against which it is judged. HardToRead runs through Type and uses Contrast to
 * name the styles that fall below the limit; it computes this anew whenever it is enumerated.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;
using static Gildrun.ContentBuilder.Interface.Boxes;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>The colours and letters of the interface. A colour means the same on every screen.</summary>
public static class Ui
{
    const double Readable = 4.5;   // for plain text; in the display face this holds between letter and ink

    /// <summary>
    /// Static fields are set in the order in which they are written. Type reads Ink, PaperLow and
    /// Night, so these must stay above it or its entries would get empty colours.
    /// </summary>
    public static readonly SKColor Ink = Style.Ink;
    public static readonly SKColor Gold = Rgb("FFBE3B");
    public static readonly SKColor Wood = Rgb("A9683A");
    public static readonly SKColor Violet = Rgb("7F66DE");
    public static readonly SKColor Dusk = Rgb("1B1036");
    public static readonly SKColor Paper = Rgb("FFF1D4");
    public static readonly SKColor PaperLow = Rgb("F3D9AC");
    public static readonly SKColor Night = Rgb("43307A");
    public static readonly SKColor NightLow = Rgb("2E2058");

    public static readonly Dictionary<string, SKColor> Buttons = new()
    {
        ["go"] = Rgb("58C63C"),
        ["claim"] = Rgb("FFB020"),
        ["calm"] = Rgb("3F9DF2"),
        ["leave"] = Rgb("F2504A"),
        ["special"] = Rgb("A95BEB"),
        ["off"] = Rgb("A9A2BA")
    };

    /// <summary>Heights of buttons.</summary>
    public static readonly Dictionary<string, float> Sizes = new() { ["l"] = 112, ["m"] = 88, ["s"] = 64 };

    public static readonly Dictionary<string, SKColor> Bars = new()
    {
        ["hp"] = Rgb("5BD33C"),
        ["foe"] = Rgb("FF4B4B"),
        ["boss"] = Rgb("D93BE0"),
        ["exp"] = Rgb("38BDF5"),
        ["reload"] = Rgb("F3E6C4"),
        ["goal"] = Rgb("FFB52B")
    };

    /// <summary>Kinds of perks.</summary>
    public static readonly Dictionary<string, SKColor> Cards = new()
    {
        ["active"] = Rgb("F0623A"),
        ["passive"] = Rgb("2F9BE8"),
        ["evolved"] = Rgb("B24BE8"),
        ["supply"] = Rgb("2FB88A")
    };

    /// <summary>Grades. The frames of their sixteen steps are art text: frame/0 to frame/15.</summary>
    public static readonly Dictionary<string, SKColor> Rarity = new()
    {
        ["common"] = Rgb("9DA9BA"),
        ["uncommon"] = Rgb("57BE45"),
        ["rare"] = Rgb("3D8EF5"),
        ["epic"] = Rgb("B950F0"),
        ["legendary"] = Rgb("FFAE1F"),
        ["mythical"] = Rgb("F03A4E"),
        ["exalted"] = Rgb("FFD3F4")
    };

    /// <summary>
    /// Dark plain text is judged on PaperLow, the darker paper, and light text on Night, the
    /// lighter of the two nights. These are the harder grounds, so a style that passes here also
    /// passes on Paper or NightLow.
    /// </summary>
    public static readonly Letters[] Type =
    [
        Title("banner", 76, "FFF8C4", "FFA51F"), Title("title", 44, "FFFFFF", "FFE9B0"), Title("heading", 32, "FFFFFF", "FFF0CC"),
        Title("button-l", 44, "FFFFFF", "FFF3D6"), Title("button-m", 34, "FFFFFF", "FFF3D6"), Title("button-s", 25, "FFFFFF", "FFF3D6"),
        Title("number", 25, "FFFFFF", "FFFFFF"), Title("tag", 20, "FFFFFF", "FFFFFF"),
        Title("damage", 34, "FFF6B0", "FFB02E"), Title("critical", 48, "FFE08A", "FF6A4A"),
        Plain("body", 24, "5B3A26", PaperLow), Plain("small", 20, "75492B", PaperLow),
        Plain("good", 24, "2B6B17", PaperLow), Plain("bad", 24, "B01E2C", PaperLow),
        Plain("body-night", 24, "FFF3DC", Night), Plain("small-night", 20, "D2C4F7", Night)
    ];

    /// <summary>
    /// The ground is Ink because these letters touch their own outline and not the screen behind
    /// it.
    /// </summary>
    static Letters Title(string name, float size, string top, string bottom) => new(name, true, size, Rgb(top), Rgb(bottom), Ink);

    /// <summary>
    /// Top and bottom get the same colour, so both contrasts in HardToRead are equal.
    /// </summary>
    static Letters Plain(string name, float size, string color, SKColor on) => new(name, false, size, Rgb(color), Rgb(color), on);

    /// <summary>The ways to write that are too faint on their ground.</summary>
    public static IEnumerable<string> HardToRead =>
        from style in Type
        where Math.Min(Contrast(style.Top, style.On), Contrast(style.Bottom, style.On)) < Readable
        select style.Name;

    /// <summary>How much two colours differ in light, 1 to 21.</summary>
    public static double Contrast(SKColor a, SKColor b)
    {
        // Undoes the sRGB curve, as light only adds up in linear values: 255 gives 1, while 10
        // gives 0.039, lies below the bend and becomes about 0.003.
        static double Linear(byte value)
        {
            var part = value / 255.0;
            return part < 0.04045 ? part / 12.92 : Math.Pow((part + 0.055) / 1.055, 2.4);
        }
        static double Light(SKColor color) =>
            0.2126 * Linear(color.Red) + 0.7152 * Linear(color.Green) + 0.0722 * Linear(color.Blue) + 0.05;
        // The lighter colour goes on top, so the order of the arguments does not matter. White on
        // black gives 1.05 / 0.05 = 21; the body text on PaperLow gives about 7.4.
        var (x, y) = (Light(a), Light(b));
        return Math.Max(x, y) / Math.Min(x, y);
    }
}
