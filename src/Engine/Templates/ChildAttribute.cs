namespace Gildrun.Engine;

/// <summary>
/// Binds a field to the template's object of that name (or <c>bind</c>), or to a component on it. A list or array takes all of that name;
/// a field that may be null may find none.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChildAttribute(string? name = null) : Attribute
{
    /// <summary>The name to look for, where it is not the field's own.</summary>
    public string? Name { get; } = name;
}
