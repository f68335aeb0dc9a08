namespace Gildrun.Engine;

/// <summary>The shape by which an object touches others. It belongs to the nearest <see cref="Body"/> on or above its object.</summary>
public abstract class Collider : Component
{
    static int s_LastVisit;

    List<Collider>? m_Ignored;

    // The broad phase reads these for every neighbour, so they are plain fields.
    internal Shape Shape;
    internal Area Box;
    internal ShapeGrid.Seat Seat;
    internal bool IsStale;

    /// <summary>A trigger only reports what is inside it; a solid collider also blocks.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Leave();
            Rejoin();
        }
    }

    /// <summary>The shape's centre, in the object's own space.</summary>
    public Vector2 Offset { get; set => Reshape(ref field, value); }

    /// <summary>The share of its speed that a bounce keeps, from 0 to 1. Of two colliders, the greater counts.</summary>
    public float Bounce { get; set; }

    public Body? Body { get; private set; }

    /// <summary>The tag of its object.</summary>
    public string Tag => Object.Tag;

    /// <summary>The upright rectangle around it in the world, also while it is switched off.</summary>
    public Area Bounds
    {
        get
        {
            var shape = Measure();
            return Area.Around(shape.Center, shape.Extent * 2);
        }
    }

    /// <summary>Numbers each unbroken stay in the world, so that off and on again makes new contacts; 0 while it is out.</summary>
    internal int Visit { get; private set; }

    /// <summary>The point of the shape that is nearest to another; that point itself when it lies inside.</summary>
    public Vector2 ClosestPoint(Vector2 point) => Measure().Nearest(point);

    public bool Contains(Vector2 point) => ClosestPoint(point) == point;

    /// <summary>Lets this collider and the other pass through one another, over all lives of a pooled object, or ends that.</summary>
    public void Ignore(Collider other, bool ignore = true)
    {
        other.m_Ignored?.Remove(this);
        m_Ignored?.Remove(other);
        m_Ignored?.RemoveAll(static known => known.IsDestroyed);
        if (ignore) (m_Ignored ??= []).Add(other);
    }

    /// <summary>Whether two colliders whose layers touch can have a contact at all.</summary>
    internal bool CanMeet(Collider other) =>
        !ReferenceEquals(Body, other.Body) && !IsDestroyed && !other.IsDestroyed && !Ignores(other) && !other.Ignores(this);

    internal Shape Measure()
    {
        var toWorld = Object.ToWorld;
        var right = new Vector2(toWorld.M11, toWorld.M12);
        var up = new Vector2(toWorld.M21, toWorld.M22);
        var scale = new Vector2(right.Length(), up.Length());
        return Measure(Vector2.Transform(Offset, toWorld), scale.X > 0 ? right / scale.X : Vector2.UnitX, scale);
    }

    /// <summary>Looks for its body anew, and enters or leaves the world as its own flags and the body's now ask.</summary>
    internal void Rejoin()
    {
        var body = IsLive ? Object.GetInParent<Body>() : Body;
        if (!ReferenceEquals(body, Body))
        {
            Leave();
            Body?.Colliders.Remove(this);
            Body = body;
            body?.Colliders.Add(this);
        }
        if (!IsLive || body is { Simulated: false }) Leave();
        else if (Visit == 0) Visit = ++s_LastVisit;
        OnMoved();
    }

    internal override void OnMoved()
    {
        if (Visit != 0 && !IsStale) Space.MarkStale(this);
    }

    internal override void OnLayerChanged() => OnMoved();

    internal override void OnParentChanged() => Rejoin();

    protected sealed override void OnEnable() => Rejoin();

    protected sealed override void OnDisable() => Leave();

    protected sealed override void OnDestroy() => Body?.Colliders.Remove(this);

    private protected abstract Shape Measure(Vector2 center, Vector2 axis, Vector2 scale);

    private protected void Reshape<T>(ref T measure, T value)
    {
        measure = value;
        OnMoved();
    }

    bool Ignores(Collider other) => m_Ignored is not null && m_Ignored.Contains(other);

    void Leave()
    {
        Visit = 0;
        Seat.Grid?.Remove(this);
    }
}
