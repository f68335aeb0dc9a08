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

    // Drawing may lag a little behind the true position.
    const float Margin = 0.5f;

    (Drawable Drawable, int Part)[] m_Entries = new (Drawable, int)[256];
    ulong[] m_Keys = new ulong[256];
    int[] m_Sorted = new int[256];

    public Area View { get; private set; }
    public int Count { get; private set; }

    public (Drawable Drawable, int Part) this[int index] => m_Entries[m_Sorted[index]];

    public void Gather(in Area view)
    {
        Array.Clear(m_Entries, 0, Count);
        View = view.Grown(Margin);
        Count = 0;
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
    }

    /// <param name="effectOpacity">See <see cref="Camera.EffectOpacity"/>.</param>
    public void Draw(Painter painter, float effectOpacity = 1)
    {
        foreach (int index in m_Sorted.AsSpan(0, Count))
        {
            var (drawable, part) = m_Entries[index];
            bool isLarge = effectOpacity < 1 && drawable is { Order: Orders.Effects, Bulk: > FullyOpaqueUpTo };
            if (isLarge) painter.Tint = Color.White.WithAlpha(MathF.Max(effectOpacity, FullyOpaqueUpTo / drawable.Bulk));
            drawable.Paint(painter, part);
            if (isLarge) painter.Tint = Color.White;
        }
    }
}
