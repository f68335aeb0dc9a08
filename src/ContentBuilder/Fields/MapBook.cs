using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>All themes and maps of a folder. What the files starting with 0 hold is known to all.</summary>
public sealed class MapBook
{
    public Dictionary<string, Theme> Themes { get; } = [];
    public Dictionary<string, Map> Maps { get; } = [];

    /// <summary>The props that stand before any theme, and that each may take in its own colours.</summary>
    internal Dictionary<string, TextBlock> SharedProps { get; } = [];

    /// <param name="known">The colours and drawings of the folders above.</param>
    public static MapBook Load(string folder, ArtReader known)
    {
        var book = new MapBook();
        var shared = new ArtReader(known);
        foreach (string file in ArtFile.In(folder, "*.map")) new MapFile(book, ArtFile.KnownTo(file, shared)).Read(file);
        return book;
    }
}
