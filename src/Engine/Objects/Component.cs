namespace Gildrun.Engine;

/// <summary>
/// A behaviour on an object. A hook costs only the classes that override it; one that fails is logged and the frame goes on.
/// </summary>
public abstract partial class Component : Entity
{
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>Switched off, the component gets no hooks but keeps its routines and delayed calls.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Whether the component is between its enable and its disable hook, and not destroyed.</summary>
    public bool IsLive => m_EnableWasTold && !IsDestroyed;

    /// <summary>The object's place in the world.</summary>
    [NotCopied]
    public Vector2 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    /// <summary>Changes whenever all routines of the component end at once.</summary>
    internal int RoutineEra { get; private set; }

    internal int NamedCalls { get; set; }

    /// <summary>The handlers that a template tied to this component's events, kept so that a copy gets them too.</summary>
    internal List<Handler>? Handlers { get; set; }

    public T? Get<T>() where T : class => Object.Get<T>();

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>Starts a routine; its first stretch runs before this returns. On a hidden object none starts.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Routine.Start(this, steps);

    public void StopRoutines() => RoutineEra++;

    /// <summary>Calls after some game time, also while the object is hidden; not once it is destroyed or pooled.</summary>
    public void After(string name, float seconds, Action call) => Later.CallNamed(this, name, seconds, call);

    public bool IsScheduled(string name) => Later.HasNamed(this, name);

    /// <summary>Cancels the delayed calls of that name.</summary>
    public void CancelCalls(string name) => Later.CancelNamed(this, name);

    /// <summary>Cancels all named delayed calls of this component.</summary>
    public void CancelCalls() => Later.CancelNamed(this, null);

    public override string ToString() => $"{GetType().Name} on {Object}";

    /// <summary>
    /// Once, when the object is first active. All creation hooks of a template run before its enable hooks, parents first.
    /// </summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, before the first physics, frame or late hook.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>
    /// Asked by the build, with the template's values in place and no hook run: what is wrong with them, such as a clip that the
    /// figure lacks.
    /// </summary>
    protected internal virtual IEnumerable<string> Check() => [];

    /// <summary>The object or one of its parents was moved, turned or scaled.</summary>
    internal virtual void OnMoved() { }

    /// <summary>The object or one of its parents got another parent.</summary>
    internal virtual void OnParentChanged() { }

    /// <summary>A child came, went, was shown or hidden, or changed its place in the order.</summary>
    internal virtual void OnChildrenChanged() { }

    internal virtual void OnLayerChanged() { }
}
