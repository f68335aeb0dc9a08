using System.Globalization;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Turns lines of text into shapes. content/art/README.md lists the words.</summary>
public sealed class ArtReader
{
    public readonly Dictionary<string, SKColor> Colors = new() { ["ink"] = Style.Ink, ["white"] = SKColors.White };
    public readonly Dictionary<string, List<string>> Defs = [];

    /// <summary>Finished icons, which figures may be built from.</summary>
    public Dictionary<string, Part>? Icons;

    /// <summary>The mood in which eyes and mouths are drawn.</summary>
    public Mood Mood;

    /// <summary>Knows what the others know; where they differ, the last one counts.</summary>
    public ArtReader(params ArtReader[] others)
    {
        foreach (var other in others) Know(other);
    }

    public void Know(ArtReader other)
    {
        foreach (var (name, color) in other.Colors) Colors[name] = color;
        foreach (var (name, lines) in other.Defs) Defs[name] = lines;
        Icons = other.Icons ?? Icons;
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>"x,y"; one number stands for both.</summary>
    public static SKPoint Point(string text)
    {
        var numbers = text.TrimEnd('!').Split(',');
        return new(Number(numbers[0]), Number(numbers[^1]));
    }

    /// <summary>A name or six hex digits; "+" lighter, "-" darker, "/60" sixty per cent opaque.</summary>
    public SKColor Color(string text)
    {
        var parts = text.Split('/');
        var name = parts[0].TrimEnd('+', '-');
        if (!Colors.TryGetValue(name, out var color) && !SKColor.TryParse(name, out color))
            throw new FormatException("unknown colour " + name);
        foreach (var step in parts[0][name.Length..]) color = step == '+' ? Style.Light(color, 0.3f) : Style.Shade(color, 0.3f);
        return color.WithAlpha(parts.Length > 1 ? (byte)(Number(parts[1]) * 2.55f) : (byte)255);
    }

    /// <summary>Takes words of the form name=colour, each of which may use those before it.</summary>
    public void SetColors(IEnumerable<string> words)
    {
        foreach (string[] sides in words.Select(word => word.Split('='))) Colors[sides[0]] = Color(sides[1]);
    }

    /// <summary>Adds what one line says to a part, placed by a matrix.</summary>
    public void Line(Part part, string text, SKMatrix place)
    {
        var shape = new ShapeText(text);
        switch (shape.Word)
        {
            case "use": Use(part, shape, place); break;
            case "copy": Copy(part, shape, place); break;
            case "eye": new Eye(new Brush(part, place), this, shape).Draw(); break;
            case "mouth": new Mouth(new Brush(part, place), shape).Draw(Mood); break;
            default: Form(part, shape, place); break;
        }
    }

    void Form(Part part, ShapeText shape, SKMatrix place)
    {
        using var path = Path(shape);
        var color = Color(shape.Values[0]);
        SKColor? to = shape.Options.TryGetValue("to", out var low) ? Color(low) : null;
        new Brush(part, place).Add(path, color, shape.Finish, to);
        if (shape.Mirror) new Brush(part, SKMatrix.CreateScale(-1, 1).PostConcat(place)).Add(path, color, shape.Finish, to);
    }

    static SKPath Path(ShapeText shape) => shape.Word switch
    {
        "oval" => Forms.Oval(shape.Point(1), shape.Point(2), shape.Number(3)),
        "box" => Forms.Box(shape.Point(1), shape.Point(2), shape.Number(3)),
        "blob" => Curve(shape.Values.Skip(1), true),
        "limb" => Forms.Limb(shape.Point(1), shape.Number(2), shape.Point(3), shape.Number(4)),
        "line" => Stroke(shape.Values.Skip(2), shape.Number(1)),
        "star" => Forms.Star(shape.Point(1), shape.Point(2), (int)shape.Number(3), shape.Number(4)),
        "path" => SKPath.ParseSvgPathData(string.Join(' ', shape.Values.Skip(1))),
        _ => throw new FormatException("unknown word " + shape.Word)
    };

    static SKPath Curve(IEnumerable<string> texts, bool closed)
    {
        var points = texts.ToArray();
        return Forms.Curve([.. points.Select(Point)], [.. points.Select(point => point.EndsWith('!'))], closed);
    }

    static SKPath Stroke(IEnumerable<string> points, float width)
    {
        using var along = Curve(points, false);
        return Forms.Stroke(along, width);
    }

    /// <summary>use NAME x,y scale turn colour=other: a shared drawing, placed and recoloured. A negative scale mirrors it.</summary>
    void Use(Part part, ShapeText shape, SKMatrix place)
    {
        if (!Defs.TryGetValue(shape.Values[0], out var lines)) throw new FormatException("unknown drawing " + shape.Values[0]);
        var inner = new ArtReader(this) { Mood = Mood };
        foreach (var (name, color) in shape.Options) inner.Colors[name] = inner.Color(color);
        foreach (var line in lines) inner.Line(part, line, Place(shape).PostConcat(place));
    }

    /// <summary>copy NAME x,y scale turn: a finished icon.</summary>
    void Copy(Part part, ShapeText shape, SKMatrix place)
    {
        var icon = Icons?.GetValueOrDefault(shape.Values[0]) ?? throw new FormatException("unknown icon " + shape.Values[0]);
        var brush = new Brush(part, Place(shape).PostConcat(place));
        foreach (var (path, color, finish, to) in icon.Shapes) brush.Add(path, color, finish, to);
    }

    static SKMatrix Place(ShapeText shape)
    {
        var scale = shape.Values.Count > 2 ? shape.Number(2) : 1;
        var at = shape.Values.Count > 1 ? shape.Point(1) : default;
        return SKMatrix.CreateRotationDegrees(shape.Number(3))
            .PostConcat(SKMatrix.CreateScale(scale, MathF.Abs(scale)))
            .PostConcat(SKMatrix.CreateTranslation(at.X, at.Y));
    }
}
