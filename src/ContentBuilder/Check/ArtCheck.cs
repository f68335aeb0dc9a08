/*
 * Collects complaints about figures, castings, interface colours and levels in one list before
 * ContentException sees it, so a single run can report many mistakes together. Roles looks at the
 * figures that exist, while Cast starts from the enemies and bosses and so also finds figures that
 * are absent.
 */
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Interface;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Check;

/// <summary>Can every figure play its role, and do levels name only what exists?</summary>
public static class ArtCheck
{
    public static void Run(Library library, Codes codes, Level[] levels) => ContentException.ThrowIfAny([
        .. Roles(library.Art),
        .. codes.Castings().SelectMany(casting => Cast(library.Art, casting)),
        .. Ui.HardToRead.Select(name => $"Interface/Ui.cs: the letters of {name} are hard to read"),
        .. levels.SelectMany(codes.Unknown),
        .. levels.Where(level => level.IsMap && !library.Maps.Maps.ContainsKey(level.Map)).Select(UnknownMap)]);

    static IEnumerable<string> Roles(ArtBook art) =>
        from figure in art.Figures.Values
        from missing in art.Roles.Missing(figure)
        select $"{figure.Where}: {figure.Name} lacks {missing}";

    /// <summary>
    /// A code without a figure gives one complaint, as there is nothing to compare its clips and
    /// bones with.
    /// </summary>
    static IEnumerable<string> Cast(ArtBook art, Casting casting) => art.Figures.TryGetValue(casting.Code, out var figure)
        ? casting.Missing(figure).Select(missing => $"{figure.Where}: {figure.Name} lacks {missing}, which {casting.Behaviour} asks for")
        : [$"{casting.Where}: there is no figure {casting.Code}"];

    /// <summary>
    /// First throws on an empty sequence, so the level must have a map_type value.
    /// </summary>
    static string UnknownMap(Level level) => $"{level.Source.Where(level.Values("map_type").First())}: there is no map {level.Map}";
}
