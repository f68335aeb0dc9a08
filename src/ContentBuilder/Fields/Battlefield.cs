using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>What stands on the ground and where.</summary>
public static class Battlefield
{
    const int Size = Field.Size, Spots = 12;
    const float PixelsPerUnit = 1 / 1.5f;   // the ground has 100 pixels to a world unit, figures and props 150

    /// <summary>Where the props of a tile stand. A map has as many layouts as the game likes; each tile takes one by its place.
    /// Spots are free places for boxes and traps.</summary>
    public static (List<Placed> Props, List<SKPoint> Spots) Layout(Map map, GroundTile ground, int variant)
    {
        var dice = new Random(map.Seed * 7 + variant);
        var spread = new Spread(dice);
        var props = new List<Placed>();
        foreach (var line in map.Lines.Where(l => l.Words[0] == "props")) line.Do(() => Place(line.Words));
        return (props, [.. Enumerable.Range(0, Spots).Select(_ => spread.Next(55, (_, _) => true, 60)).OfType<SKPoint>()]);

        // props NAME count NAME count ... [in=AREA] [out=AREA] [far=distance from its edge]
        void Place(string[] words)
        {
            var options = MapBook.Options(words);
            var values = words.Skip(1).Where(w => !w.Contains('=')).ToArray();
            var into = options.TryGetValue("in", out var name) ? ground.Areas[name] : null;
            var outOf = options.TryGetValue("out", out name) ? ground.Areas[name] : null;
            var far = options.TryGetValue("far", out var text) ? ArtReader.N(text) : 30;
            bool Fits(float x, float y) => (into == null || into[x, y] < -far) && (outOf == null || outOf[x, y] > far);
            for (int i = 0; i < values.Length; i += 2)
            {
                var prop = map.Theme.Props[values[i]];
                for (int count = (int)(ArtReader.N(values[i + 1]) + dice.NextSingle()); count > 0; count--)
                    if (spread.Next(prop.Solid.X > 0 ? 75 : 45, Fits, 60) is { } at) props.Add(new(prop, at, dice.Next(2) == 0));
            }
        }
    }

    /// <summary>The pieces of wall along one side (l, r, t or b) of a map that is closed there. Draw those above and at the sides under
    /// all figures, those below over them; and of each run first all outlines, then all colours.</summary>
    public static IEnumerable<Placed> Border(Map map, char side)
    {
        var across = side is 't' or 'b';
        if (map.Grow == Grow.All || map.Grow == Grow.Up && across) yield break;
        var props = map.Theme.Props;
        var piece = !across && props.TryGetValue(map.Wall + "side", out var own) ? own : props[map.Wall];
        var count = (int)MathF.Round(Size / ((across ? piece.Step.X : piece.Step.Y) * PixelsPerUnit));
        float line = side switch { 'l' => map.Inset, 'r' => Size - map.Inset, 't' => 0, _ => Size };
        for (int i = 0; i <= count; i++)
        {
            var along = (float)Size * i / count;
            if (!across) yield return new(piece, new(line, along), i % 2 == 1);
            else if (i % count == 0 && props.TryGetValue("corner", out var corner)) yield return new(corner, new(along, line + 6), false);
            else yield return new(piece, new(along, line), i % 2 == 1);
        }
    }
}
