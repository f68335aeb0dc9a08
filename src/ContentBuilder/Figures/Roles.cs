namespace Gildrun.ContentBuilder.Figures;

/// <summary>What the game plays on each kind of figure, and on single figures by their name.</summary>
public sealed class Roles
{
    readonly Dictionary<string, List<Need>> m_Needs = [];

    /// <summary>role NAME... : need...</summary>
    public void Add(IEnumerable<string> words)
    {
        var asked = words.SkipWhile(w => w != ":").Skip(1).Select(w => new Need(w)).ToArray();
        foreach (var name in words.TakeWhile(w => w != ":"))
            if (m_Needs.TryGetValue(name, out var list)) list.AddRange(asked); else m_Needs[name] = [.. asked];
    }

    public bool Has(string name) => m_Needs.ContainsKey(name);

    public IEnumerable<Need> Of(Figure figure) => Of(figure.Kind).Concat(Of(figure.Name));
    IEnumerable<Need> Of(string name) => m_Needs.GetValueOrDefault(name) ?? [];

    /// <summary>Gives a figure the clips that its role names, made from its body's motions, unless it has its own.
    /// The first event of a clip takes the name that the role asks for.</summary>
    public void Dress(Figure figure)
    {
        foreach (var (name, signal, motion) in ClipsOf(figure))
            if (motion != null && !figure.OwnClips.Contains(name)) figure.Rig.Aliases[name] = new(motion, signal, 1);
        foreach (var need in Of(figure).Where(n => n.Signal != null))
            if (figure.Rig.Find(need.Name) is { } clip && clip.Telling(need.Signal!, need.SignalTime) is { } telling)
                figure.Rig.Set(telling);
    }

    public IEnumerable<string> ClipNames(Figure figure) => ClipsOf(figure).Select(c => c.Name).Distinct();

    IEnumerable<(string Name, string? Signal, string? Motion)> ClipsOf(Figure figure) =>
        Of(figure).Where(n => !n.IsBone && !n.IsPicture).SelectMany(n => n.Clips());

    /// <summary>What a figure lacks for its role.</summary>
    public IEnumerable<string> Missing(Figure figure)
    {
        foreach (var need in Of(figure))
            if (need.IsBone && !figure.Rig.HasBone(need.Name)) yield return "bone " + need.Name;
            else if (need.IsPicture && !figure.Has(need.Name)) yield return "picture " + need.Name;
        foreach (var (name, signal, _) in ClipsOf(figure))
            if (figure.Rig.Find(name) is not { } clip) yield return "clip " + name;
            else if (signal != null && !clip.Signals.Exists(s => s.Name == signal)) yield return $"event {signal} in clip {name}";
    }
}
