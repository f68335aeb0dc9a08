using Microsoft.Win32.SafeHandles;

namespace Gildrun.Engine;

/// <summary>A file of things that are found by name, whatever the letter case. It can be read from any thread.</summary>
public sealed class Pack : IDisposable
{
    readonly Dictionary<string, (long Start, int Length)> m_Index = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<long, string> m_FirstNames = [];
    readonly SafeFileHandle m_File;

    public Pack(string file)
    {
        using (var index = new BinaryReader(File.OpenRead(file)))
        {
            long indexEnd = index.ReadInt32() + sizeof(int);
            while (index.BaseStream.Position < indexEnd)
            {
                string name = index.ReadString();
                var place = m_Index[name] = (indexEnd + index.ReadInt32(), index.ReadInt32());
                m_FirstNames.TryAdd(place.Start, name);
            }
        }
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

    public void Dispose() => m_File.Dispose();
}
