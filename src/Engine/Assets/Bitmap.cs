/*
 * Turns encoded PNG or JPEG bytes into raw pixels, and raw pixels into a drawable picture or a PNG
 * file. Decoding goes through StbImageSharp, while the PNG is put together here, chunk by chunk,
 * from deflated rows and a checksum table that is filled once. Colours stay unmultiplied in the
 * record and in the PNG; only the copy for a sheet is multiplied by alpha.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using StbImageSharp;

namespace Gildrun.Engine;

/// <summary>Pixels in memory: RGBA, rows from the top, colours not multiplied by alpha.</summary>
public sealed record Bitmap(int Width, int Height, byte[] Pixels)
{
    public const int BytesPerPixel = 4;

    /// <summary>The widest and highest that may come from elsewhere: a small file can unpack to gigabytes.</summary>
    public const int LargestSide = 2048;

    static readonly uint[] s_Checksums = [.. Enumerable.Range(0, 256).Select(ChecksumOfByte)];

    /// <summary>Reads a PNG or JPEG file's bytes; null, with a warning, when they are neither, or too large a picture.</summary>
    public static Bitmap? Decode(byte[] encoded)
    {
        try
        {
            // The header alone gives the size, so that too large a picture is turned down before
            // its pixels are unpacked. A side of exactly 2048 still passes.
            var about = ImageInfo.FromStream(new MemoryStream(encoded));
            if (about is { Width: > LargestSide } or { Height: > LargestSide })
                throw new InvalidDataException($"it is {about?.Width} x {about?.Height}");

            var image = ImageResult.FromMemory(encoded, ColorComponents.RedGreenBlueAlpha);
            return new Bitmap(image.Width, image.Height, image.Data);
        }
        catch (Exception failure)
        {
            Log.Warning($"Decoding a picture of {encoded.Length} bytes failed: {failure.Message}");
            return null;
        }
    }

    public Picture ToPicture(string name = "bitmap") => new Sheet(name, Width, Height, Premultiplied) { StandsAlone = true }.Pictures[0];

    public void SavePng(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file)) ?? ".");
        File.WriteAllBytes(file, ToPng());
    }

    public byte[] ToPng()
    {
        const byte BitsPerChannel = 8, ColoursWithAlpha = 6;
        var png = new MemoryStream();
        png.Write([0x89, .. "PNG\r\n\x1a\n"u8]);
        WriteChunk(png, [.. "IHDR"u8, .. BigEndian((uint)Width), .. BigEndian((uint)Height), BitsPerChannel, ColoursWithAlpha, 0, 0, 0]);
        WriteChunk(png, [.. "IDAT"u8, .. DeflatedRows()]);
        WriteChunk(png, [.. "IEND"u8]);
        return png.ToArray();
    }

    /// <summary>
    /// Works on a copy, since the record's own pixels must stay unmultiplied for saving. Division
    /// rounds down: a channel of 200 at alpha 128 becomes 100.
    /// </summary>
    byte[] Premultiplied()
    {
        byte[] pixels = [.. Pixels];
        for (int at = 0; at < pixels.Length; at += BytesPerPixel)
            for (int channel = 0; channel < 3; channel++) pixels[at + channel] = (byte)(pixels[at + channel] * pixels[at + 3] / 255);
        return pixels;
    }

    byte[] DeflatedRows()
    {
        const byte Unfiltered = 0;
        var deflated = new MemoryStream();
        // The stream writes its last block and checksum when it is disposed, so this block must
        // end before the bytes are taken.
        using (var rows = new ZLibStream(deflated, CompressionLevel.Optimal))
        {
            for (int row = 0; row < Height; row++)
            {
                // PNG wants a filter type before each row; a row of 10 pixels thus takes 41 bytes
                // before deflating.
                rows.WriteByte(Unfiltered);
                rows.Write(Pixels, row * Width * BytesPerPixel, Width * BytesPerPixel);
            }
        }
        return deflated.ToArray();
    }

    static void WriteChunk(Stream png, byte[] nameAndData)
    {
        const int NameLength = 4;
        uint checksum = uint.MaxValue;
        // The checksum covers name and data, but the length written below counts the data alone: 0
        // for IEND.
        foreach (byte next in nameAndData) checksum = s_Checksums[(byte)(checksum ^ next)] ^ checksum >> 8;
        png.Write(BigEndian((uint)(nameAndData.Length - NameLength)));
        png.Write(nameAndData);
        png.Write(BigEndian(~checksum));
    }

    static uint ChecksumOfByte(int value)
    {
        const uint Polynomial = 0xedb88320;
        uint checksum = (uint)value;
        // For 128, seven shifts leave 1, and the eighth step yields the polynomial itself.
        for (int bit = 0; bit < 8; bit++) checksum = (checksum & 1) == 1 ? Polynomial ^ checksum >> 1 : checksum >> 1;
        return checksum;
    }

    static byte[] BigEndian(uint number)
    {
        var bytes = new byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, number);
        return bytes;
    }
}
