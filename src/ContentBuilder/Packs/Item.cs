using System.Security.Cryptography;
using System.Text;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>One thing that the game can load: its name, what it is made from, and how. Two with the same key are the same thing.</summary>
public sealed record Item(string Name, string Key, Func<byte[]> Make)
{
    /// <summary>The file and line of its text; empty for what the builder's own code paints.</summary>
    public string Where { get; init; } = "";

    /// <summary>A key that changes with any of the texts.</summary>
    public static string KeyOf(params IEnumerable<string> texts) =>
        Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(string.Join('\0', texts))));

    /// <summary>A line that tells what is wrong with it, and where.</summary>
    public string Describe(string mistake) => Where == "" ? $"{Name} {mistake}" : $"{Where}: {Name} {mistake}";
}
