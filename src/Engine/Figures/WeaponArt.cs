namespace Gildrun.Engine;

/// <summary>What a figure can hold, found by its code.</summary>
/// <param name="Pose">The ending of the clips that go with it: "gun1" for pose_gun1 and attack_gun1.</param>
public sealed record WeaponArt(Cutout Cutout, string Pose)
{
    [ReadsAsset]
    static WeaponArt? Read(string path)
    {
        if (Sheet.Find("Weapons", path) is not { } sheet || sheet.Data<WeaponFile>() is not { Pose: not null } file) return null;
        return new WeaponArt(Cutout.From(sheet, file.Pictures), file.Pose);
    }

    sealed record WeaponFile(int[] Pictures, string? Pose);
}
