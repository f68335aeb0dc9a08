using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>All that a folder of art texts describes.</summary>
/// <remarks>
/// Files whose names start with 0 are read first, and all files of their folder and of those below know their colours and drawings.
/// </remarks>
public sealed class ArtBook
{
    readonly string m_Root;
    readonly Dictionary<string, ArtReader> m_Folders = [];
    readonly List<string> m_Mistakes = [];

    ArtBook(string root) => m_Root = Path.GetFullPath(root);

    public Dictionary<string, Part> Icons { get; } = [];
    public Dictionary<string, Part> Weapons { get; } = [];
    public Dictionary<string, Rig> Rigs { get; } = [];
    public Dictionary<string, Figure> Figures { get; } = [];
    public Roles Roles { get; } = new();

    /// <summary>How each weapon is held.</summary>
    public Dictionary<string, string> Poses { get; } = [];

    /// <summary>The lines "also THING NAME...": further names of things, as the game asks for them.</summary>
    public List<TextLine> Also { get; } = [];

    /// <summary>Whether what is read now takes the place of what has the same name.</summary>
    internal bool IsReplacing { get; private set; }

    internal Dictionary<string, TextBlock> FigureTexts { get; } = [];
    internal Dictionary<string, TextBlock> BuildTexts { get; } = [];
    internal Dictionary<string, TextBlock> RigTexts { get; } = [];

    /// <param name="over">A second folder, whose things join the first one's or take their places.</param>
    public static ArtBook Load(string folder, string? over = null)
    {
        var book = new ArtBook(folder);
        foreach (string file in FilesInOrder(book.m_Root)) book.Try(() => book.Read(file, file));
        if (Directory.Exists(over))
        {
            book.IsReplacing = true;
            foreach (string file in FilesInOrder(over))
                book.Try(() => book.Read(file, Path.Combine(book.m_Root, Path.GetRelativePath(over, file))));
        }
        foreach (string name in book.RigTexts.Keys) book.Try(() => book.RigOf(name));

        var texts = book.FigureTexts.Values.Where(text => text.Head.Words[0] != FiguresFile.Model);
        foreach (var figure in texts.AsParallel().AsOrdered().Select(book.Make).OfType<Figure>()) book.Figures[figure.Name] = figure;

        ContentException.ThrowIfAny([.. book.m_Mistakes.Distinct()]);
        return book;
    }

    /// <summary>A weapon to show for a pose.</summary>
    public string? WeaponFor(string pose) => Poses.FirstOrDefault(weapon => weapon.Value == pose).Key;

    /// <summary>What all files of a folder know: its own shared files and those of the folders above.</summary>
    public ArtReader Known(string folder)
    {
        folder = Path.Combine(m_Root, folder);
        if (m_Folders.TryGetValue(folder, out var art)) return art;

        return m_Folders[folder] = folder.Length > m_Root.Length ? new ArtReader(KnownAround(folder)) : new ArtReader { Icons = Icons };
    }

    internal bool HasFolder(string folder) => Directory.Exists(Path.Combine(m_Root, folder));

    ArtReader KnownAround(string path) => Known(Path.GetDirectoryName(path) ?? m_Root);

    static IEnumerable<string> FilesInOrder(string root) => Directory.GetFiles(root, "*.txt", SearchOption.AllDirectories)
        .OrderByDescending(ArtFile.IsShared)
        .ThenBy(file => file.AsSpan().Count(Path.DirectorySeparatorChar))
        .ThenBy(file => file, StringComparer.Ordinal);

    // It knows what a file at that place knows.
    void Read(string file, string place)
    {
        string page = Path.GetFileNameWithoutExtension(file).TrimStart([.. "0123456789-"]);
        new FiguresFile(this, ArtFile.KnownTo(file, KnownAround(place)), page).Read(file);
    }

    /// <summary>rig NAME [like OTHER]</summary>
    Rig RigOf(string name)
    {
        if (Rigs.TryGetValue(name, out var known)) return known;

        var text = RigTexts.GetValueOrDefault(name) ?? throw new FormatException("unknown rig " + name);
        var rig = text.Head.Read(() => text.Head.After("like") is { } model ? RigOf(model).Copy(name) : new Rig(name));
        var reader = new RigReader(rig);
        foreach (var line in text.Lines) line.Do(() => reader.Take(line.Words));
        return Rigs[name] = rig;
    }

    /// <summary>The figure, or none when its text has mistakes.</summary>
    Figure? Make(TextBlock text)
    {
        Figure? figure = null;
        Try(() =>
        {
            figure = new FigureReader(FigureTexts, BuildTexts, RigOf).Read(text);
            Roles.Dress(figure);
            Landing.Settle(figure);
        });
        return figure;
    }

    // Reading goes on after a mistake, so that one build tells of many.
    void Try(Action read)
    {
        try
        {
            read();
        }
        catch (ContentException mistake)
        {
            lock (m_Mistakes) m_Mistakes.Add(mistake.Message);
        }
    }
}
