using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>All effects of a folder.</summary>
public sealed class FxBook
{
    public readonly Dictionary<string, Fx> Effects = [];
    public readonly Dictionary<string, Burst> Bursts = [];
    /// <summary>What each file holds.</summary>
    public readonly Dictionary<string, List<string>> Files = [];
    readonly HashSet<Fx> m_Complete = [];

    /// <summary>Known: the colours and drawings of the folders above.</summary>
    public static FxBook Load(string folder, ArtReader? known = null)
    {
        var (book, shared) = (new FxBook(), new ArtReader());
        if (known != null) shared.Know(known);
        foreach (var file in Directory.GetFiles(folder, "*.fx").OrderBy(f => f, StringComparer.Ordinal))
            book.Read(file, Path.GetFileName(file)[0] == '0' ? shared : new(shared));
        foreach (var fx in book.Effects.Values) book.Complete(fx);
        foreach (var burst in book.Bursts.Values)
            foreach (var line in burst.Lines) line.Do(() => burst.Showers.Add(Shower.Read(line.Words, book.Effects[line.Words[0]])));
        return book;
    }

    void Read(string file, ArtReader art)
    {
        var names = new List<string>();
        Action<TextLine> take = line => throw new FormatException("nothing to put this in");
        foreach (var line in TextLine.Of(file)) line.Do(() => Take(line));
        if (names.Count > 0) Files[Path.GetFileNameWithoutExtension(file)] = names;

        void Take(TextLine line)
        {
            var words = line.Words;
            switch (words[0])
            {
                case "col": ArtBook.Colours(art, words.Skip(1)); break;
                case "def": var shapes = art.Defs[words[1]] = []; take = l => shapes.Add(l.Text); break;
                case "fx": Add(Effects, new Fx(line, art), words[1]); take = Effects[words[1]].Lines.Add; break;
                case "burst": Add(Bursts, new Burst(line), words[1]); take = Bursts[words[1]].Lines.Add; break;
                default: take(line); break;
            }
        }

        void Add<T>(Dictionary<string, T> all, T one, string name)
        {
            if (Effects.ContainsKey(name) || Bursts.ContainsKey(name)) throw new FormatException("this name is taken");
            all.Add(name, one);
            names.Add(name);
        }
    }

    /// <summary>"like OTHER" begins with the other's shapes; "colour=value" gives any effect colours of its own.</summary>
    void Complete(Fx fx)
    {
        if (!m_Complete.Add(fx)) return;
        if (fx.Like != null)
        {
            var other = Effects.TryGetValue(fx.Like, out var known)
                ? known : throw new ContentException($"{fx.Name} is like {fx.Like}, which is unknown");
            Complete(other);
            fx.Lines.InsertRange(0, other.Lines);
            fx.Art = other.Art;
        }
        var own = fx.Options.Where(o => fx.Art.Colors.ContainsKey(o.Key)).ToArray();
        if (own.Length == 0) return;
        fx.Art = new(fx.Art);
        foreach (var (name, color) in own) fx.Art.Colors[name] = fx.Art.Color(color);
    }
}
