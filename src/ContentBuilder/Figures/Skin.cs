using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Pictures for the slots of a rig. A slot's variants carry names such as "blink"; its usual picture has none.</summary>
public sealed class Skin(string name)
{
    /// <summary>The name of a figure's first skin, on which the others build.</summary>
    public const string Default = "default";

    public readonly string Name = name;

    /// <summary>The names by which the game can ask for it, such as those of all lands where it is worn.</summary>
    public readonly string[] Names = name.Split(',');

    public readonly Dictionary<(string Slot, string Variant), Part> Pictures = [];
}
