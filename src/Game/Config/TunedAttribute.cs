namespace Gildrun.Config;

/// <summary>Ties a field of <see cref="GameConfigManager"/> to rows of the configuration table; of several, the last found wins.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TunedAttribute(params string[] keys) : Attribute
{
    public IReadOnlyList<string> Keys { get; } = keys;

    /// <summary>Without a readable row the field goes back to its built-in value, instead of keeping what was last loaded.</summary>
    public bool Resets { get; init; }

    /// <summary>For a whole-number field: a row with a fraction is cut off, instead of being ignored.</summary>
    public bool Cut { get; init; }

    /// <summary>For a float field: a row with a fraction is ignored.</summary>
    public bool Whole { get; init; }
}
