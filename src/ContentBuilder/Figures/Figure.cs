using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>A character: a body of its own build, in one or more skins. A skin only holds what differs from the first, "default".</summary>
public sealed class Figure(string name, string kind, Rig rig)
{
    public readonly string Name = name, Kind = kind;

    /// <summary>The body type's rig with this figure's proportions, places and clips.</summary>
    public readonly Rig Rig = rig;

    public readonly HashSet<string> OwnClips = [];
    public readonly List<Skin> Skins = [new(Skin.Default)];
    public float Scale = 1;
    public string BodyType = "", Page = "", Where = "";

    public bool Has(string slot) => Skins[0].Pictures.ContainsKey((slot, ""));

    /// <summary>The usual pictures of the slots that a pose shows, in drawing order.</summary>
    public IEnumerable<(Slot Slot, Part Part)> ShownIn(Pose pose) => Rig.Slots
        .Where(slot => pose.Shown(slot) != "off" && Has(slot.Name))
        .Select(slot => (Slot: slot, Part: Skins[0].Pictures[(slot.Name, "")]))
        .Where(shown => shown.Part.Shapes.Count > 0);

    /// <summary>What those pictures cover.</summary>
    public SKRect AreaIn(Pose pose) =>
        ShownIn(pose).Select(shown => pose[shown.Slot.Bone].MapRect(shown.Part.Bounds())).DefaultIfEmpty().Aggregate(SKRect.Union);

    /// <summary>How it stands at a share of its idle clip.</summary>
    public Pose Idle(float time)
    {
        var pose = new Pose(Rig);
        if (Rig.Find("idle") is { } idle) pose.Apply(idle, time);
        pose.Solve();
        return pose;
    }

    /// <summary>What a clip that is asked for lacks: itself, or the event that is waited for.</summary>
    public IEnumerable<string> Lacks(string clipName, string? signal)
    {
        if (Rig.Find(clipName) is not { } clip) yield return "clip " + clipName;
        else if (signal is not null && !clip.Tells(signal)) yield return $"event {signal} in clip {clipName}";
    }

    /// <summary>The name of the sprite that a slot shows: the skin's own if it has one, else the default skin's;
    /// the variant if there is one, else the usual picture. An empty part shows nothing.</summary>
    public string? Sprite(string skin, string slot, string variant)
    {
        foreach (string wanted in (string[])[variant, ""])
        {
            foreach (string owner in (string[])[skin, Skin.Default])
            {
                if (Skins.Find(known => known.Name == owner)?.Pictures.GetValueOrDefault((slot, wanted)) is not { } part) continue;
                return part.Shapes.Count > 0 ? SpriteName(owner, slot, wanted) : null;
            }
        }
        return null;
    }

    /// <summary>FIGURE/SLOT or FIGURE@SKIN/SLOT, and .VARIANT behind it.</summary>
    public string SpriteName(string skin, string slot, string variant) =>
        Name + (skin == Skin.Default ? "" : "@" + skin) + "/" + slot + (variant == "" ? "" : "." + variant);
}
