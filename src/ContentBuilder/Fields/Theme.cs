using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>The props, walls and colours that several maps share.</summary>
public sealed class Theme(string name, ArtReader art)
{
    public readonly string Name = name;
    public readonly ArtReader Art = art;
    public readonly Dictionary<string, Prop> Props = [];

    public Prop Prop(string prop) => Props.GetValueOrDefault(prop) ?? throw new FormatException($"{Name} has no prop {prop}");
}
