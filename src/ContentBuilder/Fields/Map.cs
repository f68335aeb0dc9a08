using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>One map: the lines that paint its ground and strew its props.</summary>
public sealed class Map(TextLine head, Theme theme)
{
    public TextLine Head { get; } = head;
    public string Name { get; } = head.Words[1];
    public Theme Theme { get; } = theme;
    public List<TextLine> Lines { get; } = [];
    public Dictionary<string, string> Colors { get; } = [];
    public Grow Grow { get; set; }

    /// <summary>Pixels from the tile's sides to the side walls.</summary>
    public int Inset { get; set; }

    /// <summary>The prop that its walls are built of.</summary>
    public string Wall { get; set; } = "wall";

    public int Seed { get; set; } = head.Words[1].Aggregate(7, (sum, letter) => (sum * 31 + letter) & 0xFFFFFF);

    public IEnumerable<TextLine> LinesOf(string word) => Lines.Where(line => line.Words[0] == word);

    /// <summary>Begins as another map is, but for its pieces: those change how it plays.</summary>
    public void TakeAfter(Map model)
    {
        Lines.AddRange(model.Lines.Except(model.LinesOf("pieces")));
        foreach (var (name, color) in model.Colors) Colors[name] = color;
        Grow = model.Grow;
    }
}
