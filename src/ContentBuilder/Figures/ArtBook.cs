using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>All that a folder of art texts describes. Files whose names start with 0 are read first,
/// and all files of their folder and of those below know their colours and drawings.
/// "know FOLDER" asks for those of another folder.</summary>
public sealed class ArtBook
{
    public readonly Dictionary<string, Part> Icons = [];
    public readonly Dictionary<string, Part> Weapons = [];
    public readonly Dictionary<string, Rig> Rigs = [];
    public readonly Dictionary<string, Figure> Figures = [];
    /// <summary>How each weapon is held.</summary>
    public readonly Dictionary<string, string> Poses = [];
    /// <summary>Further names of things, as the game asks for them.</summary>
    public readonly Dictionary<string, string> Also = [];
    public readonly Roles Roles = new();

    const string Model = "model";   // a figure that others are like, but that is none itself
    readonly string m_Root;
    readonly Dictionary<string, ArtReader> m_Folders = [];
    readonly Dictionary<string, TextBlock> m_Figures = [], m_Builds = [], m_Rigs = [];
    readonly List<string> m_Mistakes = [];

    ArtBook(string root) => m_Root = Path.GetFullPath(root);

    public static ArtBook Load(string folder)
    {
        var book = new ArtBook(folder);
        foreach (var file in book.FilesInOrder()) book.Try(() => book.Read(file));
        foreach (var name in book.m_Rigs.Keys) book.Try(() => book.RigOf(name));
        foreach (var figure in book.m_Figures.Values.Where(f => f.Head.Words[0] != Model).AsParallel().AsOrdered().Select(book.Make))
            if (figure != null) book.Figures[figure.Name] = figure;
        return book.m_Mistakes.Count == 0 ? book : throw new ContentException(string.Join('\n', book.m_Mistakes));
    }

    /// <summary>A weapon to show for a pose.</summary>
    public string? WeaponFor(string pose) => Poses.FirstOrDefault(p => p.Value == pose).Key;

    void Try(Action read)
    {
        try { read(); }
        catch (ContentException e)
        {
            lock (m_Mistakes)
                if (!m_Mistakes.Contains(e.Message)) m_Mistakes.Add(e.Message);
        }
    }

    IEnumerable<string> FilesInOrder() => Directory.GetFiles(m_Root, "*.txt", SearchOption.AllDirectories)
        .OrderBy(f => IsShared(f) ? 0 : 1).ThenBy(f => f.Count(c => c == Path.DirectorySeparatorChar))
            .ThenBy(f => f, StringComparer.Ordinal);

    static bool IsShared(string file) => Path.GetFileName(file)[0] == '0';

    /// <summary>What all files of a folder know: its own 0 files and those of the folders above.</summary>
    public ArtReader Known(string folder)
    {
        folder = Path.Combine(m_Root, folder);
        if (m_Folders.TryGetValue(folder, out var art)) return art;
        return m_Folders[folder] = folder.Length > m_Root.Length ? new(Known(Path.GetDirectoryName(folder)!)) : new() { Icons = Icons };
    }

    void Read(string file)
    {
        var known = Known(Path.GetDirectoryName(file)!);
        var art = IsShared(file) ? known : new ArtReader(known);
        new FileReader(this, art, Path.GetFileNameWithoutExtension(file).TrimStart("0123456789-".ToCharArray()))
            .Read(TextLine.Of(file));
    }

    /// <summary>Sorts the lines of one file into blocks.</summary>
    sealed class FileReader(ArtBook book, ArtReader art, string page)
    {
        Action<TextLine> m_Take = line => throw new FormatException("nothing to put this in");
        bool m_InFigure;

        public void Read(IEnumerable<TextLine> lines)
        {
            foreach (var line in lines) line.Do(() => Take(line));
        }

        void Take(TextLine line)
        {
            var words = line.Words;
            switch (words[0])
            {
                case "col" when !m_InFigure: Colours(art, words.Skip(1)); break;
                case "page": page = words[1]; break;
                case "know":
                    art.Know(Directory.Exists(Path.Combine(book.m_Root, words[1]))
                        ? book.Known(words[1]) : throw new FormatException("no such folder")); break;
                case "role": book.Roles.Add(words.Skip(1)); break;
                case "also": foreach (var name in words.Skip(2)) book.Also.Add(name, words[1]); break;
                case "def": Def(words[1]); break;
                case "icon": Picture(book.Icons, words[1]); break;
                case "weapon": Picture(book.Weapons, words[1]); book.Poses[words[1]] = words[2]; break;
                case "rig": Block(book.m_Rigs, line); break;
                case "build": Block(book.m_Builds, line); break;
                default: if (words[0] is Model or "char" || book.Roles.Has(words[0])) Block(book.m_Figures, line); else m_Take(line); break;
            }
        }

        void Def(string name)
        {
            var lines = art.Defs[name] = [];
            m_InFigure = false;
            m_Take = line => lines.Add(line.Text);
        }

        void Picture(Dictionary<string, Part> pictures, string name)
        {
            var part = new Part(name);
            if (!pictures.TryAdd(name, part)) throw new FormatException("this name is taken");
            m_InFigure = false;
            m_Take = line => art.Line(part, line.Text, SKMatrix.Identity);
        }

        void Block(Dictionary<string, TextBlock> blocks, TextLine head)
        {
            var block = new TextBlock(head, art, page);
            if (!blocks.TryAdd(block.Name, block)) throw new FormatException($"this name is taken at {blocks[block.Name].Head.Where}");
            m_InFigure = true;
            m_Take = block.Lines.Add;
        }
    }

    public static void Colours(ArtReader art, IEnumerable<string> texts)
    {
        foreach (var text in texts)
        {
            var sides = text.Split('=');
            art.Colors[sides[0]] = art.Color(sides[1]);
        }
    }

    /// <summary>rig NAME [like OTHER]</summary>
    Rig RigOf(string name)
    {
        if (Rigs.TryGetValue(name, out var rig)) return rig;
        if (!m_Rigs.TryGetValue(name, out var text)) throw new FormatException("unknown rig " + name);
        var words = text.Head.Words;
        text.Head.Do(() => rig = words.Length > 3 ? RigOf(words[3]).Copy(name) : new Rig(name));
        var reader = new RigReader(rig!);
        foreach (var line in text.Lines) line.Do(() => reader.Take(line.Words));
        return Rigs[name] = rig!;
    }

    /// <summary>The figure, or none when its text has mistakes.</summary>
    Figure? Make(TextBlock text)
    {
        Figure? figure = null;
        Try(() =>
        {
            figure = new FigureReader(m_Figures, m_Builds, RigOf).Read(text);
            Roles.Dress(figure);
            Landing.Settle(figure);
        });
        return figure;
    }
}
