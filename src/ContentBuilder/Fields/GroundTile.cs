using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>Paints the ground of a map, one tile of 1024 pixels, line by line.</summary>
public sealed class GroundTile
{
    const int Size = Field.Size;
    public readonly SKBitmap Picture = new(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque);
    public readonly Dictionary<string, Field> Areas = [];
    readonly ArtReader m_Art;
    readonly Random m_Dice;
    readonly Spread m_Spread;

    public GroundTile(Map map)
    {
        m_Art = new(map.Theme.Art);
        m_Dice = new(map.Seed);
        m_Spread = new(m_Dice);
        foreach (var (name, color) in map.Colors) m_Art.Colors[name] = m_Art.Color(color);
        foreach (var line in map.Lines) line.Do(() => Take(line.Words));
    }

    int Seed() => m_Dice.Next(9999);

    void Take(string[] words)
    {
        var options = MapBook.Options(words);
        var values = words.Skip(1).Where(w => !w.Contains('=')).ToArray();
        float Option(string name, float otherwise) => options.TryGetValue(name, out var text) ? ArtReader.N(text) : otherwise;
        float Value(int index, float otherwise = 0) => index < values.Length ? ArtReader.N(values[index]) : otherwise;
        SKPoint Point(int index) => ArtReader.Point(values[index]);
        void Area(Field field) => Fill(options.ContainsKey("rough") ? field.Rough(Option("rough", 0), Seed()) : field, values[0], options);
        var ids = new uint[words[0] is "cells" or "slabs" ? Size * Size : 0];
        switch (words[0])
        {
            case "base": Picture.Erase(m_Art.Color(values[0])); break;
            case "patch": Area(Regions.Patches(Point(1), Value(2) / 100, Seed())); break;
            case "path": Area(Field.Union([.. Ways(values.Skip(2)).Select(w => Regions.Along(w, Value(1) / 2))])); break;
            case "pool": Area(Regions.Pools([.. values.Skip(1).Select(v => v.Split(',').Select(ArtReader.N).ToArray())])); break;
            case "floor": Area(Regions.Box(Point(1), Point(2), Value(3))); break;
            case "cells": Fill(Regions.Cells(Point(1), Value(2), Option("even", .3f), Seed(), ids), values[0], options, ids); break;
            case "slabs":
                Fill(Regions.Slabs(Point(1), Value(2), Option("shift", .5f), Option("r", 6), Seed(), ids), values[0], options, ids); break;
            case "edge": Fill(Areas[values[0]], "white/0", options); break;
            case "strew": Strew(values[0], (int)Value(1), values.Length > 2 ? Point(2) : new(.8f, 1.25f), options); break;
            case "put": Stamp(Drawing(values[0]), Point(1), Value(2, 1), Value(3)); break;
            case "props" or "isle": break;   // see Battlefield and Isle
            default: throw new FormatException("unknown word " + words[0]);
        }
    }

    static IEnumerable<SKPoint[]> Ways(IEnumerable<string> points) =>
        string.Join(' ', points).Split('/')
            .Select(way => way.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ArtReader.Point).ToArray());

    /// <summary>Colours an area and the bands along its edge, where the options "in" and "out" allow it.</summary>
    void Fill(Field field, string colour, Dictionary<string, string> options, uint[]? ids = null)
    {
        if (options.TryGetValue("as", out var name)) Areas[name] = field;
        var bands = new Bands(m_Art, colour, options);
        var (into, outOf) = (Named(options, "in"), Named(options, "out"));
        var pixels = Picture.GetPixelSpan().ToArray();
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                var mask = (into == null ? 1 : Math.Clamp(.5f - into[x, y], 0, 1)) * (outOf == null
                    ? 1 : Math.Clamp(.5f + outOf[x, y], 0, 1));
                if (mask == 0) continue;
                var at = pixels.AsSpan((y * Size + x) * 4, 3);
                var pixel = new Pixel(at);
                bands.Paint(ref pixel, field, x, y, ids?[y * Size + x], mask);
                pixel.Write(at);
            }
        });
        pixels.CopyTo(Picture.GetPixelSpan());
    }

    Field? Named(Dictionary<string, string> options, string key) =>
        !options.TryGetValue(key, out var name) ? null : Areas.TryGetValue(name, out var area)
            ? area : throw new FormatException("unknown area " + name);

    Part Drawing(string name)
    {
        var part = new Part(name);
        m_Art.Line(part, "use " + name, SKMatrix.Identity);
        part.Shapes = [.. part.Shapes.Select(s => s with { Flags = s.Flags | Finish.Flat | Finish.NoInk })];
        return part;
    }

    /// <summary>A small flat thing, drawn again on the other side where it reaches over the tile's edge.</summary>
    void Stamp(Part part, SKPoint at, float scale, float turn)
    {
        using var canvas = new SKCanvas(Picture);
        var box = part.Bounds();
        var reach = scale * MathF.Max(MathF.Max(-box.Left, box.Right), MathF.Max(-box.Top, box.Bottom)) * 1.5f;
        for (float x = at.X - Size; x <= at.X + Size; x += Size)
            for (float y = at.Y - Size; y <= at.Y + Size; y += Size)
            {
                if (x < -reach || y < -reach || x > Size + reach || y > Size + reach) continue;
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                canvas.Scale(scale);
                Painter.Fill(canvas, part);
                canvas.Restore();
            }
    }

    void Strew(string name, int count, SKPoint scales, Dictionary<string, string> options)
    {
        var part = Drawing(name);
        var box = part.Bounds();
        var (into, outOf, by) = (Named(options, "in"), Named(options, "out"), Named(options, "by"));
        float far = options.TryGetValue("far", out var text) ? ArtReader.N(text) : 8, turn = options.TryGetValue("turn", out text)
            ? ArtReader.N(text) : 0;
        bool Fits(float x, float y) =>
            (into == null || into[x, y] < -far) && (outOf == null || outOf[x, y] > far) && (by == null || by[x, y] is > -1 and < 7);
        for (int i = 0; i < count; i++)
        {
            var scale = scales.X + (scales.Y - scales.X) * m_Dice.NextSingle();
            if (m_Spread.Next(MathF.Max(box.Width, box.Height) * scale * .5f + 6, Fits, into == null && by == null ? 90 : 900) is { } at)
                Stamp(part, at, scale, (m_Dice.NextSingle() * 2 - 1) * turn);
        }
    }
}
