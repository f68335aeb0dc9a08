namespace Gildrun.Engine;

/// <summary>The bones, skins and clips of one kind of figure, found by its code and shared by all who look like it.</summary>
public sealed class FigureData
{
    public const string UsualSkin = "default";

    /// <summary>What a slot shows is a number: nothing, its usual picture, or one of the variants after that.</summary>
    internal const int NoLook = -1, UsualLook = 0;

    readonly Dictionary<string, int> m_Bones;
    readonly Dictionary<string, int> m_Slots;
    readonly Dictionary<string, Clip> m_Clips;
    readonly Dictionary<string, Cutout[,]> m_Skins;
    readonly string[] m_Variants;

    FigureData(Sheet sheet, FigureFile file)
    {
        Sheet = sheet;
        File = file;
        Bounds = new Area(new Vector2(file.Area[0], -file.Area[3]) * WorldScale, new Vector2(file.Area[2], -file.Area[1]) * WorldScale);
        m_Bones = file.Bones.Index().ToDictionary(bone => bone.Item.Name, bone => bone.Index);
        m_Slots = file.Slots.Index().ToDictionary(slot => slot.Item.Name, slot => slot.Index);
        m_Variants = [.. file.Skins.Values.SelectMany(skin => skin.Values).SelectMany(slot => slot.Keys).Prepend("").Distinct()];
        m_Skins = file.Skins.ToDictionary(skin => skin.Key, skin => Dress(skin.Value), StringComparer.OrdinalIgnoreCase);
        m_Clips = file.Clips.ToDictionary(clip => clip.Key, clip => new Clip(clip.Key, clip.Value, this));
        RestLooks = [.. file.Slots.Select(slot => slot.Shown ? UsualLook : NoLook)];
        WeaponSlots = [.. file.Slots.Select(slot => slot.Name.StartsWith("Weapon", StringComparison.Ordinal))];
    }

    public string Name => Sheet.Name;

    /// <summary>"hero", "pet", "enemy", "boss" or "thing".</summary>
    public string Kind => File.Kind;

    /// <summary>What it covers at rest, in world units around the point between its feet.</summary>
    public Area Bounds { get; }

    public IReadOnlyCollection<Clip> Clips => m_Clips.Values;

    internal Sheet Sheet { get; }
    internal FigureFile File { get; }
    internal int[] RestLooks { get; }
    internal bool[] WeaponSlots { get; }
    internal float WorldScale => File.FigureScale / Picture.UnitsPerWorldUnit;

    public Clip? FindClip(string? name) => name is null ? null : m_Clips.GetValueOrDefault(name);

    public bool HasBone(string name) => m_Bones.ContainsKey(name);

    public bool HasSlot(string name) => m_Slots.ContainsKey(name);

    public bool HasSkin(string name) => m_Skins.ContainsKey(name);

    public override string ToString() => Name;

    internal int BoneOf(string name) => m_Bones.GetValueOrDefault(name, -1);

    internal int SlotOf(string name) => m_Slots.GetValueOrDefault(name, -1);

    /// <summary>The pictures of a skin by slot and look; those of the usual skin when there is none of that name.</summary>
    internal Cutout[,] SkinOf(string name) => m_Skins.GetValueOrDefault(name) ?? m_Skins[UsualSkin];

    internal int LookOf(string slot, string picture) => picture switch
    {
        "off" => NoLook,
        "-" => File.Slots[SlotOf(slot)].Shown ? UsualLook : NoLook,
        _ => Math.Max(UsualLook, Array.IndexOf(m_Variants, picture)),
    };

    // A figure with two names is one, so that its pictures lie on the graphics card once.
    [ReadsAsset]
    static FigureData? Read(string path)
    {
        if (Sheet.Find("Figures", path) is not { } sheet || sheet.Numbers("area") is null) return null;

        string name = sheet.FirstName;
        return name.Equals(path, StringComparison.OrdinalIgnoreCase)
            ? new FigureData(sheet, sheet.Data<FigureFile>())
            : Assets.Find<FigureData>(name);
    }

    Cutout[,] Dress(Dictionary<string, Dictionary<string, int[]>> skin)
    {
        var cutouts = new Cutout[m_Slots.Count, m_Variants.Length];
        foreach (var (slot, variants) in skin.Where(slot => HasSlot(slot.Key)))
        {
            foreach (var (look, variant) in m_Variants.Index())
                if ((variants.GetValueOrDefault(variant) ?? variants.GetValueOrDefault("")) is { } numbers)
                    cutouts[SlotOf(slot), look] = Cutout.From(Sheet, numbers);
        }
        return cutouts;
    }
}
