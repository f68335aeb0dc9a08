namespace Gildrun.ContentBuilder.Figures;

/// <summary>What the game plays on each kind of figure, and on single figures by their name.</summary>
public sealed class Roles
{
    readonly Dictionary<string, List<Need>> m_Needs = [];

    /// <summary>role NAME... : need...</summary>
    public void Add(string[] words)
    {
        Need[] asked = [.. words.SkipWhile(word => word != ":").Skip(1).Select(word => new Need(word))];
        foreach (string name in words.TakeWhile(word => word != ":")) m_Needs[name] = [.. Of(name), .. asked];
    }

    public bool Has(string name) => m_Needs.ContainsKey(name);

    public IEnumerable<string> ClipNames(Figure figure) => ClipsOf(figure).Select(clip => clip.Name).Distinct();

    /// <summary>
    /// Gives a figure the clips that its role names, made from its body's motions, unless it has its own.
    /// The first event of a clip takes the name that the role asks for.
    /// </summary>
    public void Dress(Figure figure)
    {
        var rig = figure.Rig;
        foreach (var (name, signal, motion) in ClipsOf(figure))
            if (motion is not null && !figure.OwnClips.Contains(name)) rig.Aliases[name] = new Alias(motion, signal, Speed: 1);
        foreach (var need in Of(figure))
            if (need.Signal is { } signal && rig.Find(need.Name)?.Telling(signal, need.SignalTime) is { } telling) rig.Set(telling);
    }

    /// <summary>What a figure lacks for its role.</summary>
    public IEnumerable<string> Missing(Figure figure) =>
    [
        .. Of(figure).Where(need => need.IsBone && !figure.Rig.HasBone(need.Name)).Select(need => "bone " + need.Name),
        .. Of(figure).Where(need => need.IsPicture && !figure.Has(need.Name)).Select(need => "picture " + need.Name),
        .. ClipsOf(figure).SelectMany(clip => figure.Lacks(clip.Name, clip.Signal)),
    ];

    List<Need> Of(string name) => m_Needs.GetValueOrDefault(name, []);

    IEnumerable<Need> Of(Figure figure) => Of(figure.Kind).Concat(Of(figure.Name));

    IEnumerable<(string Name, string? Signal, string? Motion)> ClipsOf(Figure figure) =>
        Of(figure).Where(need => !need.IsBone && !need.IsPicture).SelectMany(need => need.Clips());
}
