namespace Gildrun.Engine;

/// <summary>Keeps its object on a bone.</summary>
public sealed class BoneFollower : FigurePart
{
    public string Bone { get; set; } = "";

    /// <summary>Whether the object also turns with the bone.</summary>
    public bool Turns { get; set; }

    internal override void Follow()
    {
        if (Figure == null) return;
        Position = Figure.BonePosition(Bone);
        if (Turns) Object.Rotation = Figure.BoneRotation(Bone);
    }

    protected override IEnumerable<string> Check(FigureData data) => data.HasBone(Bone) ? [] : [$"{data} has no bone \"{Bone}\""];
}
