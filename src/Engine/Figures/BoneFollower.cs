namespace Gildrun.Engine;

/// <summary>Keeps its object on a bone: each frame, after all clips have moved on.</summary>
public sealed class BoneFollower : Component
{
    /// <summary>Unless one is given, the nearest figure on or above the object.</summary>
    public Figure? Figure
    {
        get => field ??= Object.GetInParent<Figure>();
        set;
    }

    public string Bone { get; set; } = "";

    /// <summary>Whether the object also turns with the bone.</summary>
    public bool Turns { get; set; }

    internal bool IsStepped { get; set; }

    internal void Follow()
    {
        if (Figure == null) return;
        Position = Figure.BonePosition(Bone);
        if (Turns) Object.Rotation = Figure.BoneRotation(Bone);
    }

    protected internal override IEnumerable<string> Check()
    {
        if (Figure is null) yield return "BoneFollower has no figure";
        else if (Figure.Data?.HasBone(Bone) == false) yield return $"{Figure.Data} has no bone \"{Bone}\"";
    }

    protected override void OnEnable() => Animations.Add(this);
}
