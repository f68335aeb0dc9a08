namespace Gildrun.Engine;

/// <summary>Gives a member the name by which templates set it, even where another member is called so in code.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WrittenAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
