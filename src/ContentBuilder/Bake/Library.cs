using Gildrun.ContentBuilder.Effects;
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Figures;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>All art of a content folder, read from its texts.</summary>
public sealed record Library(ArtBook Art, MapBook Maps, FxBook Effects)
{
    public static Library Load(string content)
    {
        var folder = Path.Combine(content, "art");
        var art = ArtBook.Load(folder);
        return new(art, MapBook.Load(Path.Combine(folder, "maps"), art.Known("maps")),
            FxBook.Load(Path.Combine(folder, "effects"), art.Known("effects")));
    }
}
