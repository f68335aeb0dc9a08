using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Paint;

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
        if (m_Figure.Rig.Bones.Find(other => other.Name == bone.Parent) is { } parent) Follow(parent);
        m_Bones.Add(bone);
    }

    /// <summary>-1 for a bone that is not there.</summary>
    int Number(string? name) => m_Bones.FindIndex(bone => bone.Name == name);

    int[] Numbers(params string?[] bones) => Array.ConvertAll(bones, Number);

    public Item As(string name, IEnumerable<string> clips) => m_Sheet.As(name, new
    {
        kind = m_Figure.Kind,
        figureScale = m_Figure.Scale,
        area = Area(),
        bones = m_Bones.Select(bone => new { bone.Name, parent = Number(bone.Parent), bone.At.X, bone.At.Y }),
        slots = m_Figure.Rig.Slots.Select(slot => new { slot.Name, bone = Number(slot.Bone), slot.Shown }),
        aims = m_Figure.Rig.Aims.Select(aim => Numbers(aim.Bone, aim.Place)),
        reaches = m_Figure.Rig.Reaches.Select(reach => Numbers(reach.Upper, reach.Lower, reach.End, reach.Place, reach.Other)),
        skins = m_Figure.Skins.SelectMany(skin => skin.Names, (skin, name) => (Skin: skin, Name: name))
            .ToDictionary(named => named.Name, named => Pictures(named.Skin)),
        clips = clips.Distinct().Select(clip => m_Figure.Rig.Find(clip)).OfType<Clip>().ToDictionary(clip => clip.Name, Clip)
    });

    /// <summary>What it covers at rest: left, top, right, bottom.</summary>
    int[] Area()
    {
        var all = m_Figure.AreaIn(m_Figure.Idle(0));
        return [(int)all.Left, (int)all.Top, (int)all.Right, (int)all.Bottom];
    }

    /// <summary>For each slot and each of its variants ("" is the usual one) its picture and its outline; -1 is none.</summary>
    Dictionary<string, Dictionary<string, int[]>> Pictures(Skin skin)
    {
        var all = new Dictionary<(string Slot, string Variant), Part>(m_Figure.Skins[0].Pictures);
        foreach (var (place, part) in skin.Pictures) all[place] = part;
        return all.GroupBy(picture => picture.Key.Slot).ToDictionary(
            slot => slot.Key,
            slot => slot.ToDictionary(picture => picture.Key.Variant, picture => m_Sheet.AddLayers(picture.Value)));
    }

    object Clip(Clip clip) => new
    {
        seconds = Short(clip.Seconds),
        loop = clip.Loops,
        events = clip.Signals.OrderBy(signal => signal.Time)
            .Select(signal => new { time = Short(signal.Time * clip.Seconds), signal.Name }),
        shows = clip.Showings.OrderBy(showing => showing.Time)
            .Select(showing => new { time = Short(showing.Time * clip.Seconds), showing.Slot, showing.Picture }),
        tracks = clip.Tracks.Where(track => Number(track.Bone) >= 0)
            .Select(track => new
            {
                bone = Number(track.Bone),
                channel = (int)track.Channel,
                track.Adds,
                curve = track.Curve.Stretches(clip.Seconds).SelectMany(stretch => stretch.Numbers())
            })
    };

    static float Short(float value) => MathF.Round(value, 3);
}
