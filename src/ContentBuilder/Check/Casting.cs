using Gildrun.ContentBuilder.Figures;

namespace Gildrun.ContentBuilder.Check;

/// <summary>What the behaviour of an enemy or a boss asks of its figure: clips, each with the event that it waits for, and bones.</summary>
public sealed record Casting(string Code, string Behaviour, string Where, Dictionary<string, string?> Clips, string[] Bones)
{
    public IEnumerable<string> Missing(Figure figure)
    {
        foreach (var (name, signal) in Clips)
        {
            if (figure.Rig.Find(name) is not { } clip) yield return "clip " + name;
            else if (signal != null && !clip.Signals.Exists(s => s.Name == signal)) yield return $"event {signal} in clip {name}";
        }
        foreach (var bone in Bones.Where(b => !figure.Rig.HasBone(b))) yield return "bone " + bone;
    }
}
