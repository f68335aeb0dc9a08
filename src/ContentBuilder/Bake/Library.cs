using Gildrun.ContentBuilder.Effects;
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Figures;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>All art of a content folder, read from its texts.</summary>
public sealed record Library(ArtBook Art, MapBook Maps, FxBook Effects)
{
    /// <param name="bundle">A bundle's source folder, whose art joins the content's or takes its place.</param>
    public static Library Load(string content, string? bundle = null)
    {
        var folder = Path.Combine(content, "art");
        var art = ArtBook.Load(folder, bundle is null ? null : Path.Combine(bundle, "art"));
        return new(art, MapBook.Load(Path.Combine(folder, "maps"), art.Known("maps")),
            FxBook.Load(Path.Combine(folder, "effects"), art.Known("effects")));
    }
}
