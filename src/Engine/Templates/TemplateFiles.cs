using System.Text.RegularExpressions;
using System.Xml;

namespace Gildrun.Engine;

/// <summary>The template files of one folder: found by path or by name, and each read once.</summary>
sealed partial class TemplateFiles
{
    const string StylesFolder = "Styles/";

    readonly Dictionary<string, Source> m_ByPath = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Source> m_ByName = new(StringComparer.OrdinalIgnoreCase);
    readonly List<Source> m_StyleSheets = [];
    Dictionary<(string Tag, string Name), Element>? m_Styles;

    public TemplateFiles(string folder)
    {
        Folder = folder;
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Add(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), () => File.ReadAllText(file));
    }

    public string Folder { get; }

    /// <summary>What is wrong with the files themselves, as far as they were read.</summary>
    public List<TemplateMistake> Mistakes { get; } = [];

    public IEnumerable<Template> All => m_ByPath.Values.Select(source => source.Template);

    public void Add(string path, Func<string> read, bool hasFile = true)
    {
        var source = new Source(this, path, read) { HasFile = hasFile };
        if (path.StartsWith(StylesFolder, StringComparison.Ordinal))
        {
            m_StyleSheets.Add(source);
            m_Styles = null;
            return;
        }
        // Pools and elements know a template by its name alone. Scenes are only ever asked for by path.
        bool isNew = m_ByPath.TryAdd(path, source) && (source.Template.IsScene || m_ByName.TryAdd(source.Template.Name, source));
        if (!isNew) Mistakes.Add(new TemplateMistake(path, 1, $"another template is called {source.Template.Name} too"));
    }

    public bool Has(string path) => m_ByPath.ContainsKey(path) || m_StyleSheets.Exists(sheet => sheet.Template.Path == path);

    /// <summary>Has texts take the places of files. Answers the paths that differ from before, also those that cannot be taken.</summary>
    public HashSet<string> LayOver(Dictionary<string, string> texts)
    {
        HashSet<string> changed = new(StringComparer.OrdinalIgnoreCase);
        foreach (var (path, source) in m_ByPath)
            if (source.Laid != texts.GetValueOrDefault(path)) changed.Add(path);
        foreach (string path in changed.Where(path => !texts.ContainsKey(path))) TakeBack(path);
        foreach (var (path, text) in texts)
        {
            if (!m_ByPath.ContainsKey(path) && changed.Add(path) && IsFree(path)) Add(path, () => text, hasFile: false);
            if (m_ByPath.TryGetValue(path, out var source)) source.Laid = text;
        }
        return changed;
    }

    /// <summary>Gives a path its file back, or, where there is none, forgets it.</summary>
    public void TakeBack(string path)
    {
        if (!m_ByPath.TryGetValue(path, out var source)) return;

        source.Laid = null;
        if (source.HasFile) return;
        m_ByPath.Remove(path);
        if (m_ByName.GetValueOrDefault(source.Template.Name) == source) m_ByName.Remove(source.Template.Name);
    }

    /// <summary>Those that name a template, by its name.</summary>
    public ILookup<string, Template> FindUsers() => m_ByPath.Values
        .AsParallel()
        .SelectMany(source => NamedTemplate().Matches(source.Text).Select(match => (Name: match.Groups["name"].Value, source.Template)).Distinct())
        .ToLookup(use => use.Name, use => use.Template, StringComparer.OrdinalIgnoreCase);

    public Template? ByPath(string path) => m_ByPath.GetValueOrDefault(path)?.Template;

    public Template? ByName(string name) => m_ByName.GetValueOrDefault(name)?.Template;

    /// <summary>A copy of a template's root element, or null when its file is no XML.</summary>
    public Element? Read(Template template) => m_ByPath[template.Path].Root?.Clone();

    public Element? Style(string tag, string name) => (m_Styles ??= ReadStyles()).GetValueOrDefault((tag, name));

    Dictionary<(string, string), Element> ReadStyles()
    {
        Dictionary<(string, string), Element> styles = [];
        foreach (var style in m_StyleSheets.SelectMany(sheet => sheet.Root?.Clone().Children ?? []))
        {
            if (style.Take("style") is not { } name)
                Mistakes.Add(new TemplateMistake(style.Origin, "a style needs its name in style=\"…\""));
            else if (!styles.TryAdd((style.Tag, name.Value), style))
                Mistakes.Add(new TemplateMistake(style.Origin, "this style exists twice"));
        }
        return styles;
    }

    // A newcomer called like a class would take that class's place in all other templates.
    bool IsFree(string path)
    {
        if (path.StartsWith(StylesFolder, StringComparison.OrdinalIgnoreCase)) return false;

        string name = path[(path.LastIndexOf('/') + 1)..];
        return path.StartsWith("Scenes/", StringComparison.Ordinal) || ByName(name) is null && !ComponentTypes.Has(name);
    }

    [GeneratedRegex("""<(?<name>\w+)|\btemplate="([^"]*/)?(?<name>[^"/]+)""")]
    private static partial Regex NamedTemplate();

    sealed class Source(TemplateFiles files, string path, Func<string> read)
    {
        bool m_WasRead;

        public Template Template { get; } = new(files, path);

        /// <summary>The text that takes the file's place.</summary>
        public string? Laid
        {
            get;
            set
            {
                field = value;
                m_WasRead = false;
            }
        }

        public bool HasFile { get; init; } = true;

        public string Text => Laid ?? read();

        public Element? Root
        {
            get
            {
                if (m_WasRead) return field;
                m_WasRead = true;
                try
                {
                    return field = Element.Parse(path, Text);
                }
                catch (Exception failure) when (failure is XmlException or IOException)
                {
                    files.Mistakes.Add(new TemplateMistake(path, (failure as XmlException)?.LineNumber ?? 1, failure.Message));
                    return null;
                }
            }
        }
    }
}
