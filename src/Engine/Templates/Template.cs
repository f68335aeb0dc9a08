using System.Diagnostics.CodeAnalysis;

namespace Gildrun.Engine;

/// <summary>Data that makes objects: one XML file under templates/, found by its path whatever the letter case.</summary>
public sealed class Template
{
    static TemplateFiles? s_Files;

    readonly TemplateFiles m_Files;
    readonly List<TemplateMistake> m_Mistakes = [];
    Lazy<Blueprint?> m_Blueprint;

    internal Template(TemplateFiles files, string path)
    {
        m_Files = files;
        Path = path;
        Name = path[(path.LastIndexOf('/') + 1)..];
        Forget();
    }

    /// <summary>Told of each new instance when its values are set and no hook has run.</summary>
    public static event Action<SceneObject>? Built;

    public static IEnumerable<Template> All => Files.All;

    public string Path { get; }

    /// <summary>The end of the path; no two templates share it.</summary>
    public string Name { get; }

    public bool IsScene => Path.StartsWith("Scenes/", StringComparison.Ordinal);

    /// <summary>Whether it is a building block for other templates.</summary>
    public bool IsShared => Path.StartsWith("Shared/", StringComparison.Ordinal);

    /// <summary>The art, the sounds and the other templates that it names.</summary>
    public IEnumerable<object?> NamedAssets => m_Blueprint.Value?.NamedAssets.Select(find => find()) ?? [];

    static TemplateFiles Files
    {
        get
        {
            string folder = System.IO.Path.Combine(Folders.Assets, "templates");
            return s_Files?.Folder == folder ? s_Files : s_Files = new TemplateFiles(folder);
        }
    }

    /// <summary>The template at a path, or with a bare name; a missing one is logged once and answered with null.</summary>
    public static Template? Load(string path)
    {
        var template = Find(path);
        if (template is null) Log.ErrorOnce($"There is no template \"{path}\"");
        return template;
    }

    /// <summary>The template or null, without a word in the log.</summary>
    [ReadsAsset]
    public static Template? Find(string path) => Files.ByPath(path) ?? Files.ByName(path);

    /// <summary>
    /// Has texts take the places of files, by path; what was laid over before and is not among them goes. One with a mistake, or with
    /// which those that use it have one, is passed over and logged. Answers the templates that have changed.
    /// </summary>
    internal static Template[] LayOver(IReadOnlyDictionary<string, (string Text, string Bundle)> texts)
    {
        var changed = Files.LayOver(texts.ToDictionary(entry => entry.Key, entry => entry.Value.Text, StringComparer.OrdinalIgnoreCase));
        if (changed.Count == 0) return [];

        var users = Files.FindUsers();
        HashSet<Template> touched = [.. changed.Select(Files.ByPath).OfType<Template>().SelectMany(one => one.WithUsers(users))];
        foreach (var template in touched) template.Forget();

        foreach (string path in changed.Where(texts.ContainsKey).ToArray())
        {
            var template = Files.ByPath(path);
            HashSet<Template> all = template?.WithUsers(users) ?? [];
            string? mistake = template is null
                ? $"{path}: styles, and names that are taken, cannot come in a bundle"
                : all.SelectMany(one => one.Check()).FirstOrDefault()?.Describe("templates");
            if (mistake is null) continue;

            Log.Warning($"The bundle {texts[path].Bundle} has a template that is passed over: {mistake}");
            Files.TakeBack(path);
            foreach (var one in all) one.Forget();
        }
        return [.. touched];
    }

    /// <summary>Adds a template that stands in no file, as tests need them. A path that is known keeps what it has.</summary>
    public static Template? Define(string path, string xml)
    {
        if (!Files.Has(path)) Files.Add(path, () => xml);
        return Files.ByPath(path);
    }

    /// <summary>Everything that is wrong in any template or style.</summary>
    public static List<TemplateMistake> CheckAll() =>
        [.. All.SelectMany(template => template.Check()).ToArray().Concat(Files.Mistakes).Distinct()];

    /// <summary>Whether the root object has a component of that type.</summary>
    public bool Has<T>() => m_Blueprint.Value?.Nodes[0].IndexOf(typeof(T)) is not null;

    /// <summary>Makes the objects, with their creation and enable hooks. A template with a mistake answers an empty object.</summary>
    public SceneObject Instantiate(SceneObject? parent = null) => Instantiate(parent, null);

    /// <inheritdoc cref="Instantiate(SceneObject?)"/>
    public SceneObject Instantiate(Vector2 position, SceneObject? parent = null) => Instantiate(parent, root => root.Position = position);

    /// <summary>Makes the objects and answers a component of the root.</summary>
    public T Instantiate<T>(SceneObject? parent = null) where T : class =>
        Instantiate(parent).Get<T>() ?? throw new InvalidOperationException($"The template {Path} has no {typeof(T).Name}");

    /// <summary>Makes the objects and lets <paramref name="prepare"/> change the root before any hook runs.</summary>
    public SceneObject Instantiate(SceneObject? parent, Action<SceneObject>? prepare)
    {
        var root = InstantiateHidden(parent);
        prepare?.Invoke(root);
        root.SetActive(m_Blueprint.Value?.Nodes[0].Active ?? true);
        return root;
    }

    /// <summary>Makes the objects with the root hidden: no hook runs until it is shown.</summary>
    public SceneObject InstantiateHidden(SceneObject? parent = null)
    {
        if (m_Blueprint.Value is not { } blueprint)
        {
            foreach (var mistake in m_Mistakes.Concat(m_Files.Mistakes)) Log.ErrorOnce(mistake.Describe("templates"));
            return new SceneObject(Name, parent, active: false);
        }
        var root = (SceneObject)Build(blueprint, parent, mistake => Log.ErrorOnce(mistake.Describe("templates")))[0];
        Built?.Invoke(root);
        return root;
    }

    /// <summary>What is wrong with this template: its words, and what its components say of their values.</summary>
    public List<TemplateMistake> Check()
    {
        if (m_Blueprint.Value is not { } blueprint) return m_Mistakes;

        List<TemplateMistake> mistakes = [];
        var made = Build(blueprint, null, mistakes.Add);
        // A shared template is whole only with what its users give it, and is checked there.
        foreach (var node in IsShared ? [] : blueprint.Nodes)
            foreach (var part in node.Parts)
                mistakes.AddRange(((Component)made[part.Index]).Check().Select(what => new TemplateMistake(node.OriginOf(what), what)));
        ((SceneObject)made[0]).DestroyNow();
        return mistakes;
    }

    public override string ToString() => Path;

    /// <summary>Does now what the first instance would have to wait for: reads the file and the assets that it names.</summary>
    internal void Prepare() => _ = m_Blueprint.Value;

    /// <summary>Has the blueprint made anew when it is next needed.</summary>
    [MemberNotNull(nameof(m_Blueprint))]
    internal void Forget()
    {
        m_Mistakes.Clear();
        m_Blueprint = new(() => new BlueprintMaker(this, m_Files, m_Mistakes).Make(), LazyThreadSafetyMode.None);
    }

    HashSet<Template> WithUsers(ILookup<string, Template> users)
    {
        HashSet<Template> found = [this];
        for (Queue<Template> left = new([this]); left.TryDequeue(out var next);)
            foreach (var user in users[next.Name].Where(found.Add)) left.Enqueue(user);
        return found;
    }

    static Entity[] Build(Blueprint blueprint, SceneObject? parent, Action<TemplateMistake> complain)
    {
        var made = blueprint.Build(parent);
        foreach (var step in blueprint.Steps)
        {
            try { step.Apply(made); }
            catch (Exception failure) { complain(new TemplateMistake(step.Origin, failure.Message)); }
        }
        return made;
    }

    [OnReset]
    static void Reset() => Built = null;
}
