using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>All that the game needs to show and move one figure: its pictures, bones, and the clips that its role asks for.</summary>
public sealed class FigureSheet
{
    readonly Figure m_Figure;
    readonly Sheet m_Sheet;
    readonly List<Bone> m_Bones = [];

    /// <summary>Scale: pixels per unit of the figure when it is drawn in its usual size.</summary>
    public FigureSheet(Figure figure, float scale)
    {
        m_Figure = figure;
        m_Sheet = new(scale * figure.Scale);
        foreach (var bone in figure.Rig.Bones) Follow(bone);
    }

    /// <summary>Parents come first.</summary>
    void Follow(Bone bone)
    {
        if (m_Bones.Contains(bone)) return;
        if (m_Figure.Rig.Bones.Find(b => b.Name == bone.Parent) is { } parent) Follow(parent);
        m_Bones.Add(bone);
    }

    int Number(string bone) => m_Bones.FindIndex(b => b.Name == bone);

    public Item As(string name, IEnumerable<string> clips) => m_Sheet.As(name, new
    {
        kind = m_Figure.Kind,
        figureScale = m_Figure.Scale,
        area = Area(),
        bones = m_Bones.Select(b => new { b.Name, parent = Number(b.Parent), b.At.X, b.At.Y }),
        slots = m_Figure.Rig.Slots.Select(s => new { s.Name, bone = Number(s.Bone), s.Shown }),
        aims = m_Figure.Rig.Aims.Select(a => new[] { Number(a.Bone), Number(a.Place) }),
        reaches = m_Figure.Rig.Reaches.Select(r => new[] { Number(r.Upper), Number(r.Lower),
            Number(r.End), Number(r.Place), r.Other == null ? -1 : Number(r.Other) }),
        skins = m_Figure.Skins.ToDictionary(s => s.Name, Pictures),
        clips = clips.Distinct().Select(c => m_Figure.Rig.Find(c)).OfType<Clip>().ToDictionary(c => c.Name, Clip)
    });

    /// <summary>What it covers at rest: left, top, right, bottom.</summary>
    int[] Area()
    {
        var pose = new Pose(m_Figure.Rig);
        if (m_Figure.Rig.Find("idle") is { } idle) pose.Apply(idle, 0);
        pose.Solve();
        var all = m_Figure.Rig.Slots.Where(s => pose.Shown(s) != "off" && m_Figure.Has(s.Name))
            .Select(s => (Slot: s, Part: m_Figure.Skins[0].Pictures[(s.Name, "")]))
            .Where(s => s.Part.Shapes.Count > 0).Select(s => pose[s.Slot.Bone].MapRect(s.Part.Bounds()))
                .DefaultIfEmpty().Aggregate(SKRect.Union);
        return [(int)all.Left, (int)all.Top, (int)all.Right, (int)all.Bottom];
    }

    /// <summary>For each slot and each of its variants ("" is the usual one) its picture and its outline; -1 is none.</summary>
    Dictionary<string, Dictionary<string, int[]>> Pictures(Skin skin)
    {
        var all = new Dictionary<(string Slot, string Variant), Part>(m_Figure.Skins[0].Pictures);
        foreach (var (place, part) in skin.Pictures) all[place] = part;
        return all.GroupBy(p => p.Key.Slot).ToDictionary(g => g.Key, g => g.ToDictionary(p => p.Key.Variant, p => Numbers(p.Value)));
    }

    int[] Numbers(Part part) =>
    [
        part.Shapes.Count > 0 ? m_Sheet.Add(part.FillBounds(), c => Painter.Fill(c, part)) : -1,
        part.HasOutline ? m_Sheet.Add(part.OutlineBounds(), c => Painter.Outline(c, part)) : -1
    ];

    object Clip(Clip clip) => new
    {
        seconds = Short(clip.Seconds),
        loop = clip.Loops,
        events = clip.Signals.OrderBy(s => s.Time).Select(s => new { time = Short(s.Time * clip.Seconds), s.Name }),
        shows = clip.Showings.OrderBy(s => s.Time).Select(s => new { time = Short(s.Time * clip.Seconds), s.Slot, s.Picture }),
        tracks = clip.Tracks.Where(t => Number(t.Bone) >= 0)
            .Select(t => new
            {
                bone = Number(t.Bone),
                channel = (int)t.Channel,
                t.Adds,
                curve = t.Curve.Stretches(clip.Seconds).SelectMany(s => s.Numbers())
            })
    };

    static float Short(float value) => MathF.Round(value, 3);
}
