using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>What stands on the ground and where.</summary>
public static class Battlefield
{
    const int Size = Field.Size;
    const int Spots = 12;
    const int Tries = 60;

    // The room that each keeps free around it, in pixels.
    const float SpotRoom = 55, SolidRoom = 75, PropRoom = 45, PieceRoom = 120;

    // The ground has 100 pixels to a world unit, figures and props 150.
    const float PixelsPerUnit = 1 / 1.5f;

    /// <summary>Where the props and pieces of a tile stand, and free spots for boxes and traps. Each tile takes a variant by its place.</summary>
    public static (List<Placed> Props, List<(string Name, SKPoint At)> Pieces, List<SKPoint> Spots) Layout(
        Map map, GroundTile ground, int variant)
    {
        var dice = new Random(map.Seed * 7 + variant);
        var spread = new Spread(dice);
        List<(string, SKPoint)> pieces = [];
        foreach (var line in map.LinesOf("pieces")) line.Do(() => pieces.AddRange(PlacePieces(line, ground, spread, dice)));

        List<Placed> props = [];
        foreach (var line in map.LinesOf("props")) line.Do(() => props.AddRange(Place(line, map.Theme, ground, spread, dice)));

        var spots = Enumerable.Range(0, Spots).Select(_ => spread.Next(SpotRoom, (_, _) => true, Tries));
        return (props, pieces, [.. spots.OfType<SKPoint>()]);
    }

    /// <summary>The pieces of wall along one side (l, r, t or b) of a map that is closed there.</summary>
    public static IEnumerable<Placed> Border(Map map, char side) => (map.Grow, side) switch
    {
        (Grow.All, _) or (Grow.Up, 't' or 'b') => [],
        (_, 'l') => SideWall(map, map.Inset),
        (_, 'r') => SideWall(map, Size - map.Inset),
        _ => CrossWall(map, side == 't' ? 0 : Size),
    };

    /// <summary>props NAME count NAME count ... [in=AREA] [out=AREA] [far=distance from its edge]</summary>
    static IEnumerable<Placed> Place(TextLine line, Theme theme, GroundTile ground, Spread spread, Random dice)
    {
        foreach (string[] pair in line.Values.Chunk(2))
        {
            var prop = theme.Prop(pair[0]);
            float room = prop.Solid.X > 0 ? SolidRoom : PropRoom;
            foreach (var at in Places(line, pair[1], room, ground, spread, dice))
                yield return new Placed(prop, at, Mirrored: dice.Next(2) == 0);
        }
    }

    /// <summary>pieces TEMPLATE count ..., with the options of props</summary>
    static IEnumerable<(string, SKPoint)> PlacePieces(TextLine line, GroundTile ground, Spread spread, Random dice) =>
        line.Values.Chunk(2).SelectMany(pair => Places(line, pair[1], PieceRoom, ground, spread, dice).Select(at => (pair[0], at)));

    /// <summary>A count of 0.3 is one on three tiles in ten.</summary>
    static IEnumerable<SKPoint> Places(TextLine line, string count, float room, GroundTile ground, Spread spread, Random dice)
    {
        var limits = ground.LimitsOf(line) with { By = null };
        float distance = line.Option("far", 30);
        for (int left = (int)(ArtReader.Number(count) + dice.NextSingle()); left > 0; left--)
        {
            if (spread.Next(room, (x, y) => limits.Allow(x, y, distance), Tries) is { } at) yield return at;
        }
    }

    static IEnumerable<Placed> SideWall(Map map, float x)
    {
        var piece = map.Theme.Props.GetValueOrDefault(map.Wall + "side") ?? WallOf(map);
        return Steps(piece.Step.Y).Select((y, index) => new Placed(piece, new(x, y), Mirrored: index % 2 == 1));
    }

    static IEnumerable<Placed> CrossWall(Map map, float y)
    {
        const float CornerDrop = 6;
        var piece = WallOf(map);
        var corner = map.Theme.Props.GetValueOrDefault("corner");
        return Steps(piece.Step.X).Select((x, index) => x is 0 or Size && corner is not null
            ? new Placed(corner, new(x, y + CornerDrop), Mirrored: false)
            : new Placed(piece, new(x, y), Mirrored: index % 2 == 1));
    }

    static Prop WallOf(Map map) => map.Head.Read(() => map.Theme.Prop(map.Wall));

    /// <summary>Places from one side of a tile to the other, about a step apart.</summary>
    static IEnumerable<float> Steps(float step)
    {
        int count = (int)MathF.Round(Size / (step * PixelsPerUnit));
        return Enumerable.Range(0, count + 1).Select(index => (float)Size * index / count);
    }
}
