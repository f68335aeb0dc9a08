/*
 * Turns a template into a Blueprint in passes. Expander yields one tree of elements, AddNode walks
 * it to make nodes and parts, BindChildren fills child fields, and Interpret turns each attribute
 * into a step. Nodes and parts draw their indexes from one counter, the blueprint's Size, so an
 * index is also a place in the array that Build fills. Mistakes gather in the list handed in, so
 * that one run can report many, and any entry there makes the result null.
 */
using static Gildrun.Engine.Blueprint;

namespace Gildrun.Engine;

/// <summary>Works out, once for each template, which classes, members, children and methods its words mean.</summary>
sealed partial class BlueprintMaker(Template template, TemplateFiles files, List<TemplateMistake> mistakes)
{
    readonly Blueprint m_Blueprint = new();
    /// <summary>
    /// Attributes wait here until the whole tree stands, because one may name an object that comes
    /// later.
    /// </summary>
    readonly List<(Node Node, List<Part> Parts, Element.Entry Entry)> m_Attributes = [];

    /// <summary>
    /// Good for one call, as the blueprint and the waiting attributes are not cleared.
    /// </summary>
    public Blueprint? Make()
    {
        if (new Expander(files, mistakes).Expand(template) is not { } root) return null;

        AddNode(root, null);
        foreach (var node in m_Blueprint.Nodes)
            foreach (var part in node.Parts) BindChildren(node, part);
        // Comes after the child fields, so the steps for attributes stand behind those in the
        // list.
        foreach (var (node, parts, entry) in m_Attributes) Try(entry.Origin, () => Interpret(node, parts, entry));
        return mistakes.Count == 0 ? m_Blueprint : null;
    }

    /// <summary>
    /// Parents are added before their children, as Build needs the parent made first. A root with
    /// one component that requires no other takes index 0, its component 1 and its first child 2.
    /// </summary>
    void AddNode(Element element, Node? parent)
    {
        var node = new Node(m_Blueprint.Size++, parent, element.Origin)
        {
            Name = element.Take("name")?.Value ?? element.Tag,
            Binds = TemplateValues.Split(element.Take("bind")?.Value ?? ""),
            Template = element.RootOf is null ? null : files.ByPath(element.RootOf),
        };
        m_Blueprint.Nodes.Add(node);
        if (element.Take("active") is { } active)
            Try(active.Origin, () => node.Active = TemplateValues.Read(typeof(bool), active.Value)() is true);

        // An attribute goes to the first of these that has such a member.
        List<Part> takers = [];
        if (element.Tag != "Object") Try(element.Origin, () => takers.Add(AddPart(node, ComponentTypes.Named(element.Tag))));
        // The class named by "type" goes in front of the tag's, so it is asked first for each
        // attribute. If it is a subclass of the tag's class, both entries are the same part.
        if (element.Take("type") is { } type) Try(type.Origin, () => takers.Insert(0, AddPart(node, ComponentTypes.Named(type.Value))));
        var extras = element.TakeChildren(Expander.With).SelectMany(with => with.Children).ToArray();
        AddAttributes(node, takers, element);
        foreach (var extra in extras) Try(extra.Origin, () => AddExtra(node, extra));

        foreach (var child in element.Children) AddNode(child, node);
    }

    /// <summary>
    /// The extra component is asked first for its own attributes; Interpret then falls back on the
    /// node's other parts.
    /// </summary>
    void AddExtra(Node node, Element extra)
    {
        List<Part> takers = [AddPart(node, ComponentTypes.Named(extra.Tag))];
        AddAttributes(node, takers, extra);
    }

    void AddAttributes(Node node, List<Part> takers, Element element)
    {
        m_Attributes.AddRange(element.Attributes.Select(entry => (node, takers, entry)));
        // Compares paths to pick out the values written in another file than the node, which
        // OriginOf searches later.
        node.Given.AddRange(element.Attributes.Where(entry => entry.Origin.Path != node.Origin.Path));
    }

    // A class is on an object once: naming it again changes the one that is there, and a subclass takes its base's place.
    Part AddPart(Node node, Type type)
    {
        var kind = ComponentKind.Of(type);
        // Required components come first, so they get lower indexes and Build attaches them
        // earlier.
        foreach (var required in kind.Requires) AddPart(node, required);
        if (node.Parts.Find(part => type.IsAssignableFrom(part.Kind.Type)) is { } present) return present;
        if (node.Parts.Find(part => type.IsSubclassOf(part.Kind.Type)) is { } plainer)
        {
            // Only the kind changes. The part keeps its index, and lists that already hold it stay
            // right.
            plainer.Kind = kind;
            return plainer;
        }
        node.Parts.Add(new Part(m_Blueprint.Size++) { Kind = kind });
        return node.Parts[^1];
    }

    /// <summary>
    /// Members of components win over the object's own settings: "x" moves the object only if no
    /// part has a member of that name.
    /// </summary>
    void Interpret(Node node, List<Part> first, Element.Entry entry)
    {
        foreach (var part in first.Concat(node.Parts))
        {
            if (Member.Find(part.Kind.Type, entry.Name) is not { } member) continue;
            AddStep(entry.Origin, StepFor(node, part, member, entry.Value));
            return;
        }
        var place = PlaceStep(entry.Name, entry.Value) ?? throw new FormatException(entry.Name == "style"
            ? $"there is no style \"{entry.Value}\" for this element"
            : $"{string.Join(", ", node.Parts.Select(part => part.Kind.Type.Name).DefaultIfEmpty("Object"))} has no \"{entry.Name}\"");
        AddStep(entry.Origin, made => place((SceneObject)made[node.Index]));
    }

    /// <summary>
    /// The order matters: events and references need the nodes, and only what remains is read as a
    /// plain value. A list is judged by the type of its items.
    /// </summary>
    Action<Entity[]> StepFor(Node node, Part part, Member member, string text)
    {
        if (member.IsEvent) return Tie(node, part, member, text);
        if ((Lists.ItemType(member.Type) ?? member.Type).IsSubclassOf(typeof(Entity))) return Refer(node, part, member, text);

        var value = TemplateValues.Read(member.Type, text);
        if (Assets.IsAsset(Lists.ItemType(member.Type) ?? member.Type)) m_Blueprint.NamedAssets.Add(value);
        // The value is asked for anew for each instance.
        return made => member.Set(made[part.Index], value());
    }

    /// <summary>
    /// Names match in any case, and null means the name is unknown. "x" and "y" each keep the other
    /// coordinate, so their order is free.
    /// </summary>
    static Action<SceneObject>? PlaceStep(string name, string text) => name.ToLowerInvariant() switch
    {
        "tag" => owner => owner.Tag = text,
        "layer" => With<Layer>(text, (owner, layer) => owner.Layer = layer),
        "x" => With<float>(text, (owner, x) => owner.LocalPosition = owner.LocalPosition with { X = x }),
        "y" => With<float>(text, (owner, y) => owner.LocalPosition = owner.LocalPosition with { Y = y }),
        "rotation" => With<float>(text, (owner, degrees) => owner.LocalRotation = degrees),
        "persistent" => With<bool>(text, (owner, persistent) => owner.Persistent = persistent),
        "scale" => With<Vector2>(text, (owner, scale) => owner.LocalScale = scale),
        _ => null,
    };

    static Action<SceneObject> With<T>(string text, Action<SceneObject, T> set)
    {
        // Read at once, not per instance, so text that cannot be read fails while the template is
        // made.
        var value = (T)TemplateValues.Read(typeof(T), text)()!;
        return owner => set(owner, value);
    }

    void AddStep(Origin origin, Action<Entity[]> apply) => m_Blueprint.Steps.Add(new Step(origin, apply));

    /// <summary>
    /// Catches FormatException alone; any other exception ends Make. Work done before the failure
    /// stays, but the recorded mistake keeps the blueprint from being returned.
    /// </summary>
    void Try(Origin origin, Action interpret)
    {
        try { interpret(); }
        catch (FormatException mistake) { mistakes.Add(new TemplateMistake(origin, mistake.Message)); }
    }
}
