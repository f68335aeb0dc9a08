using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>A streak that its object leaves behind, thinning and fading. It begins anew each time that it is shown.</summary>
public sealed class Trail : Animated
{
    const float ShortestPiece = 0.1f;

    // Oldest first. The last point is the head, which stays on the object.
    readonly List<Vector2> m_Points = [];
    readonly List<float> m_Times = [];
    float m_Time;

    public Trail() => Order = Orders.Effects - 1;

    /// <summary>How long each bit of it stays.</summary>
    public float Seconds { get; set; } = 0.2f;

    /// <summary>At the head, in world units.</summary>
    public float Width { get; set; } = 0.15f;

    public float EndWidth { get; set; }

    /// <summary>At the tail; unless given, its colour without opacity.</summary>
    public Color? EndColor { get; set; }

    /// <summary>Forgets the way so far, as it must when its object jumps.</summary>
    public void Clear()
    {
        m_Points.Clear();
        m_Times.Clear();
    }

    public override void Advance(float seconds)
    {
        m_Time += seconds;
        bool headIsNear = m_Points.Count > 1 && Vector2.Distance(m_Points[^2], m_Points[^1]) < ShortestPiece * UnitLength;
        if (headIsNear) Forget(m_Points.Count - 1);
        m_Points.Add(DrawnPlace.Translation);
        m_Times.Add(m_Time);

        while (m_Points.Count > 1 && m_Times[0] < m_Time - Seconds) Forget(0);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Clear();
    }

    protected override void Draw(Painter painter) =>
        new Strip(EndWidth * UnitLength, Width * UnitLength, EndColor ?? Color.WithAlpha(0), Color)
            .Draw(painter, CollectionsMarshal.AsSpan(m_Points), Matrix3x2.Identity);

    void Forget(int index)
    {
        m_Points.RemoveAt(index);
        m_Times.RemoveAt(index);
    }
}
