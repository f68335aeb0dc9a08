namespace Gildrun.ContentBuilder.Figures;

/// <summary>A skeleton with its motions, shared by all figures of one body type.</summary>
public sealed class Rig(string name)
{
    const int MostAliases = 9;

    public readonly string Name = name;
    public readonly List<Bone> Bones = [];
    public readonly List<Slot> Slots = [];
    public readonly List<Aim> Aims = [];
    public readonly List<Reach> Reaches = [];
    public readonly Dictionary<string, Clip> Clips = [];
    public readonly Dictionary<string, Alias> Aliases = [];

    public bool HasBone(string name) => Bones.Exists(bone => bone.Name == name);

    public string BoneOf(string slot) => Slots.First(known => known.Name == slot).Bone;

    public void Set(Clip clip)
    {
        Clips[clip.Name] = clip;
        Aliases.Remove(clip.Name);
    }

    /// <summary>The clip of that name. An alias is looked up now, so that it follows a body that moves in its own way.</summary>
    public Clip? Find(string name, int depth = 0)
    {
        if (!Aliases.TryGetValue(name, out var alias) || depth > MostAliases) return Clips.GetValueOrDefault(name);
        var motion = alias.Motion == name ? Clips.GetValueOrDefault(name) : Find(alias.Motion, depth + 1);
        return motion?.As(name, alias.Signal, alias.Speed);
    }

    public Rig Copy(string name)
    {
        var copy = new Rig(name);
        copy.Bones.AddRange(Bones);
        copy.Slots.AddRange(Slots);
        copy.Aims.AddRange(Aims);
        copy.Reaches.AddRange(Reaches);
        foreach (var clip in Clips.Values) copy.Clips[clip.Name] = clip;
        foreach (var (other, alias) in Aliases) copy.Aliases[other] = alias;
        return copy;
    }
}
