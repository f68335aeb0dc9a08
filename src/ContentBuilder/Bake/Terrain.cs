/*
 * Offers a map's ground and its island as two items, each with a name, a key and a function that
 * makes its content. The constructor builds the key from the map's and theme's settings and paints
 * nothing. Whichever function runs first sets off Paint through the shared Lazy; the other reuses
 * the result, the ground taking the packed bytes and the island the half-size picture.
 */
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Packs;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>The ground of a map as the game loads it, and its island, which is covered with the same ground.</summary>
public sealed class Terrain
{
    const int Layouts = 4, Size = Field.Size;
    const float Scale = 100 / 150f;   // pixels per unit of what stands on it
    readonly Map m_Map;
    readonly string m_Key;
    readonly Lazy<(byte[] Thing, SKImage Small)> m_Ground;

    public Terrain(Map map)
    {
        m_Map = map;
        m_Ground = new(Paint);
        var known = map.Theme.Art;
        // Stands for the inputs of the painting, so a new setting that alters the picture belongs
        // in this list too; left out, it would change the ground without changing its key.
        m_Key = Item.KeyOf(
        [
            $"{map.Theme.Name} {map.Grow} {map.Inset} {map.Wall} {map.Seed}",
            .. map.Lines.Select(line => line.Text),
            .. map.Colors.Select(color => color.Key + color.Value),
            .. known.Colors.Select(color => color.Key + color.Value),
            .. known.Defs.SelectMany(drawing => drawing.Value.Prepend(drawing.Key)),
            .. map.Theme.Props.Values.Select(prop => $"{prop.Name} {prop.Solid} {prop.Step}"),
        ]);
    }

    /// <summary>
    /// The island's key contains the ground's key, so a change to the ground's key changes the
    /// island's as well.
    /// </summary>
    public IEnumerable<Item> Items() =>
    [
        new("Grounds/" + m_Map.Name, m_Key, () => m_Ground.Value.Thing),
        new("Images/World/" + m_Map.Name, "isle" + m_Key + Isle.LooksOf(m_Map), () => new Isle(m_Map, m_Ground.Value.Small).Make())
    ];

    (byte[], SKImage) Paint()
    {
        // One tile serves all the layouts, which differ by their index from 0 to 3.
        var tile = new GroundTile(m_Map);
        var layouts = Enumerable.Range(0, Layouts).Select(i => Battlefield.Layout(m_Map, tile, i)).ToArray();
        var about = Sheet.Text(new
        {
            page = new[] { Size, Size },
            scale = Scale,
            sprites = Array.Empty<int>(),
            theme = m_Map.Theme.Name,
            grow = m_Map.Grow.ToString().ToLowerInvariant(),
            inset = m_Map.Inset,
            layouts = layouts.Select(layout => new
            {
                props = Places(layout.Props),
                pieces = layout.Pieces.Select(piece => new { piece.Name, x = MathF.Round(piece.At.X), y = MathF.Round(piece.At.Y) }),
                spots = layout.Spots.Select(Pictures.Numbers)
            }),
            walls = "ltrb".ToDictionary(side => side.ToString(), side => Places(Battlefield.Border(m_Map, side)))
        });
        // This bitmap is disposed on return, while the image made from it stays in m_Ground for
        // the island.
        using var small = tile.Picture.Resize(new SKSizeI(Size / 2, Size / 2),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return (Sheet.Packed(about, tile.Picture.GetPixelSpan()), SKImage.FromBitmap(small));
    }

    static object Places(IEnumerable<Placed> props) =>
        props.Select(placed => new { placed.Prop.Name, x = MathF.Round(placed.At.X), y = MathF.Round(placed.At.Y), placed.Mirrored });
}
