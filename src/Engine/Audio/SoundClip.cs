using System.Buffers.Binary;

namespace Gildrun.Engine;

/// <summary>An effect or a tune. What is heard often has several takes, which are played in turn.</summary>
public sealed class SoundClip
{
    static readonly Lazy<Pack?> s_Pack = new(() => Pack.Open("sound.pack"));

    Func<int, byte[]> m_ReadTake;
    Lazy<float> m_Length;

    internal SoundClip(string name, int takes, Func<int, byte[]> readTake)
    {
        Name = name;
        Takes = takes;
        m_ReadTake = readTake;
        m_Length = new Lazy<float>(() => SecondsOf(Wave(0)));
    }

    public string Name { get; }
    public int Takes { get; private set; }

    /// <summary>Seconds, of the first take.</summary>
    public float Length => m_Length.Value;

    /// <summary>A take, as a WAV file.</summary>
    internal byte[] Wave(int take) => m_ReadTake(take);

    /// <summary>Sounds like another clip from now on, for all who hold it.</summary>
    internal bool Become(SoundClip newer)
    {
        if (newer == this) return true;

        (m_ReadTake, m_Length) = (newer.m_ReadTake, newer.m_Length);
        Takes = newer.Takes;
        Speaker.Forget(this);
        return true;
    }

    /// <exception cref="InvalidDataException">What comes next is no WAV file with something to be heard.</exception>
    internal static void Check(Stream content, int length)
    {
        const int LongestHead = 4096;
        Span<byte> head = stackalloc byte[Math.Min(length, LongestHead)];
        content.ReadExactly(head);
        if (!head.StartsWith("RIFF"u8) || SecondsOf(head) <= 0) throw new InvalidDataException("it is no sound");
    }

    internal static IEnumerable<SoundClip> AllIn(string folder) => (s_Pack.Value?.Names ?? [])
        .Where(name => name.StartsWith(folder, StringComparison.OrdinalIgnoreCase) && !name.Contains('~'))
        .Select(Assets.Find<SoundClip>)
        .OfType<SoundClip>();

    [ReadsAsset]
    static SoundClip? Read(string path)
    {
        // All takes come from where the first one lies.
        if ((Assets.Library.BundleWith(path)?.Pack ?? s_Pack.Value) is not { } pack || !pack.Has(path)) return null;

        int takes = 1;
        while (pack.Has(NameOf(takes))) takes++;
        return new SoundClip(path, takes, take => pack.Bytes(NameOf(take)) ?? []);

        string NameOf(int take) => take == 0 ? path : $"{path}~{take + 1}";
    }

    static float SecondsOf(ReadOnlySpan<byte> wave)
    {
        const int FileHead = 12, ChunkHead = 8, BytesPerSecondAt = 8;

        int bytesPerSecond = 0;
        for (int at = FileHead, size; at + ChunkHead <= wave.Length; at += ChunkHead + size + size % 2)
        {
            var chunk = wave[at..];
            size = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
            if (size < 0) return 0;
            if (chunk.StartsWith("fmt "u8))
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(chunk[(ChunkHead + BytesPerSecondAt)..]);
            if (chunk.StartsWith("data"u8) && bytesPerSecond > 0) return (float)size / bytesPerSecond;
        }
        return 0;
    }
}
