namespace Gildrun.Engine;

/// <summary>What objects and components share: once destroyed they equal null, though they stay usable as plain C# objects.</summary>
public abstract class Entity
{
    static int s_LastId;

    /// <summary>A number that nothing else has or will have.</summary>
    public int Id { get; } = ++s_LastId;

    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(Entity? a, Entity? b) =>
        a is null ? b is null || b.IsDestroyed : b is null ? a.IsDestroyed : ReferenceEquals(a, b);

    public static bool operator !=(Entity? a, Entity? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => Id;
}
