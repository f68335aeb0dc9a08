using System.IO.Compression;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>Pictures that are loaded together, and what the game must know of them. FORMATS.md describes what it becomes.</summary>
public sealed class Sheet(float scale)
{
    /// <summary>The number that stands for no picture.</summary>
    public const int NoPicture = -1;

    const int Widest = 2048;
    const int Highest = 1024;
    const float ShrinkStep = 0.94f;

    // A page that is more than twice as long as wide fits badly among others.
    const double OblongCost = 1.2;

    static readonly JsonSerializerOptions s_Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
    };

    readonly List<Drawing> m_Drawings = [];
    readonly Dictionary<string, int> m_NumbersByLooks = [];

    public static byte[] Text(object about) => JsonSerializer.SerializeToUtf8Bytes(about, s_Json);

    /// <summary>Length of the text, text, pixels; all of it deflated.</summary>
    public static byte[] Packed(byte[] text, ReadOnlySpan<byte> pixels)
    {
        using var packed = new MemoryStream();
        using (var writer = new BinaryWriter(new ZLibStream(packed, CompressionLevel.Optimal)))
        {
            writer.Write(text.Length);
            writer.Write(text);
            writer.Write(pixels);
        }
        return packed.ToArray();
    }

    /// <summary>The number of the picture; equal ones have the same.</summary>
    public int Add(SKRect bounds, Action<SKCanvas> draw)
    {
        var drawing = new Drawing(bounds, draw);
        if (m_NumbersByLooks.TryAdd(drawing.Looks, m_Drawings.Count)) m_Drawings.Add(drawing);
        return m_NumbersByLooks[drawing.Looks];
    }

    /// <summary>Adds a part as two pictures, and answers the numbers of its colours and of its outline.</summary>
    public int[] AddLayers(Part part) =>
    [
        part.Shapes.Count > 0 ? Add(part.FillBounds(), canvas => Painter.Fill(canvas, part)) : NoPicture,
        part.HasOutline ? Add(part.OutlineBounds(), canvas => Painter.Outline(canvas, part)) : NoPicture,
    ];

    /// <summary>The thing that this sheet becomes; <paramref name="about"/> is written beside the pictures.</summary>
    public Item As(string name, object about)
    {
        byte[] text = Text(about);
        string key = Item.KeyOf([Encoding.UTF8.GetString(text), $"{scale}", .. m_Drawings.Select(drawing => drawing.Looks)]);
        return new Item(name, key, () => m_Drawings.Count == 0 ? Packed(text, []) : Paint(text));
    }

    /// <summary>Two objects written as one.</summary>
    static byte[] Joined(byte[] head, byte[] about) => about is [(byte)'{', (byte)'}'] ? head : [.. head[..^1], (byte)',', .. about[1..]];

    static Arrangement ArrangeIn(int width, SKSizeI[] sizes, float fineness)
    {
        var packing = new Packing(Math.Min(width, Widest), int.MaxValue);
        var places = new SKRectI[sizes.Length];
        foreach (var (index, size) in sizes.Index().OrderByDescending(picture => (picture.Item.Height, picture.Item.Width)))
            places[index] = packing.Add(size).Place;
        return new Arrangement(places, packing.Used, fineness);
    }

    static double Cost(SKSizeI page)
    {
        bool isOblong = page.Width > 2 * page.Height || page.Height > 2 * page.Width;
        return (double)page.Width * page.Height * (isOblong ? OblongCost : 1);
    }

    byte[] Paint(byte[] about)
    {
        var (places, size, fineness) = Arrange(scale);
        using var page = new SKBitmap(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(page))
        {
            foreach (var (drawing, place) in m_Drawings.Zip(places)) drawing.Paint(canvas, place, fineness);
        }

        byte[] head = Text(new { page = new[] { size.Width, size.Height }, scale = fineness, sprites = m_Drawings.Zip(places, Numbers) });
        return Packed(Joined(head, about), page.GetPixelSpan());

        float[] Numbers(Drawing drawing, SKRectI place) =>
            [place.Left, place.Top, place.Width, place.Height, Pivot(drawing.Bounds.Left), Pivot(drawing.Bounds.Top)];
        float Pivot(float edge) => MathF.Round(-edge * fineness, 1);
    }

    /// <summary>Tries some widths and takes the one that wastes least. What does not fit on a page is painted a little smaller.</summary>
    Arrangement Arrange(float fineness)
    {
        SKSizeI[] sizes = [.. m_Drawings.Select(drawing => drawing.Pixels(fineness))];
        int narrowest = sizes.Max(size => size.Width) + 2 * Packing.Cell;
        List<Arrangement> tried = [];
        for (int width = narrowest; width < Widest + narrowest; width += Math.Max(32, width / 8))
            tried.Add(ArrangeIn(width, sizes, fineness));
        return tried.Where(one => one.Size.Height <= Highest).MinBy(one => Cost(one.Size)) ?? Arrange(fineness * ShrinkStep);
    }

    /// <param name="Fineness">Pixels to a unit.</param>
    sealed record Arrangement(SKRectI[] Places, SKSizeI Size, float Fineness);
}
