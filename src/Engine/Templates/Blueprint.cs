namespace Gildrun.Engine;

/// <summary>A template made ready: its objects and components as flat lists, and the steps that set them up.</summary>
sealed class Blueprint
{
    /// <summary>Parents come before their children.</summary>
    public List<Node> Nodes { get; } = [];

    public List<Step> Steps { get; } = [];

    /// <summary>What finds each asset, or list of assets, that an attribute names.</summary>
    public List<Func<object?>> NamedAssets { get; } = [];

    /// <summary>How many objects and components one instance has.</summary>
    public int Size { get; set; }

    /// <summary>
    /// Makes the objects, with the root switched off so that no hook runs. The answer holds each at its node's or part's index.
    /// </summary>
    public Entity[] Build(SceneObject? parent)
    {
        var made = new Entity[Size];
        foreach (var node in Nodes)
        {
            var above = node.Parent is null ? parent : (SceneObject)made[node.Parent.Index];
            var owner = new SceneObject(node.Name, above, node.Parent is not null && node.Active) { Template = node.Template };
            made[node.Index] = owner;
            foreach (var part in node.Parts) made[part.Index] = owner.Attach(part.Kind);
        }
        return made;
    }

    /// <summary>An object of the template.</summary>
    public sealed class Node(int index, Node? parent, Origin origin)
    {
        public int Index { get; } = index;
        public Node? Parent { get; } = parent;
        public Origin Origin { get; } = origin;
        public int Depth { get; } = parent is null ? 0 : parent.Depth + 1;
        public required string Name { get; init; }
        public required string[] Binds { get; init; }
        public Template? Template { get; init; }
        public bool Active { get; set; } = true;
        public List<Part> Parts { get; } = [];

        /// <summary>The attributes whose values another file hands to this one.</summary>
        public List<Element.Entry> Given { get; } = [];

        /// <summary>This node and those above it, the nearest first.</summary>
        public IEnumerable<Node> Upwards => Parent is null ? [this] : Parent.Upwards.Prepend(this);

        /// <summary>Where the value was written that a complaint quotes.</summary>
        public Origin OriginOf(string complaint) => Given.Find(entry => complaint.Contains($"\"{entry.Value}\""))?.Origin ?? Origin;

        public bool IsCalled(string name) => Name == name || Binds.Contains(name);

        public bool IsWithin(Node other) => this == other || Parent is not null && Parent.IsWithin(other);

        /// <summary>The index of the object itself or of its component of that type; null when it has none.</summary>
        public int? IndexOf(Type type) =>
            type == typeof(SceneObject) ? Index : Parts.Find(part => type.IsAssignableFrom(part.Kind.Type))?.Index;
    }

    /// <summary>A component of the template.</summary>
    public sealed class Part(int index)
    {
        public int Index { get; } = index;
        public required ComponentKind Kind { get; set; }
    }

    /// <summary>Sets one value on a new instance.</summary>
    public sealed record Step(Origin Origin, Action<Entity[]> Apply);
}
