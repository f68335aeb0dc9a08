namespace Gildrun.ContentBuilder.Synth;

/// <summary>The sound and music texts as a whole. How to write them stands in content/sound/README.md.</summary>
/// <param name="bundle">A bundle's source folder, which is played by the content's instruments in the content's place.</param>
public sealed class Studio(string content, string? bundle = null)
{
    public string InstrumentsFile { get; } = Path.Combine(content, "sound", "instruments.txt");

    public IEnumerable<string> TuneFiles => TextsIn("music");

    public IEnumerable<Effect> Effects => TextsIn("sound").SelectMany(file => Effect.Load(file, Orchestra));

    Orchestra Orchestra => field ??= Orchestra.Load(InstrumentsFile);

    public Score ScoreIn(string file) => new(file, Orchestra);

    /// <summary>What a listener would object to, one line each.</summary>
    public string[] Faults() =>
    [
        .. TuneFiles.Select(ScoreIn).SelectMany(ScoreCheck.Faults).Distinct(),
        .. Effects.ToArray().AsParallel().AsOrdered().SelectMany(effect => effect.Faults()),
    ];

    IEnumerable<string> TextsIn(string folder) =>
        Path.Combine(bundle ?? content, folder) is var texts && Directory.Exists(texts)
            ? Directory.GetFiles(texts, "*.txt").Where(file => file != InstrumentsFile).Order(StringComparer.Ordinal)
            : [];
}
