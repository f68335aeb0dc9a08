namespace Gildrun.Engine;

/// <summary>Two colliders that touch or nearly do, from the step in which they meet to the one in which they part.</summary>
sealed class Contact(Collider a, Collider b)
{
    int m_VisitOfA, m_VisitOfB;
    int m_LifeOfA, m_LifeOfB;

    public Collider A { get; private set; } = a;
    public Collider B { get; private set; } = b;
    public bool IsTrigger { get; private set; }

    /// <summary>From A to B.</summary>
    public Vector2 Normal { get; set; }

    public float Gap { get; set; }

    /// <summary>Whether this step has found the two near one another.</summary>
    public bool IsSeen { get; set; }

    public bool IsTouching { get; set; }

    /// <summary>Whether an enter was told, so that an exit is owed.</summary>
    public bool HasEntered { get; private set; }

    public long Key => KeyOf(m_VisitOfA, m_VisitOfB);

    // The odd factor keeps keys distinct and spreads their hashes.
    public static long KeyOf(int one, int other) => ((long)Math.Min(one, other) << 32 | (uint)Math.Max(one, other)) * 0x1E3779B97F4A7C15;

    /// <summary>While it waits to be used again it must keep nobody alive.</summary>
    public void LetGo() => A = B = null!;

    public void Begin(Collider one, Collider other)
    {
        A = one;
        m_VisitOfA = one.Visit;
        m_LifeOfA = one.Object.Life;
        B = other;
        m_VisitOfB = other.Visit;
        m_LifeOfB = other.Object.Life;
        IsTrigger = one.IsTrigger || other.IsTrigger;
        HasEntered = false;
    }

    public void TellIfParted()
    {
        if (!HasEntered || IsTouching) return;
        HasEntered = false;
        TellBoth(IsTrigger ? Hook.TriggerExit : Hook.CollisionExit);
    }

    public void TellIfTouching()
    {
        // An earlier handler of this step may have taken one of the two away.
        if (!IsTouching || A.Visit != m_VisitOfA || B.Visit != m_VisitOfB || A.IsDestroyed || B.IsDestroyed) return;
        if (!HasEntered)
        {
            HasEntered = true;
            TellBoth(IsTrigger ? Hook.TriggerEnter : Hook.CollisionEnter);
        }
        else if (IsTrigger) TellBoth(Hook.TriggerStay);
    }

    static void Tell(Hook hook, int life, in Collision collision)
    {
        var own = collision.Own.Object;
        var carrier = collision.Own.Body?.Object;
        own.TellContact(hook, collision, own, life);
        if (carrier is not null && !ReferenceEquals(carrier, own)) carrier.TellContact(hook, collision, own, life);
    }

    void TellBoth(Hook hook)
    {
        Tell(hook, m_LifeOfA, new(A, B, -Normal));
        Tell(hook, m_LifeOfB, new(B, A, Normal));
    }
}
