using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Pictures for the slots of a rig. A slot's variants carry names such as "blink"; its usual picture has none.</summary>
public sealed class Skin(string name)
{
    /// <summary>The name of a figure's first skin, on which the others build.</summary>
    public const string Default = "default";

    public readonly string Name = name;
    public readonly Dictionary<(string Slot, string Variant), Part> Pictures = [];
}
