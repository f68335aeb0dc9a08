namespace Gildrun.ContentBuilder.Packs;

/// <summary>One thing that the game can load: its name, what it is made from, and how.
/// Two with the same key are the same thing under two names.</summary>
public sealed record Item(string Name, string Key, Func<byte[]> Make);
