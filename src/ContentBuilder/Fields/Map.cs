using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>One map: the lines that paint its ground and strew its props.</summary>
public sealed class Map(string name, Theme theme)
{
    public readonly string Name = name;
    public readonly Theme Theme = theme;
    public readonly List<TextLine> Lines = [];
    public readonly Dictionary<string, string> Colors = [];
    /// <summary>Endless, endless up and down between two walls, or closed on all sides.</summary>
    public Grow Grow;
    /// <summary>Pixels from the tile's sides to the side walls.</summary>
    public int Inset;
    public string Wall = "wall";
    public int Seed = name.Aggregate(7, (sum, letter) => sum * 31 + letter & 0xFFFFFF);
}
