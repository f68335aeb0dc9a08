namespace Gildrun.Engine;

/// <summary>The rounded, inked face of titles, buttons and numbers, whose letters the build has painted.</summary>
static class DisplayFace
{
    static readonly string[] s_Scripts = ["Letters/Latin", "Letters/Vietnamese", "Letters/Cyrillic"];
    static readonly Dictionary<int, Glyph> s_Glyphs = [];
    static int s_ScriptsRead;

    sealed record Script(float LetterSize, Dictionary<string, float[]> Glyphs);

    /// <summary>The letter; one that was not painted comes from the plain face.</summary>
    public static Glyph Glyph(int code)
    {
        Glyph? glyph;
        while (!s_Glyphs.TryGetValue(code, out glyph))
        {
            if (s_ScriptsRead == s_Scripts.Length) return PlainFace.Glyph(code);
            Read(s_Scripts[s_ScriptsRead++]);
        }
        return glyph;
    }

    static void Read(string name)
    {
        if (Assets.Load<Sheet>(name) is not { } sheet) return;

        var (size, glyphs) = sheet.Data<Script>();
        var place = Matrix3x2.CreateScale(1 / size);
        foreach (var (letter, baked) in glyphs)
            s_Glyphs[letter[0]] = new Glyph(sheet.PictureAt((int)baked[0]), sheet.PictureAt((int)baked[1]), baked[2] / size, place);
    }
}
