using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>The program's sign as an .ico file: a list of PNG pictures, one for each size that Windows shows.</summary>
public static class WindowsIcon
{
    public const string FileName = "app.ico";

    const int HeaderBytes = 6, EntryBytes = 16;

    static readonly int[] s_Sizes = [16, 24, 32, 48, 64, 256];

    public static void Write(Part sign, string path)
    {
        byte[][] pictures = [.. s_Sizes.Select(size => Png(sign, size))];
        using var icon = new MemoryStream();
        using var writer = new BinaryWriter(icon);
        writer.Write((short)0); // reserved
        writer.Write((short)1); // an icon, and no cursor
        writer.Write((short)pictures.Length);

        int place = HeaderBytes + EntryBytes * pictures.Length;
        foreach (var (size, png) in s_Sizes.Zip(pictures))
        {
            // Width and height, where 0 stands for 256; no palette; one plane of 32 bits.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(png.Length);
            writer.Write(place);
            place += png.Length;
        }
        Array.ForEach(pictures, writer.Write);

        // A newer file would have the game compiled again.
        byte[] bytes = icon.ToArray();
        if (!File.Exists(path) || !File.ReadAllBytes(path).SequenceEqual(bytes)) File.WriteAllBytes(path, bytes);
    }

    static byte[] Png(Part sign, int size)
    {
        var bounds = sign.Bounds();
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Translate(size / 2f, size / 2f);
        surface.Canvas.Scale(size / MathF.Max(bounds.Width, bounds.Height));
        surface.Canvas.Translate(-bounds.MidX, -bounds.MidY);
        Painter.Whole(surface.Canvas, sign);

        using var picture = surface.Snapshot();
        using var png = picture.Encode();
        return png.ToArray();
    }
}
