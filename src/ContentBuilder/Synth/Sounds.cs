using System.Security.Cryptography;
using System.Text;
using Gildrun.ContentBuilder.Packs;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>Effects and tunes as WAV files. One is played anew when its own text or the orchestra has changed.</summary>
public static class Sounds
{
    static readonly SemaphoreSlim s_Hall = new(3);   // a tune needs half a gigabyte while it is played

    public static IEnumerable<Item> All(string content)
    {
        var instruments = Path.Combine(content, "sound", "instruments.txt");
        var orchestra = Orchestra.Load(instruments);
        var hired = File.ReadAllText(instruments);
        foreach (var file in Studio.Texts(content, "music"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            yield return new("Audio/Music/" + name, Key(hired, File.ReadAllText(file)), () => Tune(file, orchestra));
        }
        foreach (var file in Studio.Texts(content, "sound"))
        {
            var lines = File.ReadAllLines(file);
            foreach (var effect in Effect.Load(file, orchestra))
            {
                var head = lines.First(l => l.StartsWith(effect.Slot + ' '));
                for (int take = 0; take < effect.Takes; take++)
                {
                    var (one, behind) = (take, take == 0 ? "" : "~" + (take + 1));
                    var item = new Item(effect.Clip + behind,
                        Key([hired, head, effect.Loudness.ToString(), take.ToString(), .. effect.Lines]),
                        () => Played(to => WaveFile.Plain(to, effect.Play(orchestra, one))));
                    yield return item;
                    yield return item with { Name = "Sounds/" + effect.Slot + behind };
                }
            }
        }
    }

    static byte[] Tune(string file, Orchestra orchestra)
    {
        s_Hall.Wait();
        try { return Played(to => WaveFile.Packed(to, new Band(new Score(file, orchestra)).Play())); }
        finally { s_Hall.Release(); }
    }

    static byte[] Played(Action<string> write)
    {
        var file = Path.GetTempFileName();
        try
        {
            write(file);
            return File.ReadAllBytes(file);
        }
        finally { File.Delete(file); }
    }

    static string Key(params string[] texts) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(string.Join('\0', texts))));
}
