using System.Xml;

namespace Gildrun.Engine;

/// <summary>The template files of one folder: found by path or by name, and each read once.</summary>
sealed class TemplateFiles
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

    public void Add(string path, Func<string> read)
    {
        var source = new Source(this, path, read);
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

    sealed class Source(TemplateFiles files, string path, Func<string> read)
    {
        bool m_WasRead;

        public Template Template { get; } = new(files, path);

        public Element? Root
        {
            get
            {
                if (m_WasRead) return field;
                m_WasRead = true;
                try
                {
                    return field = Element.Parse(path, read());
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
