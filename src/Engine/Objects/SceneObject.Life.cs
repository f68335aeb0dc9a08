namespace Gildrun.Engine;

public sealed partial class SceneObject
{
    // Hooks may change the hierarchy, so they are called from a copy. Nested changes stack their copies here.
    static readonly List<Component> s_Walk = [];
    static readonly Queue<SceneObject> s_Doomed = [];

    /// <summary>The object's own flag; a hidden parent still hides it.</summary>
    public bool ActiveSelf { get; private set; }

    /// <summary>Whether the object and all its parents are switched on.</summary>
    public bool Active { get; private set; }

    /// <summary>Counts the lives of a pooled object. Whatever is pending remembers it, and is dropped when it has changed.</summary>
    public int Life { get; private set; }

    /// <summary>Whether this object, while it has no parent, outlives its scene.</summary>
    public bool Persistent { get; set; }

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    public void SetActive(bool active)
    {
        if (ActiveSelf == active || IsDestroyed) return;
        ActiveSelf = active;
        Parent?.TellChildrenChanged();
        RefreshActive();
    }

    /// <summary>Moves the object to the top level and lets it outlive its scene.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        Persistent = true;
    }

    /// <summary>
    /// Ends this life, for a pool: the object is hidden and leaves its parent; its routines, delayed calls and tweens end.
    /// </summary>
    public void Retire()
    {
        Hide();
        SetParent(null, keepPlace: false);
        CountLife();
    }

    /// <summary>Whether the object is still in the life that it had when <paramref name="life"/> was read.</summary>
    public bool Lives(int life) => !IsDestroyed && Life == life;

    /// <summary>The object is absent from now on; its disable and destroy hooks follow at the end of the frame.</summary>
    public void Destroy()
    {
        if (Doom()) s_Doomed.Enqueue(this);
    }

    /// <summary>Destroys the object, with its hooks, before this returns.</summary>
    public void DestroyNow()
    {
        if (Doom()) Bury();
    }

    /// <summary>Destroys the active children and spares the hidden ones.</summary>
    public void DestroyChildren()
    {
        for (int index = m_Children.Count - 1; index >= 0; index--)
            if (m_Children[index].ActiveSelf) m_Children[index].Destroy();
    }

    /// <summary>A copy of this object as it is now, with all below it.</summary>
    public SceneObject Copy(SceneObject? parent = null, bool keepPlace = false) => Copier.Copy(this, parent, keepPlace);

    internal static void BuryDoomed()
    {
        while (s_Doomed.TryDequeue(out var doomed)) doomed.Bury();
    }

    /// <summary>Destroys the top-level objects that are meant, and those that their destroy hooks leave behind.</summary>
    internal static void DestroyRoots(Predicate<SceneObject> meant)
    {
        const int MostRounds = 8;
        for (int round = 0; round < MostRounds; round++)
        {
            var roots = s_Roots.FindAll(meant);
            s_Roots.RemoveAll(meant);
            foreach (var root in roots)
            {
                root.MarkDestroyed();
                s_Doomed.Enqueue(root);
            }
            if (s_Doomed.Count == 0) return;
            BuryDoomed();
        }
        Log.Error("Destroy hooks keep making new objects");
    }

    bool Doom()
    {
        if (IsDestroyed) return false;
        LeaveSiblings();
        MarkDestroyed();
        Parent?.TellChildrenChanged();
        return true;
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        Active = false;
        foreach (var component in m_Components) component.IsDestroyed = true;
        foreach (var child in m_Children) child.MarkDestroyed();
    }

    void Bury()
    {
        int first = s_Walk.Count;
        GetAllInChildren(s_Walk, includeHidden: true);
        Walk(first, static component => component.Refresh(), static component => component.Bury());
    }

    void CountLife()
    {
        Life++;
        foreach (var child in m_Children) child.CountLife();
    }

    void RefreshActive()
    {
        int first = s_Walk.Count;
        SpreadActive(Parent?.Active ?? true);
        Walk(first, static component => component.Create(), static component => component.Refresh());
    }

    void SpreadActive(bool above)
    {
        bool active = above && ActiveSelf && !IsDestroyed;
        if (Active == active) return;
        Active = active;
        foreach (var component in m_Components)
        {
            if (!active) component.StopRoutines();
            s_Walk.Add(component);
        }
        foreach (var child in m_Children) child.SpreadActive(active);
    }

    static void Walk(int first, Action<Component> firstPass, Action<Component> secondPass)
    {
        int end = s_Walk.Count;
        for (int index = first; index < end; index++) firstPass(s_Walk[index]);
        for (int index = first; index < end; index++) secondPass(s_Walk[index]);
        s_Walk.RemoveRange(first, end - first);
    }
}
