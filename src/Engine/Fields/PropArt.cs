namespace Gildrun.Engine;

/// <summary>Something that stands on battlefields, found as "THEME/name". Its sizes are world units.</summary>
/// <param name="Solid">Half the width and depth of what blocks the way; zero lets everybody walk through.</param>
/// <param name="Shadow">Half the width and height of its shadow, if any.</param>
public sealed record PropArt(string Name, Cutout Cutout, Vector2 Solid, Vector2 Shadow)
{
    [ReadsAsset]
    static PropArt? Read(string path)
    {
        if (path.Split('/') is not [.., var theme, var name] || Assets.Find<Sheet>($"Props/{theme}") is not { } sheet) return null;
        if (sheet.Data<ThemeFile>().Props.GetValueOrDefault(name) is not { } prop) return null;
        return new PropArt(name, Cutout.From(sheet, prop.Pictures), InWorld(prop.Solid), InWorld(prop.Shadow));
    }

    static Vector2 InWorld(float[] pair) => new Vector2(pair) / Picture.UnitsPerWorldUnit;

    sealed record ThemeFile(Dictionary<string, PropFile> Props);

    sealed record PropFile(int[] Pictures, float[] Solid, float[] Shadow);
}
