using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Gildrun.ContentBuilder.Packs;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>Pictures that are loaded together, and what the game must know of them. FORMATS.md describes what it becomes.</summary>
public sealed class Sheet(float scale)
{
    const int Widest = 2048, Highest = 1024;
    static readonly JsonSerializerOptions s_Json = new()
    { PropertyNamingPolicy = JsonNamingPolicy.CamelCase, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, IncludeFields = true };

    readonly List<Drawing> m_Drawings = [];
    readonly Dictionary<string, int> m_Known = [];   // by what they look like

    /// <summary>The number of the picture; equal ones have the same.</summary>
    public int Add(SKRect bounds, Action<SKCanvas> draw)
    {
        var drawing = new Drawing(bounds, draw);
        if (m_Known.TryGetValue(drawing.Looks, out var number)) return number;
        m_Drawings.Add(drawing);
        return m_Known[drawing.Looks] = m_Drawings.Count - 1;
    }

    /// <summary>The thing that this sheet becomes; about is written beside the pictures.</summary>
    public Item As(string name, object about)
    {
        var text = Text(about);
        var looks = Encoding.UTF8.GetBytes(scale + string.Join(' ', m_Drawings.Select(d => d.Looks)));
        return new(name, Convert.ToHexString(MD5.HashData([.. text, .. looks])), () => Write(text));
    }

    public static byte[] Text(object about) => JsonSerializer.SerializeToUtf8Bytes(about, s_Json);

    /// <summary>What does not fit on a page is painted a little smaller.</summary>
    byte[] Write(byte[] about)
    {
        if (m_Drawings.Count == 0) return Packed(about, []);
        var fine = scale;
        SKRectI[]? places;
        SKSizeI size;
        while ((places = Arrange(fine, out size)) == null) fine *= .94f;
        using var page = new SKBitmap(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(page))
            for (int i = 0; i < m_Drawings.Count; i++) m_Drawings[i].Paint(canvas, places[i], fine);
        var sprites = m_Drawings.Zip(places, (d, p) => new[] { p.Left, p.Top, p.Width, p.Height,
            MathF.Round(-d.Bounds.Left * fine, 1), MathF.Round(-d.Bounds.Top * fine, 1) });
        return Packed(Joined(Text(new { page = new[] { size.Width, size.Height }, scale = fine, sprites }), about), page.GetPixelSpan());
    }

    /// <summary>Tries some widths and takes the one that wastes least.</summary>
    SKRectI[]? Arrange(float fine, out SKSizeI size)
    {
        var sizes = m_Drawings.Select(d => d.Pixels(fine)).ToArray();
        var order = Enumerable.Range(0, sizes.Length).OrderByDescending(i => sizes[i].Height)
            .ThenByDescending(i => sizes[i].Width).ToArray();
        var (best, least, widest) = ((SKRectI[]?)null, double.MaxValue, sizes.Max(s => s.Width) + 2 * Packing.Cell);
        size = default;
        for (int width = widest; width < Widest + widest; width += Math.Max(32, width / 8))
        {
            var packing = new Packing(Math.Min(width, Widest), int.MaxValue);
            var places = new SKRectI[sizes.Length];
            foreach (var i in order) places[i] = packing.Add(sizes[i]).Place;
            var used = packing.Used;
            var cost = (double)used.Width * used.Height * (used.Width > 2 * used.Height || used.Height > 2 * used.Width ? 1.2 : 1);
            if (used.Height <= Highest && cost < least) (best, least, size) = (places, cost, used);
        }
        return best;
    }

    /// <summary>Two objects written as one.</summary>
    static byte[] Joined(byte[] head, byte[] about) => about is [(byte)'{', (byte)'}'] ? head : [.. head[..^1], (byte)',', .. about[1..]];

    /// <summary>Length of the text, text, pixels; all of it deflated.</summary>
    public static byte[] Packed(byte[] text, ReadOnlySpan<byte> pixels)
    {
        using var packed = new MemoryStream();
        using (var to = new BinaryWriter(new ZLibStream(packed, CompressionLevel.Optimal)))
        {
            to.Write(text.Length);
            to.Write(text);
            to.Write(pixels);
        }
        return packed.ToArray();
    }
}
