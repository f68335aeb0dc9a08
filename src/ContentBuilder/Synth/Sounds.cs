using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>Effects and tunes as WAV files. One is played anew when its own text or the orchestra has changed.</summary>
public static class Sounds
{
    // A tune needs half a gigabyte while it is played.
    const int TunesAtOnce = 3;

    static readonly SemaphoreSlim s_Hall = new(TunesAtOnce);

    /// <inheritdoc cref="Studio"/>
    public static IEnumerable<Item> All(string content, string? bundle = null)
    {
        var studio = new Studio(content, bundle);
        string orchestra = File.ReadAllText(studio.InstrumentsFile);
        return
        [
            .. studio.TuneFiles.Select(file => Tune(studio, file, orchestra)),
            .. studio.Effects.SelectMany(effect => Enumerable.Range(0, effect.Takes).SelectMany(take => Take(effect, take, orchestra))),
        ];
    }

    static Item Tune(Studio studio, string file, string orchestra)
    {
        string name = "Audio/Music/" + Path.GetFileNameWithoutExtension(file);
        return new Item(name, Item.KeyOf(orchestra, File.ReadAllText(file)), () => Play(studio, file)) { Where = TextLine.Shown(file) };
    }

    /// <summary>A take under both of its names: that of its clip and that of its slot.</summary>
    static Item[] Take(Effect effect, int take, string orchestra)
    {
        string ending = take == 0 ? "" : $"~{take + 1}";
        string key = Item.KeyOf([orchestra, effect.Head.Text, $"{effect.Level}", $"{take}", .. effect.Lines]);
        var item = new Item(effect.Clip + ending, key, () => WaveFile.Plain(effect.Play(take))) { Where = effect.Head.Where };
        return [item, item with { Name = $"Sounds/{effect.Slot}{ending}" }];
    }

    static byte[] Play(Studio studio, string file)
    {
        s_Hall.Wait();
        try { return WaveFile.Packed(new Band(studio.ScoreIn(file)).Play()); }
        finally { s_Hall.Release(); }
    }
}
