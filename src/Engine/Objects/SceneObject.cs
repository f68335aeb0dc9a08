namespace Gildrun.Engine;

/// <summary>A named thing with a place, children and components: everything on a screen or a battlefield is one.</summary>
public sealed partial class SceneObject : Entity
{
    static readonly List<SceneObject> s_Roots = [];

    readonly List<SceneObject> m_Children = [];
    readonly List<Component> m_Components = [];

    public SceneObject(string name, SceneObject? parent = null) : this(name, parent, active: true) { }

    internal SceneObject(string name, SceneObject? parent, bool active)
    {
        Name = name;
        Parent = parent;
        Siblings.Add(this);
        ActiveSelf = active;
        Active = active && (parent?.Active ?? true);
        parent?.TellChildrenChanged();
    }

    /// <summary>The objects without a parent, oldest first.</summary>
    public static IReadOnlyList<SceneObject> Roots => s_Roots;

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    public Layer Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var component in m_Components) component.OnLayerChanged();
        }
    } = Layer.Default;

    /// <summary>The template that this object is the root of, if any.</summary>
    public Template? Template { get; internal set; }

    public SceneObject? Parent { get; private set; }
    public SceneObject Root => Parent?.Root ?? this;
    public IReadOnlyList<SceneObject> Children => m_Children;
    public IReadOnlyList<Component> Components => m_Components;

    /// <summary>The place among its siblings; under a canvas, later ones lie on top.</summary>
    public int SiblingIndex
    {
        get => Siblings.LastIndexOf(this);
        set
        {
            if (!LeaveSiblings()) return;
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            Parent?.TellChildrenChanged();
        }
    }

    /// <summary>The names from the root down to this object, joined by slashes.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    List<SceneObject> Siblings => Parent?.m_Children ?? s_Roots;

    public void BringToFront() => SiblingIndex = int.MaxValue;

    /// <summary>
    /// Moves the object under another one, or to the top level. With <paramref name="keepPlace"/> it stays where it is seen.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (IsDestroyed || ReferenceEquals(parent, Parent)) return;
        if (parent is not null && parent.IsWithin(this)) throw new InvalidOperationException($"{Path} cannot become its own descendant");

        var position = Position;
        var rotation = Rotation;
        var scale = Scale;
        LeaveSiblings();
        Parent?.TellChildrenChanged();
        Parent = parent;
        Siblings.Add(this);
        TellMoved();
        if (keepPlace)
        {
            Position = position;
            Rotation = rotation;
            Scale = scale;
        }

        parent?.TellChildrenChanged();
        TellParentChanged();
        if (parent is { IsDestroyed: true }) Destroy();
        else RefreshActive();
    }

    /// <summary>Whether this is the other object or lies below it.</summary>
    public bool IsWithin(SceneObject other) => ReferenceEquals(this, other) || Parent is not null && Parent.IsWithin(other);

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));

    /// <summary>Adds a component; on an active object its creation and enable hooks run before this returns.</summary>
    public Component Add(Type type)
    {
        var kind = ComponentKind.Of(type);
        foreach (var required in kind.Requires)
            if (!m_Components.Exists(required.IsInstanceOfType)) Add(required);

        var component = Attach(kind);
        component.Create();
        component.Refresh();
        return component;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public override string ToString() => Path;

    internal Component Attach(ComponentKind kind)
    {
        var component = kind.Make(this);
        m_Components.Add(component);
        m_Hooks |= kind.Hooks;
        return component;
    }

    // From the end: what comes and goes most is the youngest.
    bool LeaveSiblings()
    {
        var siblings = Siblings;
        for (int index = siblings.Count - 1; index >= 0; index--)
        {
            if (!ReferenceEquals(siblings[index], this)) continue;
            siblings.RemoveAt(index);
            return true;
        }
        return false;
    }

    void TellChildrenChanged()
    {
        foreach (var component in m_Components) component.OnChildrenChanged();
    }

    void TellParentChanged()
    {
        foreach (var component in m_Components) component.OnParentChanged();
        foreach (var child in m_Children) child.TellParentChanged();
    }
}
