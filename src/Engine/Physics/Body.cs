namespace Gildrun.Engine;

/// <summary>Moves its object in the physics steps, together with all colliders on and below it.</summary>
public sealed class Body : Component
{
    static readonly List<Collider> s_Below = [];

    Vector2 m_Velocity;
    Vector2 m_Force;
    Vector2 m_ArrivedAt;
    Vector2? m_Goal;
    float m_Spin;

    /// <summary>How far it goes in the step that is being solved.</summary>
    internal Vector2 Travel;

    /// <summary>How far contacts shove it on top of that.</summary>
    internal Vector2 Shove;

    /// <summary>A static body has no speed and gives way to nothing, but is still struck, and may be moved by its position.</summary>
    public bool IsStatic
    {
        get;
        set
        {
            field = value;
            if (value) Halt();
            else Stir();
        }
    }

    /// <summary>Switched off, the body stands still and its colliders are out of contacts and queries.</summary>
    public bool Simulated
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var collider in Colliders) collider.Rejoin();
            Stir();
        }
    } = true;

    /// <summary>Units a second. Any other than none wakes the body.</summary>
    public Vector2 Velocity
    {
        get => m_Velocity;
        set
        {
            if (IsStatic) return;
            m_Velocity = value;
            if (value != Vector2.Zero) Wake();
        }
    }

    /// <summary>Degrees a second, counter-clockwise. Contacts never turn a body.</summary>
    public float Spin
    {
        get => m_Spin;
        set
        {
            if (IsStatic) return;
            m_Spin = value;
            if (value != 0) Wake();
        }
    }

    public float Mass { get; set => field = MathF.Max(value, 0.0001f); } = 1;

    /// <summary>How much of <see cref="Physics.Gravity"/> it feels: none, unless it is thrown.</summary>
    public float GravityScale
    {
        get;
        set
        {
            field = value;
            Stir();
        }
    }

    public bool FreezeRotation { get; set; }

    /// <summary>Holds it in place like a static body.</summary>
    public bool FreezePosition
    {
        get;
        set
        {
            field = value;
            Stir();
        }
    }

    /// <summary>Whether it meets what lies on its way when it goes further in one step than it is thick.</summary>
    public bool Continuous { get; set; } = true;

    public bool IsSleeping { get; private set; }

    /// <summary>Where it is seen, so that it moves evenly between two steps: for cameras, never for rules.</summary>
    public Vector2 DrawnPosition => Position + DrawOffset;

    /// <summary>Drawn minus true position; none once code has put it somewhere else.</summary>
    internal Vector2 DrawOffset => Position == m_ArrivedAt ? LastMove * (Clock.StepShare - 1) : Vector2.Zero;

    internal List<Collider> Colliders { get; } = [];
    internal bool IsListed { get; set; }
    internal Vector2 LastMove { get; private set; }

    /// <summary>How readily it gives way: 0 when not at all.</summary>
    internal float Yield => IsFree && !FreezePosition ? 1 / Mass : 0;

    internal bool HasSomewhereToGo =>
        IsLive && Simulated
        && (m_Goal is not null || IsFree && (m_Velocity != default || m_Force != default || m_Spin != 0 || GravityScale != 0));

    bool IsFree => !IsStatic && !IsSleeping && IsLive;

    /// <summary>Acts for the next step only: the speed gained is force ÷ mass × the step.</summary>
    public void AddForce(Vector2 force)
    {
        if (IsStatic) return;
        m_Force += force;
        Wake();
    }

    public void AddImpulse(Vector2 impulse) => Velocity += impulse / Mass;

    /// <summary>Goes there in the next step, in place of where its velocity leads, and meets what is on the way.</summary>
    public void MoveTo(Vector2 position)
    {
        m_Goal = position;
        Wake();
    }

    /// <summary>Stops it and holds it in place until it is woken or given a speed, a force or a goal.</summary>
    public void Sleep()
    {
        Halt();
        IsSleeping = true;
    }

    public void Wake()
    {
        IsSleeping = false;
        Stir();
    }

    /// <summary>Applies forces and works out the step's travel.</summary>
    internal void Plan(float step)
    {
        if (FreezeRotation) m_Spin = 0;
        m_Velocity = Yield > 0 ? m_Velocity + (m_Force / Mass + Physics.Gravity * GravityScale) * step : Vector2.Zero;
        Travel = m_Goal is { } goal && !FreezePosition ? goal - Position : m_Velocity * step;
        m_Force = Vector2.Zero;
        m_Goal = null;
    }

    /// <summary>Moves the object by what the step has come to.</summary>
    internal void Arrive(float step)
    {
        LastMove = Travel + Shove;
        Travel = Shove = Vector2.Zero;
        if (LastMove != Vector2.Zero) Position += LastMove;
        if (m_Spin != 0) Object.Rotation += m_Spin * step;
        m_ArrivedAt = Position;
    }

    internal void Rest()
    {
        IsListed = false;
        LastMove = Vector2.Zero;
    }

    internal void Stir()
    {
        if (!IsListed && IsLive) Motion.Enlist(this);
    }

    protected override void OnCreate() => RejoinAllBelow();

    protected override void OnEnable() => Stir();

    // A pooled body must not carry the last life's push into the next.
    protected override void OnDisable()
    {
        Halt();
        IsSleeping = false;
        LastMove = Vector2.Zero;
    }

    protected override void OnDestroy() => RejoinAllBelow();

    void Halt()
    {
        m_Velocity = Vector2.Zero;
        m_Force = Vector2.Zero;
        m_Spin = 0;
        m_Goal = null;
    }

    void RejoinAllBelow()
    {
        foreach (var collider in Object.GetAllInChildren(s_Below)) collider.Rejoin();
        s_Below.Clear();
    }
}
