using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>The colours and letters of the interface. A colour means the same on every screen.</summary>
public static class Ui
{
    const double Readable = 4.5;   // for plain text; in the display face this holds between letter and ink

    public static readonly SKColor
        Ink = Style.Ink, Gold = C("FFBE3B"), Wood = C("A9683A"), Violet = C("7F66DE"), Dusk = C("1B1036"),
        Paper = C("FFF1D4"), PaperLow = C("F3D9AC"), Night = C("43307A"), NightLow = C("2E2058");

    public static readonly Dictionary<string, SKColor> Buttons = new()
    {
        ["go"] = C("58C63C"),
        ["claim"] = C("FFB020"),
        ["calm"] = C("3F9DF2"),
        ["leave"] = C("F2504A"),
        ["special"] = C("A95BEB"),
        ["off"] = C("A9A2BA")
    };
    /// <summary>Heights of buttons.</summary>
    public static readonly Dictionary<string, float> Sizes = new() { ["l"] = 112, ["m"] = 88, ["s"] = 64 };
    public static readonly Dictionary<string, SKColor> Bars = new()
    {
        ["hp"] = C("5BD33C"),
        ["foe"] = C("FF4B4B"),
        ["boss"] = C("D93BE0"),
        ["exp"] = C("38BDF5"),
        ["goal"] = C("FFB52B")
    };
    /// <summary>Kinds of perks.</summary>
    public static readonly Dictionary<string, SKColor> Cards = new()
    {
        ["active"] = C("F0623A"),
        ["passive"] = C("2F9BE8"),
        ["evolved"] = C("B24BE8"),
        ["supply"] = C("2FB88A")
    };
    /// <summary>Grades. The frames of their sixteen steps are art text: frame/0 to frame/15.</summary>
    public static readonly Dictionary<string, SKColor> Rarity = new()
    {
        ["common"] = C("9DA9BA"),
        ["uncommon"] = C("57BE45"),
        ["rare"] = C("3D8EF5"),
        ["epic"] = C("B950F0"),
        ["legendary"] = C("FFAE1F"),
        ["mythical"] = C("F03A4E"),
        ["exalted"] = C("FFD3F4")
    };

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

    static SKColor C(string hex) => SKColor.Parse(hex);
    static Letters Title(string name, float size, string top, string bottom) => new(name, true, size, C(top), C(bottom), Ink);
    static Letters Plain(string name, float size, string color, SKColor on) => new(name, false, size, C(color), C(color), on);

    /// <summary>The ways to write that are too faint on their ground.</summary>
    public static IEnumerable<string> Faint =>
        Type.Where(t => Math.Min(Contrast(t.Top, t.On), Contrast(t.Bottom, t.On)) < Readable).Select(t => t.Name);

    /// <summary>How much two colours differ in light, 1 to 21.</summary>
    public static double Contrast(SKColor a, SKColor b)
    {
        static double Linear(byte value)
        {
            var part = value / 255.0;
            return part < .04045 ? part / 12.92 : Math.Pow((part + .055) / 1.055, 2.4);
        }
        static double Light(SKColor c) => .2126 * Linear(c.Red) + .7152 * Linear(c.Green) + .0722 * Linear(c.Blue) + .05;
        var (x, y) = (Light(a), Light(b));
        return Math.Max(x, y) / Math.Min(x, y);
    }
}
