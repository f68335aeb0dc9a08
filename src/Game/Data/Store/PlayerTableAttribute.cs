namespace Gildrun.Data.Store;

/// <summary>Marks a table as the player's own: new content never touches it, and deleting the player empties it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PlayerTableAttribute : Attribute;
