/*
 * Paints one square tile by running the map's lines in written order, all within the constructor.
 * Area words become a Field of distances, which Fill colours pixel by pixel and, with as=, keeps
 * by name for the in=, out= and by= of later lines. Strew and put stamp drawings onto the same
 * Picture instead. One Random, seeded by the map, feeds noise seeds, places, scales and turns, so
 * a line added or moved can change the chance in those after it. Battlefield later asks LimitsOf
 * for the same areas.
 */
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>Paints the ground of a map, one tile that repeats, line by line.</summary>
public sealed class GroundTile
{
    const int Size = Field.Size;
    const int BytesPerPixel = 4;
    /// <summary>
    /// Random places tried for each strewn thing; in= or by= turns most of them down, hence ten
    /// times as many there.
    /// </summary>
    const int UsualTries = 90;
    const int TriesInNarrowLimits = 900;

    static readonly SKPoint s_UsualScales = new(0.8f, 1.25f);

    /// <summary>
    /// Filled by as=; using a name again replaces the area for the lines that follow.
    /// </summary>
    readonly Dictionary<string, Field> m_Areas = [];
    readonly ArtReader m_Art;
    readonly Random m_Dice;
    /// <summary>
    /// Lives as long as the tile, so a strewn thing also keeps clear of those from earlier strew
    /// lines.
    /// </summary>
    readonly Spread m_Spread;

    public GroundTile(Map map)
    {
        m_Art = new ArtReader(map.Theme.Art);
        m_Dice = new Random(map.Seed);
        m_Spread = new Spread(m_Dice);
        // Must come before the lines, which look their colours up as they are painted.
        foreach (var (name, color) in map.Colors) m_Art.Colors[name] = map.Head.Read(() => m_Art.Color(color));
        foreach (var line in map.Lines) line.Do(() => Take(line));
    }

    public SKBitmap Picture { get; } = new(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque);

    /// <summary>The areas that a line names with in=, out= and by=.</summary>
    public Limits LimitsOf(TextLine line)
    {
        // An option left out gives null, which Limits takes as no limit; an unknown name throws.
        return new Limits(Named("in"), Named("out"), Named("by"));

        Field? Named(string option) => line.Options.TryGetValue(option, out string? name) ? Area(name) : null;
    }

    static float Number(TextLine line, int index, float otherwise = 0) =>
        line.Values.ElementAtOrDefault(index) is { } text ? ArtReader.Number(text) : otherwise;

    static SKPoint Point(TextLine line, int index) => ArtReader.Point(line.Values[index]);

    /// <summary>path COLOUR width x,y x,y ... [/ x,y x,y ...]</summary>
    static Field Paths(TextLine line)
    {
        // Joined and split anew so that a slash may touch a point or stand alone. Union keeps the
        // smallest distance, so crossing ways merge without a rim between them. Along measures
        // from the middle line, hence half the width.
        var ways = string.Join(' ', line.Values[2..]).Split('/').Select(way => way.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return Field.Union([.. ways.Select(way => Regions.Along([.. way.Select(ArtReader.Point)], Number(line, 1) / 2))]);
    }

    /// <summary>pool COLOUR x,y,radius ...</summary>
    static Field Pools(TextLine line) =>
        Regions.Pools([.. line.Values.Skip(1).Select(pool => Array.ConvertAll(pool.Split(','), ArtReader.Number))]);

    int NextSeed() => m_Dice.Next(9999);

    Field Area(string name) => m_Areas.GetValueOrDefault(name) ?? throw new FormatException("unknown area " + name);

    void Take(TextLine line)
    {
        switch (line.Words[0])
        {
            // Covers the whole tile whatever in= and out= say, so it wipes out what earlier lines
            // painted.
            case "base": Picture.Erase(m_Art.Color(line.Values[0])); break;
            // The cover is written in percent: 30 becomes 0.3.
            case "patch": FillRoughly(line, Regions.Patches(Point(line, 1), Number(line, 2) / 100, NextSeed())); break;
            case "path": FillRoughly(line, Paths(line)); break;
            case "pool": FillRoughly(line, Pools(line)); break;
            case "floor": FillRoughly(line, Regions.Box(Point(line, 1), Point(line, 2), Number(line, 3))); break;
            case "cells" or "slabs": Pave(line); break;
            // The first value names a saved area here, not a colour, so the colour is fixed.
            case "edge": Fill(line, Area(line.Values[0]), "white/0"); break;
            case "strew": Strew(line); break;
            case "put": Stamp(Drawing(line.Values[0]), Point(line, 1), Number(line, 2, otherwise: 1), Number(line, 3)); break;
            // These are no part of the ground: Battlefield and Isle read them.
            case "props" or "pieces" or "isle": break;
            // Throws for anything else, so a word that only other classes read must still be
            // listed above.
            default: throw new FormatException("unknown word " + line.Words[0]);
        }
    }

    /// <summary>
    /// The area has drawn its own seed by now; rough= draws one more, which shifts the chance in
    /// later lines.
    /// </summary>
    void FillRoughly(TextLine line, Field field) =>
        Fill(line, line.Options.ContainsKey("rough") ? field.Rough(line.Option("rough", 0), NextSeed()) : field, line.Values[0]);

    /// <summary>cells COLOUR size gap [even=], or slabs COLOUR size gap [shift=] [r=]</summary>
    void Pave(TextLine line)
    {
        // One id per pixel, row by row. Regions writes them while the Field is being sampled, so
        // they are complete before Fill reads them.
        var ids = new uint[Size * Size];
        var size = Point(line, 1);
        var gap = Number(line, 2);
        var stones = line.Words[0] == "cells"
            ? Regions.Cells(size, gap, line.Option("even", 0.3f), NextSeed(), ids)
            : Regions.Slabs(size, gap, line.Option("shift", 0.5f), line.Option("r", 6), NextSeed(), ids);
        Fill(line, stones, line.Values[0], ids);
    }

    /// <summary>Colours an area and the bands along its edge, within the line's limits.</summary>
    void Fill(TextLine line, Field field, string color, uint[]? ids = null)
    {
        // Keeps the whole shape, not cut by this line's own in= and out=.
        if (line.Options.TryGetValue("as", out string? name)) m_Areas[name] = field;

        var bands = new Bands(m_Art, color, line);
        var limits = LimitsOf(line);
        // A span cannot be captured by the row function, so the threads share an array, copied
        // back at the end. Each row writes only its own bytes, so no lock is needed.
        byte[] pixels = Picture.GetPixelSpan().ToArray();
        Parallel.For(0, Size, FillRow);
        pixels.CopyTo(Picture.GetPixelSpan());

        void FillRow(int y)
        {
            for (int x = 0; x < Size; x++)
            {
                // From 0 to 1, fading over one pixel: at distance 0 from the in= edge it is 0.5.
                // by= plays no part here, only in Allow.
                float cover = limits.Cover(x, y);
                if (cover == 0) continue;

                var bytes = pixels.AsSpan((y * Size + x) * BytesPerPixel);
                var pixel = new Pixel(bytes);
                bands.Paint(ref pixel, field, x, y, ids?[y * Size + x], cover);
                pixel.Write(bytes);
            }
        }
    }

    /// <summary>strew DRAWING count [least,most scale] [far=] [turn=]</summary>
    void Strew(TextLine line)
    {
        var part = Drawing(line.Values[0]);
        var box = part.Bounds();
        var scales = line.Values.Length > 2 ? Point(line, 2) : s_UsualScales;
        var limits = LimitsOf(line);
        float distance = line.Option("far", 8);
        int tries = limits.AreNarrow ? TriesInNarrowLimits : UsualTries;
        // The count is cut to a whole number, 3.7 to 3, and is an upper bound: a thing that finds
        // no place is dropped.
        for (int left = (int)Number(line, 1); left > 0; left--)
        {
            float scale = scales.X + (scales.Y - scales.X) * m_Dice.NextSingle();
            // Half the longer side and 6 pixels of air: a drawing of 40 by 20 at scale 1 gets 26,
            // so two of them stand at least 52 apart.
            float radius = MathF.Max(box.Width, box.Height) * scale * 0.5f + 6;
            if (m_Spread.Next(radius, (x, y) => limits.Allow(x, y, distance), tries) is not { } at) continue;
            // turn=30 gives -30 to 30 degrees. The dice are thrown even without turn=, so adding
            // it leaves later places as they were.
            Stamp(part, at, scale, (m_Dice.NextSingle() * 2 - 1) * line.Option("turn", 0));
        }
    }

    Part Drawing(string name)
    {
        var part = new Part(name);
        m_Art.Line(part, "use " + name, SKMatrix.Identity);
        part.Flatten();
        return part;
    }

    /// <summary>A small flat thing, drawn again on the other side where it reaches over the tile's edge.</summary>
    void Stamp(Part part, SKPoint at, float scale, float turn)
    {
        using var canvas = new SKCanvas(Picture);
        var box = part.Bounds();
        // Farthest side from the drawing's 0,0, with room for a turned corner: a square reaching
        // 20 each way has corners 28.3 off, and 1.5 allows 30.
        float reach = scale * MathF.Max(MathF.Max(-box.Left, box.Right), MathF.Max(-box.Top, box.Bottom)) * 1.5f;
        foreach (var (x, y) in Repeats(at.X).SelectMany(x => Repeats(at.Y).Select(y => (x, y))))
        {
            // Undone by Restore after each copy, or the moves would add up.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Scale(scale);
            Painter.Fill(canvas, part);
            canvas.Restore();
        }

        IEnumerable<float> Repeats(float middle)
        {
            // With middle 10 and reach 30 this yields 10 and 1034, as the thing sticks out on the
            // left and must show on the right. Near a corner both axes repeat, which makes four
            // copies.
            for (float place = middle - Size; place <= middle + Size; place += Size)
                if (place >= -reach && place <= Size + reach) yield return place;
        }
    }
}
