namespace Gildrun.ContentBuilder.Figures;

/// <summary>A character: a body of its own build, in one or more skins. A skin only holds what differs from the first, "default".</summary>
public sealed class Figure(string name, string kind, Rig rig)
{
    public readonly string Name = name, Kind = kind;
    /// <summary>The body type's rig with this figure's proportions, places and clips.</summary>
    public readonly Rig Rig = rig;
    public readonly HashSet<string> OwnClips = [];
    public readonly List<Skin> Skins = [new("default")];
    public float Scale = 1;
    public string BodyType = "", Page = "", Where = "";

    public bool Has(string slot) => Skins[0].Pictures.ContainsKey((slot, ""));

    /// <summary>The name of the sprite that a slot shows: the skin's own if it has one, else the default skin's;
    /// the variant if there is one, else the usual picture. An empty part shows nothing.</summary>
    public string? Sprite(string skin, string slot, string variant)
    {
        foreach (var one in new[] { variant, "" })
            foreach (var from in new[] { skin, "default" })
                if (Skins.Find(s => s.Name == from)?.Pictures.TryGetValue((slot, one), out var part) == true)
                    return part.Shapes.Count > 0 ? SpriteName(from, slot, one) : null;
        return null;
    }

    /// <summary>FIGURE/SLOT or FIGURE@SKIN/SLOT, and .VARIANT behind it.</summary>
    public string SpriteName(string skin, string slot, string variant) =>
        Name + (skin == "default" ? "" : "@" + skin) + "/" + slot + (variant == "" ? "" : "." + variant);
}
