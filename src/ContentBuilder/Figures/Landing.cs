using System.Globalization;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Bodies fall as their clip "die" says, whatever they are dressed in.
/// This lifts those that are thick or tall, so that none sinks into the ground.</summary>
public static class Landing
{
    const int Moments = 12;
    const float Deepest = 15;   // how far what lies reaches down, towards us
    static readonly string[] s_Heavy = ["body", "head", "stem", "shell"];

    public static void Settle(Figure figure)
    {
        if (!figure.Rig.HasBone("root") || figure.Rig.Find("die") is not { } die || figure.Kind == "thing") return;
        var points = s_Heavy.Where(figure.Has).ToDictionary(slot => slot, slot => Outline(figure.Skins[0].Pictures[(slot, "")]));
        if (points.Count == 0) return;
        var limit = MathF.Max(Deepest / figure.Scale, Lowest(figure, die, 0, points));
        var lifts = Enumerable.Range(0, Moments + 1).Select(i => MathF.Max(0, Lowest(figure, die, i / (float)Moments, points) - limit))
            .ToArray();
        if (lifts.Max() < 1) return;
        var curve = Curve.Read([.. lifts.Select(l => (-l).ToString("0.#", CultureInfo.InvariantCulture))], [], false, false);
        figure.Rig.Set(die with { Tracks = [.. die.Tracks, new("root", Channel.Y, true, curve)] });
    }

    static SKPoint[] Outline(Part part) => [.. part.Shapes.Where(s => s.HasOutline).SelectMany(s => s.Path.Points)];

    static float Lowest(Figure figure, Clip clip, float time, Dictionary<string, SKPoint[]> points)
    {
        var pose = new Pose(figure.Rig);
        pose.Apply(clip, time);
        pose.Solve();
        return points.Max(p => p.Value.Length == 0
            ? float.MinValue : pose[figure.Rig.Slots.Find(s => s.Name == p.Key)!.Bone].MapPoints(p.Value).Max(q => q.Y));
    }
}
