using System.IO.Compression;
using System.Text.Json;

namespace Gildrun.Engine;

/// <summary>
/// One thing of the art pack: pictures that are loaded together, and what is known of them.
/// Its pixels are fetched when it is first drawn or preloaded, so never without a window.
/// </summary>
public sealed class Sheet
{
    const int PieceSize = 64 << 10;

    static readonly JsonSerializerOptions s_Format = new(JsonSerializerDefaults.Web);

    /// <summary>Weak, because a great figure's description is large, and is read into a record but once.</summary>
    readonly WeakReference<JsonDocument?> m_About = new(null);

    readonly Pack? m_Pack;
    readonly Func<byte[]> m_FetchPixels;
    byte[]? m_Unpacked;

    /// <summary>A sheet of one picture, whose pixels come from elsewhere.</summary>
    internal Sheet(string name, int width, int height, Func<byte[]> fetchPixels)
    {
        Name = name;
        Width = width;
        Height = height;
        m_FetchPixels = fetchPixels;
        Pictures = [new Picture(this, new Vector4(0, 0, width, height), new Vector2(width, height) / 2, 1)];
    }

    Sheet(Pack pack, string name)
    {
        Name = name;
        m_Pack = pack;
        m_FetchPixels = () => ReadPixels(pack);
        var about = About;
        if (Numbers("page") is not [var width, var height]) return;

        (Width, Height) = ((int)width, (int)height);
        float scale = about.GetProperty("scale").GetSingle();
        Pictures = [.. about.GetProperty("sprites").EnumerateArray().Select(Numbers)
            .Select(place => new Picture(this, new Vector4(place), new Vector2(place[4], place[5]), scale))];
        if (Pictures is [var only]) only.TakeShapeFrom(this);
        if (Pictures is not []) return;

        // A ground names no sprite: it is its whole page.
        StandsAlone = true;
        Pictures = [new Picture(this, new Vector4(0, 0, width, height), new Vector2(width, height) / 2, scale)];
    }

    public string Name { get; }
    public Picture[] Pictures { get; } = [];

    /// <summary>The first of the names that the same thing has.</summary>
    internal string FirstName => m_Pack?.FirstNameOf(Name) ?? Name;

    internal int Width { get; }
    internal int Height { get; }
    internal long Bytes => (long)Width * Height * Bitmap.BytesPerPixel;

    /// <summary>A sheet that is repeated or came from outside cannot share a texture.</summary>
    internal bool StandsAlone { get; init; }

    /// <summary>The texture that holds its pixels at present, if any.</summary>
    internal Page? Page { get; private set; }

    JsonElement About
    {
        get
        {
            if (m_About.TryGetTarget(out var known) && known is not null) return known.RootElement;
            if (m_Pack is null) return default;

            using var thing = Inflate(m_Pack, Name);
            var about = JsonDocument.Parse(thing.ReadBytes(thing.ReadInt32()));
            m_About.SetTarget(about);
            return about.RootElement;
        }
    }

    /// <summary>The picture of that number; -1 stands for none.</summary>
    public Picture? PictureAt(int number) => number < 0 ? null : Pictures[number];

    /// <summary>What is known of the sheet, read anew into a record.</summary>
    public T Data<T>() => (T)Data(typeof(T));

    internal object Data(Type type) => About.Deserialize(type, s_Format) ?? throw new InvalidDataException($"{Name} is empty");

    internal float[]? Numbers(string member) => About.TryGetProperty(member, out var list) ? Numbers(list) : null;

    /// <summary>RGBA, rows from the top, colours multiplied by alpha.</summary>
    internal byte[] FetchPixels() => Interlocked.Exchange(ref m_Unpacked, null) ?? m_FetchPixels();

    /// <summary>Has the pixels ready for the next one who fetches them.</summary>
    internal void Unpack() => m_Unpacked = m_FetchPixels();

    internal void PlaceOn(Page page, int left, int top)
    {
        Page = page;
        foreach (var picture in Pictures) picture.PlaceOn(StandsAlone ? new Vector2(Width, Height) : page.Size, left, top);
    }

    internal void LeavePage() => Page = null;

    /// <summary>The sheet that a path names, with or without the folder in which its kind lies.</summary>
    internal static Sheet? Find(string folder, string path) => Assets.Find<Sheet>($"{folder}/{path}") ?? Assets.Find<Sheet>(path);

    [ReadsAsset]
    static Sheet? Read(string path) => Assets.Library.ArtWith(path) is { } pack ? new Sheet(pack, path) : null;

    /// <summary>Reads a thing that comes from elsewhere to its end, and no further.</summary>
    /// <exception cref="InvalidDataException">It is no sheet, or larger than one may be.</exception>
    internal static void Check(Stream packed)
    {
        const int LongestText = 4 << 20;
        using var thing = new BinaryReader(new ZLibStream(packed, CompressionMode.Decompress, leaveOpen: true));
        int length = thing.ReadInt32();
        if (length is < 0 or > LongestText) throw new InvalidDataException("it says too much of itself");

        using var about = JsonDocument.Parse(thing.ReadBytes(length));
        long pixels = 0;
        if (about.RootElement.TryGetProperty("page", out var page))
        {
            if (Numbers(page) is not [> 0 and <= Bitmap.LargestSide and var width, > 0 and <= Bitmap.LargestSide and var height])
                throw new InvalidDataException("its page is too large");

            pixels = (long)width * (long)height * Bitmap.BytesPerPixel;
            bool fits = about.RootElement.GetProperty("sprites").EnumerateArray().Select(Numbers).All(sprite =>
                sprite is [>= 0 and var x, >= 0 and var y, >= 0 and var w, >= 0 and var h, _, _] && x + w <= width && y + h <= height);
            if (!fits || about.RootElement.GetProperty("scale").GetSingle() <= 0) throw new InvalidDataException("a picture lies beyond its page");
        }

        var piece = new byte[PieceSize];
        long inflated = 0;
        for (int got; (got = thing.Read(piece)) > 0;)
            if ((inflated += got) > pixels) break;
        if (inflated != pixels) throw new InvalidDataException("its pixels do not fill its page");
    }

    static float[] Numbers(JsonElement list) => [.. list.EnumerateArray().Select(number => number.GetSingle())];

    static BinaryReader Inflate(Pack pack, string name) =>
        new(new ZLibStream(new MemoryStream(pack.Bytes(name) ?? []), CompressionMode.Decompress));

    byte[] ReadPixels(Pack pack)
    {
        using var thing = Inflate(pack, Name);
        thing.ReadBytes(thing.ReadInt32());
        var pixels = new byte[Width * Height * Bitmap.BytesPerPixel];
        thing.BaseStream.ReadExactly(pixels);
        return pixels;
    }
}
