/*
 * Settle poses the figure at thirteen evenly spaced moments of "die" and measures how low its
 * heavy parts reach in the default skin. Where they pass a limit, an extra track raises the root,
 * and the changed clip goes back into the rig. Pictures and clips must be in place before the
 * call.
 */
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

        // Y grows downwards, so the lowest point has the largest Y. Dividing by the scale gives
        // the figure's own units: 15 at scale 1.5 is 10. A body that starts lower keeps that
        // depth, so the first lift is 0.
        float limit = MathF.Max(Deepest / figure.Scale, Lowest(figure, die, 0, points));
        float[] lifts = [.. Enumerable.Range(0, Moments + 1).Select(LiftAt)];
        if (lifts.Max() < 1) return;

        string[] keys = [.. lifts.Select(lift => (-lift).ToString("0.#", CultureInfo.InvariantCulture))];
        // The track adds to what the clip already does with the root. Its keys have no times, so
        // they are spread over the same twelfths that were measured.
        var lifting = new Track("root", Channel.Y, Adds: true, Curve.Read(keys, usual: [], loops: false, angle: false));
        figure.Rig.Set(die with { Tracks = [.. die.Tracks, lifting] });

        float LiftAt(int moment) => MathF.Max(0, Lowest(figure, die, moment / (float)Moments, points) - limit);
    }

    static SKPoint[] Outline(Part part) => [.. part.Shapes.Where(shape => shape.HasOutline).SelectMany(shape => shape.Path.Points)];

    static float Lowest(Figure figure, Clip clip, float time, Dictionary<string, SKPoint[]> points)
    {
        var pose = new Pose(figure.Rig);
        pose.Apply(clip, time);
        pose.Solve();
        return points
            .SelectMany(slot => slot.Value.Select(pose[figure.Rig.BoneOf(slot.Key)].MapPoint))
            .Select(point => point.Y)
            .DefaultIfEmpty(float.MinValue)
            .Max();
    }
}
