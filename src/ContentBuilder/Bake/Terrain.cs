using System.Security.Cryptography;
using System.Text;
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
        var text = string.Join('\n', [
            map.Theme.Name, map.Grow.ToString(), map.Inset.ToString(), map.Wall, map.Seed.ToString(),
            .. map.Lines.Select(l => l.Text), .. map.Colors.Select(c => c.Key + c.Value), .. known.Colors.Select(c => c.Key + c.Value),
            .. known.Defs.SelectMany(d => d.Value.Prepend(d.Key)), .. map.Theme.Props.Values.Select(p => $"{p.Name} {p.Solid} {p.Step}")]);
        m_Key = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
    }

    public IEnumerable<Item> Items() =>
    [
        new("Grounds/" + m_Map.Name, m_Key, () => m_Ground.Value.Thing),
        new("Images/World/" + m_Map.Name, "isle" + m_Key, () => new Isle(m_Map, m_Ground.Value.Small).Make())
    ];

    (byte[], SKImage) Paint()
    {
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
            layouts = layouts.Select(l => new { props = Places(l.Props), spots = l.Spots.Select(s => new[] { s.X, s.Y }) }),
            walls = "ltrb".ToDictionary(side => side.ToString(), side => Places(Battlefield.Border(m_Map, side)))
        });
        using var small = tile.Picture.Resize(new SKSizeI(Size / 2, Size / 2),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return (Sheet.Packed(about, tile.Picture.GetPixelSpan()), SKImage.FromBitmap(small));
    }

    static object Places(IEnumerable<Placed> placed) =>
        placed.Select(p => new { p.Prop.Name, x = MathF.Round(p.At.X), y = MathF.Round(p.At.Y), p.Mirrored });
}
