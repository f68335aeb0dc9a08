namespace Gildrun.Engine;

/// <summary>What a camera sees, in the order in which it is drawn.</summary>
sealed class DrawList
{
    // The key to sort by holds, from its highest bits down: layer, order, depth and age.
    const int OrderBits = 15, DepthBits = 22, AgeBits = 26;
    const int Nearest = (1 << DepthBits) - 1;
    const float DepthsPerUnit = 128;

    // In world units, from its middle: almost the height of a hero.
    const float FullyOpaqueUpTo = 0.9f;

    // The player's burning ground is drawn in full while it covers so much of the view, and never fainter than the second.
    const float FullGroundUpTo = 0.12f, FaintestGround = 0.35f;

    // Drawing may lag a little behind the true position.
    const float Margin = 0.5f;

    (Drawable Drawable, int Part)[] m_Entries = new (Drawable, int)[256];
    ulong[] m_Keys = new ulong[256];
    int[] m_Sorted = new int[256];
    float m_OwnGround;

    public Area View { get; private set; }
    public int Count { get; private set; }

    public (Drawable Drawable, int Part) this[int index] => m_Entries[m_Sorted[index]];

    public void Gather(in Area view)
    {
        Array.Clear(m_Entries, 0, Count);
        View = view.Grown(Margin);
        Count = 0;
        m_OwnGround = 0;
        foreach (var drawable in Drawable.InWorld)
            if (drawable.Visible && !drawable.IsDestroyed) drawable.Enlist(this);
        Array.Sort(m_Keys, m_Sorted, 0, Count);
    }

    /// <param name="footing">The y at which it stands, if it does.</param>
    public void Add(Drawable drawable, int order, float? footing = null, int part = 0, SortingLayer? layer = null)
    {
        if (Count == m_Keys.Length)
        {
            Array.Resize(ref m_Entries, Count * 2);
            Array.Resize(ref m_Keys, Count * 2);
            Array.Resize(ref m_Sorted, Count * 2);
        }

        ulong key = (ulong)(layer ?? drawable.SortingLayer);
        key = key << OrderBits | (uint)Math.Clamp(order + (1 << OrderBits - 1), 0, (1 << OrderBits) - 1);
        key = key << DepthBits | (uint)(footing is { } y ? Math.Clamp(Nearest / 2 - (int)(y * DepthsPerUnit), 0, Nearest) : Nearest);
        key = key << AgeBits | (uint)(drawable.Id + part & (1 << AgeBits) - 1);
        m_Keys[Count] = key;
        m_Sorted[Count] = Count;
        m_Entries[Count] = (drawable, part);
        Count++;
        if (order == Orders.OwnGroundEffects) m_OwnGround += drawable.Bulk * drawable.Bulk;
    }

    /// <param name="effectOpacity">See <see cref="Camera.EffectOpacity"/>.</param>
    public void Draw(Painter painter, float effectOpacity = 1)
    {
        foreach (int index in m_Sorted.AsSpan(0, Count))
        {
            var (drawable, part) = m_Entries[index];
            float opacity = effectOpacity < 1 ? OpacityOf(drawable, effectOpacity) : 1;
            if (opacity < 1) painter.Tint = Color.White.WithAlpha(opacity);
            drawable.Paint(painter, part);
            if (opacity < 1) painter.Tint = Color.White;
        }
    }

    internal float OpacityOf(Drawable drawable, float ofLargest) => drawable.Order switch
    {
        Orders.Effects when drawable.Bulk > FullyOpaqueUpTo => MathF.Max(ofLargest, FullyOpaqueUpTo / drawable.Bulk),
        Orders.OwnGroundEffects => MathF.Max(FaintestGround, FullGroundUpTo * View.Size.X * View.Size.Y / m_OwnGround),
        _ => 1,
    };
}
