using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>All themes and maps of a folder. What the files starting with 0 hold is known to all.</summary>
public sealed class MapBook
{
    public readonly Dictionary<string, Theme> Themes = [];
    public readonly Dictionary<string, Map> Maps = [];
    readonly ArtReader m_Shared = new();
    readonly Dictionary<string, (TextLine Head, List<TextLine> Shapes)> m_Things = [];

    /// <summary>Known: the colours and drawings of the folders above.</summary>
    public static MapBook Load(string folder, ArtReader? known = null)
    {
        var book = new MapBook();
        if (known != null) book.m_Shared.Know(known);
        foreach (var file in Directory.GetFiles(folder, "*.map").OrderBy(f => f, StringComparer.Ordinal)) book.Read(file);
        return book;
    }

    void Read(string file)
    {
        var art = Path.GetFileName(file)[0] == '0' ? m_Shared : new ArtReader(m_Shared);
        Theme? theme = null;
        Action<TextLine> take = line => throw new FormatException("nothing to put this in");
        foreach (var line in TextLine.Of(file)) line.Do(() => Take(line));

        void Take(TextLine line)
        {
            var words = line.Words;
            switch (words[0])
            {
                case "theme": Themes[words[1]] = theme = new(words[1], art); break;
                case "col": ArtBook.Colours(art, words.Skip(1)); break;
                case "def": var shapes = art.Defs[words[1]] = []; take = l => shapes.Add(l.Text); break;
                case "prop" when theme == null: var thing = m_Things[words[1]] = (line, []); take = thing.Shapes.Add; break;
                case "prop": var part = Add(theme, words[1], line); take = l => art.Line(part, l.Text, SKMatrix.Identity); break;
                case "take": Borrow(theme!, line); break;
                case "map": take = Start(theme!, line).Lines.Add; break;
                default: take(line); break;
            }
        }
    }

    static Part Add(Theme theme, string name, TextLine head)
    {
        var options = Options(head.Words);
        SKPoint Size(string key) => ArtReader.Point(options.GetValueOrDefault(key, "0"));
        var part = new Part(name);
        theme.Props[name] = new(name, part, Size("solid"), Size("shadow"), Size("step"));
        return part;
    }

    /// <summary>take THING [as NAME] [colour=other]: a shared prop in the colours of this theme.</summary>
    void Borrow(Theme theme, TextLine line)
    {
        var words = line.Words;
        var (head, shapes) = m_Things.TryGetValue(words[1], out var thing) ? thing : throw new FormatException("unknown thing " + words[1]);
        var art = new ArtReader(theme.Art);
        ArtBook.Colours(art, words.Where(w => w.Contains('=')));
        var part = Add(theme, words.Length > 3 && words[2] == "as" ? words[3] : words[1], head);
        foreach (var shape in shapes) art.Line(part, shape.Text, SKMatrix.Identity);
    }

    /// <summary>map NAME [like OTHER] [grow=up|none] [inset=] [wall=] [seed=] [colour=other]</summary>
    Map Start(Theme theme, TextLine line)
    {
        var words = line.Words;
        var map = Maps[words[1]] = new(words[1], theme);
        if (words.Length > 3 && words[2] == "like")
        {
            var other = Maps[words[3]];
            map.Lines.AddRange(other.Lines);
            foreach (var (name, color) in other.Colors) map.Colors[name] = color;
            map.Grow = other.Grow;
        }
        foreach (var (name, value) in Options(words))
            switch (name)
            {
                case "grow": map.Grow = Enum.Parse<Grow>(value, true); break;
                case "inset": map.Inset = int.Parse(value); break;
                case "wall": map.Wall = value; break;
                case "seed": map.Seed = int.Parse(value); break;
                default: map.Colors[name] = value; break;
            }
        return map;
    }

    internal static Dictionary<string, string> Options(IEnumerable<string> words) =>
        words.Where(w => w.Contains('=')).Select(w => w.Split('=')).ToDictionary(s => s[0], s => s[1]);
}
