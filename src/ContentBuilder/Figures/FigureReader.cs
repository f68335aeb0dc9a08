using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Makes figures from their texts. A figure "like" another starts with all of the other's lines.</summary>
public sealed class FigureReader(Dictionary<string, TextBlock> figures, Dictionary<string, TextBlock> builds, Func<string, Rig> rigOf)
{
    static readonly Mood[] s_Moods = Enum.GetValues<Mood>();
    readonly List<TextLine> m_Lines = [];
    readonly Dictionary<string, SKPoint> m_Sizes = [];
    readonly Dictionary<(string Skin, string Slot, string Variant), List<TextLine>> m_Pictures = [];
    readonly Dictionary<string, TextLine> m_Skins = [];
    ArtReader m_Art = new();
    string m_Body = "";
    float m_Scale = 1;

    /// <summary>KIND NAME BODY [scale] [build=NAME], or KIND NAME like FIGURE [scale] [build=NAME]</summary>
    public Figure Read(TextBlock text)
    {
        text.Head.Do(() => Inherit(text, 0));
        Colours(text);
        Rig? rig = null;
        text.Head.Do(() => rig = rigOf(m_Body).Copy(text.Name));
        var figure = new Figure(text.Name, text.Head.Words[0], rig!)
        {
            BodyType = m_Body,
            Scale = m_Scale,
            Page = text.Page,
            Where = text.Head.Where
        };
        Sort(figure);
        Paint(figure);
        return figure;
    }

    /// <summary>Collects the lines of the model, of the build and of the figure itself, in this order.</summary>
    void Inherit(TextBlock text, int depth)
    {
        var words = text.Head.Words.Where(w => !w.Contains('=')).ToList();
        if (words[2] == "like") Inherit(Named(figures, words[3], "figure", depth), depth + 1); else m_Body = words[2];
        if (words.Count > (words[2] == "like" ? 4 : 3)) m_Scale = ArtReader.N(words[^1]);
        if (text.Head.Words.FirstOrDefault(w => w.StartsWith("build=")) is { } build)
            m_Lines.AddRange(Named(builds, build[6..], "build", 0).Lines);
        m_Lines.AddRange(text.Lines);
        m_Art = new(m_Art, text.Art);
    }

    static TextBlock Named(Dictionary<string, TextBlock> blocks, string name, string what, int depth) =>
        depth < 9 && blocks.TryGetValue(name, out var block) ? block : throw new FormatException($"unknown {what} {name}");

    static IEnumerable<TextLine> ColourLines(IEnumerable<TextLine> from) => from.Where(l => l.Words[0] == "col");

    void Colours(TextBlock text)
    {
        foreach (var line in ColourLines(m_Lines)) line.Do(() => ArtBook.Colours(m_Art, line.Words.Skip(1)));
        Derive(m_Art, ColourLines(text.Lines).SelectMany(l => l.Words.Skip(1)));
    }

    /// <summary>After some colours were set anew: makes the others, which may depend on them, once more.</summary>
    void Derive(ArtReader colors, IEnumerable<string> changed)
    {
        static string Name(string text) => text.Split('=')[0];
        var done = changed.Select(Name).ToHashSet();
        bool IsDerived(string text) => !done.Contains(Name(text)) && !text.StartsWith(Name(text) + "=" + Name(text));
        foreach (var line in ColourLines(m_Lines)) line.Do(() => ArtBook.Colours(colors, line.Words.Skip(1).Where(IsDerived)));
    }

    /// <summary>Drawings are kept for later; bones, proportions and clips take effect.</summary>
    void Sort(Figure figure)
    {
        var rig = new RigReader(figure.Rig);
        var skin = "default";
        List<TextLine>? drawing = null;
        foreach (var line in m_Lines) line.Do(() => Take(line));

        void Take(TextLine line)
        {
            var words = line.Words;
            switch (words[0])
            {
                case "col": break;
                case "skin": skin = words[1]; m_Skins[skin] = line; drawing = null; break;
                case "part": drawing = m_Pictures[Place(figure, skin, words[1])] = []; break;
                case "size": m_Sizes[words[1]] = Times(m_Sizes.GetValueOrDefault(words[1], new(1, 1)), ArtReader.Point(words[2])); break;
                case "clip" or "anim" or "play":
                    figure.OwnClips.UnionWith(new Need(words[1]).Clips().Select(c => c.Name));
                    drawing = null; rig.Take(words); break;
                case "bone" or "place" or "slot" or "move": drawing = null; rig.Take(words); break;
                default: if (drawing != null) drawing.Add(line); else rig.Take(words); break;
            }
        }
    }

    static (string, string, string) Place(Figure figure, string skin, string name)
    {
        var parts = name.Split('.');
        if (!figure.Rig.Slots.Exists(s => s.Name == parts[0])) throw new FormatException($"a {figure.BodyType} has no part {parts[0]}");
        return (skin, parts[0], parts.Length > 1 ? parts[1] : "");
    }

    void Paint(Figure figure)
    {
        PaintSkin(figure, figure.Skins[0], m_Art);
        foreach (var (name, line) in m_Skins)
        {
            var colors = new ArtReader(m_Art);
            line.Do(() => ArtBook.Colours(colors, line.Words.Skip(2)));
            Derive(colors, line.Words.Skip(2));
            var skin = new Skin(name);
            figure.Skins.Add(skin);
            if (line.Words.Length > 2) PaintSkin(figure, skin, colors, "default");
            PaintSkin(figure, skin, colors);
        }
    }

    void PaintSkin(Figure figure, Skin skin, ArtReader colors, string? from = null)
    {
        foreach (var ((owner, slot, variant), drawing) in m_Pictures.Where(p => p.Key.Skin == (from ?? skin.Name)))
        {
            var place = SizeOf(figure, slot);
            foreach (var mood in slot == "face" && variant == "" ? s_Moods : [Mood.Calm])
            {
                var name = mood == Mood.Calm ? variant : mood.ToString().ToLowerInvariant();
                if (name != variant && m_Pictures.ContainsKey((owner, slot, name))) continue;   // drawn by hand
                var part = new Part(slot);
                colors.Mood = mood;
                foreach (var line in drawing) line.Do(() => colors.Line(part, line.Text, place));
                skin.Pictures[(slot, name)] = part;
            }
            colors.Mood = Mood.Calm;
        }
    }

    SKMatrix SizeOf(Figure figure, string slot)
    {
        var size = m_Sizes.GetValueOrDefault(figure.Rig.Slots.First(s => s.Name == slot).Bone, new(1, 1));
        return SKMatrix.CreateScale(size.X, size.Y);
    }

    static SKPoint Times(SKPoint a, SKPoint b) => new(a.X * b.X, a.Y * b.Y);
}
