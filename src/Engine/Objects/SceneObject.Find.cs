namespace Gildrun.Engine;

public sealed partial class SceneObject
{
    /// <summary>The first active object of that name or path ("Home/BtnShop"), in all scenes. A search: not for every frame.</summary>
    public static SceneObject? FindActive(string path)
    {
        int slash = path.IndexOf('/');
        var (first, rest) = slash < 0 ? (path, "") : (path[..slash], path[(slash + 1)..]);
        return s_Roots
            .SelectMany(root => root.Descend(includeHidden: false))
            .Where(found => found.Name == first)
            .Select(found => rest == "" ? found : found.Find(rest))
            .FirstOrDefault(found => found is { Active: true });
    }

    /// <summary>All components of a type in all scenes. A search: not for every frame.</summary>
    public static List<T> FindAll<T>(bool includeHidden = false) where T : class
    {
        List<T> found = [];
        foreach (var root in s_Roots) root.GetAllInChildren(found, includeHidden);
        return found;
    }

    /// <summary>The child of that name, or the descendant at that path, hidden or not.</summary>
    public SceneObject? Find(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in m_Children)
            if (name.SequenceEqual(child.Name) && (slash < 0 ? child : child.Find(path[(slash + 1)..])) is { } found) return found;
        return null;
    }

    /// <summary>The first descendant of that name at any depth, hidden or not.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in m_Children)
            if ((child.Name == name ? child : child.FindBelow(name)) is { } found) return found;
        return null;
    }

    /// <summary>This object and all below it, in hierarchy order.</summary>
    public IEnumerable<SceneObject> Descend(bool includeHidden = true) =>
        includeHidden || Active ? m_Children.SelectMany(child => child.Descend(includeHidden)).Prepend(this) : [];

    public T? Get<T>() where T : class
    {
        foreach (var component in m_Components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The component on this object or the nearest one above it.</summary>
    public T? GetInParent<T>() where T : class => Get<T>() ?? Parent?.GetInParent<T>();

    /// <summary>The component on this object or the first one below it.</summary>
    public T? GetInChildren<T>(bool includeHidden = false) where T : class
    {
        if (!includeHidden && !Active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in m_Children)
            if (child.GetInChildren<T>(includeHidden) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeHidden = false) where T : class => GetAllInChildren<T>([], includeHidden);

    /// <summary>Adds the components on this object and below it to a list, in hierarchy order.</summary>
    public List<T> GetAllInChildren<T>(List<T> into, bool includeHidden = false) where T : class
    {
        if (!includeHidden && !Active) return into;
        foreach (var component in m_Components)
            if (component is T found) into.Add(found);
        foreach (var child in m_Children) child.GetAllInChildren(into, includeHidden);
        return into;
    }
}
