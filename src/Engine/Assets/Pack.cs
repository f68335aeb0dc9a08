using Microsoft.Win32.SafeHandles;

namespace Gildrun.Engine;

/// <summary>A file of things that are found by name, whatever the letter case. It can be read from any thread.</summary>
public sealed class Pack : IDisposable
{
    readonly Dictionary<string, (long Start, int Length)> m_Index = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<long, string> m_FirstNames = [];
    readonly SafeFileHandle m_File;

    /// <exception cref="InvalidDataException">The index does not fit the file.</exception>
    public Pack(string file)
    {
        using (var index = new BinaryReader(File.OpenRead(file))) ReadIndex(index, index.BaseStream.Length);
        m_File = File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete);
    }

    public IEnumerable<string> Names => m_Index.Keys;

    /// <summary>The pack of that name among the assets, or null when the build has not made it.</summary>
    public static Pack? Open(string name)
    {
        string file = Path.Combine(Folders.Assets, name);
        return File.Exists(file) ? new Pack(file) : null;
    }

    public bool Has(string name) => m_Index.ContainsKey(name);

    /// <summary>The first name of the same thing, which may have several.</summary>
    public string FirstNameOf(string name) =>
        m_Index.TryGetValue(name, out var place) ? m_FirstNames.GetValueOrDefault(place.Start, name) : name;

    /// <summary>The thing as it is stored, or null when there is none of that name.</summary>
    public byte[]? Bytes(string name)
    {
        if (!m_Index.TryGetValue(name, out var place)) return null;

        var bytes = new byte[place.Length];
        if (RandomAccess.Read(m_File, bytes, place.Start) < bytes.Length) throw new EndOfStreamException($"The pack breaks off in {name}");
        return bytes;
    }

    internal (long Start, int Length) PlaceOf(string name) => m_Index[name];

    void ReadIndex(BinaryReader index, long fileEnd)
    {
        try
        {
            long indexEnd = index.ReadInt32() + sizeof(int);
            if (indexEnd < sizeof(int) || indexEnd > fileEnd) throw new InvalidDataException("The index is longer than the file");
            while (index.BaseStream.Position < indexEnd)
            {
                string name = index.ReadString();
                var (start, length) = (indexEnd + index.ReadInt32(), index.ReadInt32());
                if (start < indexEnd || length < 0 || start + length > fileEnd) throw new InvalidDataException($"{name} lies outside the file");
                m_Index[name] = (start, length);
                m_FirstNames.TryAdd(start, name);
            }
        }
        catch (Exception failure) when (failure is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException("The index breaks off", failure);
        }
    }

    public void Dispose() => m_File.Dispose();
}
