namespace Gildrun.LocalServer;

/// <summary>The body of a reply that is a file. Whoever carries it reads it piece by piece.</summary>
public sealed record Content(string File, long Length)
{
    /// <summary>How many bytes of it come; a broken line brings fewer than were promised.</summary>
    public long End { get; init; } = Length;

    /// <summary>After so many bytes nothing more comes, and the line stays open.</summary>
    public long StallsAt { get; init; } = long.MaxValue;

    /// <summary>The place of a byte that arrives wrong.</summary>
    public long? SpoiltAt { get; init; }

    public Stream Open()
    {
        if (End == Length && SpoiltAt is null) return System.IO.File.OpenRead(File);

        // Only a fault that was asked for comes here, so the file may be held whole.
        byte[] arrives = System.IO.File.ReadAllBytes(File)[..(int)End];
        if (SpoiltAt < End) arrives[(int)SpoiltAt] ^= 1;
        return new MemoryStream(arrives);
    }
}
