using Gildrun.ContentBuilder.Figures;

namespace Gildrun.ContentBuilder.Check;

/// <summary>What the behaviour of an enemy or a boss asks of its figure: clips, each with the event that it waits for, and bones.</summary>
public sealed record Casting(string Code, string Behaviour, string Where, Dictionary<string, string?> Clips, string[] Bones)
{
    public IEnumerable<string> Missing(Figure figure) =>
    [
        .. Clips.SelectMany(clip => figure.Lacks(clip.Key, clip.Value)),
        .. Bones.Where(bone => !figure.Rig.HasBone(bone)).Select(bone => "bone " + bone),
    ];
}
