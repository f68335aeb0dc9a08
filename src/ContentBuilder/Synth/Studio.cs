namespace Gildrun.ContentBuilder.Synth;

/// <summary>The sound and music texts as a whole. How to write them stands in content/sound/README.md.</summary>
public static class Studio
{
    /// <summary>What a listener would object to, one line each.</summary>
    public static IEnumerable<string> Check(string content)
    {
        var (tunes, effects, orchestra) = Read(content);
        return tunes.SelectMany(ScoreCheck.Faults).Distinct().Concat(effects.AsParallel().AsOrdered().SelectMany(e => e.Faults(orchestra)));
    }

    static (List<Score>, List<Effect>, Orchestra) Read(string content)
    {
        var orchestra = Orchestra.Load(Path.Combine(content, "sound", "instruments.txt"));
        var tunes = Texts(content, "music").Select(f => new Score(f, orchestra)).ToList();
        return (tunes, Texts(content, "sound").SelectMany(f => Effect.Load(f, orchestra)).ToList(), orchestra);
    }

    /// <summary>The texts of a folder in name order; instruments.txt is no text of its own.</summary>
    public static IEnumerable<string> Texts(string content, string folder) =>
        Directory.GetFiles(Path.Combine(content, folder), "*.txt").Where(f => Path.GetFileName(f) != "instruments.txt")
            .Order(StringComparer.Ordinal);
}
