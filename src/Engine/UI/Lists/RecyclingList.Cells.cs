namespace Gildrun.Engine;

public sealed partial class RecyclingList
{
    // As many as layouts can be nested in a cell.
    const int SettlingPasses = 6;

    readonly List<int> m_Leaving = [];
    float m_Extent;
    int m_Unsettled;

    float UsualLength => MathF.Max(1, Vector2.Dot(m_Pattern?.Size ?? Vector2.Zero, Along));

    float ViewLength => Vector2.Dot(Rect.Size, Along);

    float ViewStart => Vector2.Dot(View.Scrolled, Along);

    void IArranged.Arrange()
    {
        if (m_Pattern is null || m_Content is null) return;
        if (!IsInitialized)
        {
            IsInitialized = true;
            Log.Guard("Filling a list", m_WhenReady);
        }

        bool atEnd = HoldsEnd && !View.IsDragging && ViewStart >= m_Extent - ViewLength - 1;
        bool resized = TakeMeasures() | m_Stale | m_IsLonger;
        if (resized) AddUpLines(Lines);
        if (m_Stale) ReleaseOutside(0, -1);
        m_Stale = false;
        m_IsLonger = false;
        m_Extent = m_Starts.Count > 0 ? m_Starts[^1] : 0;
        m_Content.Size = Along * m_Extent;

        if (m_Wanted is { } wanted && Count > 0) Scroll(StartFor(Math.Clamp(wanted.Index, 0, Count - 1), wanted.Offset, wanted.Pivot));
        else if (resized) Scroll(atEnd ? m_Extent : ViewStart);

        // New cells lay themselves out first, and are measured in another pass.
        if (ShowCells(m_Pattern, m_Content) && VariableSize) m_Unsettled = SettlingPasses;
        if (m_Unsettled-- > 0) Layouts.Ask(this);
        else
        {
            m_Wanted = null;
            m_Unsettled = 0;
        }
    }

    float StartFor(int index, float offset, float pivot)
    {
        // The first line keeps the padding before it in view.
        int line = index / Columns;
        return (line == 0 && offset == 0 ? 0 : m_Starts[line]) + m_Lengths[line] * pivot - ViewLength * offset;
    }

    void Scroll(float start) => View.Shift(Along * (Math.Clamp(start, 0, MathF.Max(0, m_Extent - ViewLength)) - ViewStart));

    void AddUpLines(int lines)
    {
        if (m_Lengths.Count > lines) m_Lengths.RemoveRange(lines, m_Lengths.Count - lines);
        while (m_Lengths.Count < lines) m_Lengths.Add(UsualLength);

        float gap = Vector2.Dot(Gap, Along), start = View.Horizontal ? Padding.Left : Padding.Top;
        m_Starts.Clear();
        foreach (float length in m_Lengths)
        {
            m_Starts.Add(start);
            start += length + gap;
        }
        m_Starts.Add(start - (lines > 0 ? gap : 0) + (View.Horizontal ? Padding.Right : Padding.Bottom));
    }

    /// <summary>Takes the lengths of the lines from the cells that show them. Answers whether any has changed.</summary>
    bool TakeMeasures()
    {
        if (!VariableSize || m_Stale) return false;

        bool changed = false;
        float grownAbove = 0;
        foreach (var (index, cell) in m_Shown)
        {
            int line = index / Columns;
            float growth = MathF.Max(1, Vector2.Dot(cell.Size, Along)) - m_Lengths[line];
            if (index % Columns != 0 || MathF.Abs(growth) < 0.01f) continue;
            if (m_Starts[line] < ViewStart) grownAbove += growth;
            m_Lengths[line] += growth;
            changed = true;
        }
        View.Shift(Along * grownAbove);
        return changed;
    }

    /// <summary>Binds and places the cells in view. Answers whether any was bound.</summary>
    bool ShowCells(Rect pattern, Rect content)
    {
        // One more line on either side, so that keys can go on to it.
        int first = Math.Max(0, LineAt(ViewStart) - 1) * Columns;
        int last = Math.Min(Count, (LineAt(ViewStart + ViewLength) + 2) * Columns) - 1;
        ReleaseOutside(first, last);

        bool bound = false;
        for (int index = first; index <= last; index++)
        {
            bool isNew = !m_Shown.TryGetValue(index, out var cell);
            cell ??= m_Shown[index] = m_Spare.TryPop(out var spare) ? spare : pattern.Object.Copy(content.Object).GetOrAdd<Rect>();
            Place(cell, index, pattern);
            if (isNew) Bind(cell.Object, index);
            bound |= isNew;
        }
        foreach (var spare in m_Spare) spare.Hide();
        return bound;
    }

    void Bind(SceneObject cell, int index)
    {
        cell.Show();
        try { m_Bind?.Invoke(cell, index); }
        catch (Exception failure) { Log.Error($"Binding item {index} of {Object}", failure); }
    }

    int LineAt(float position)
    {
        int found = m_Starts.BinarySearch(position);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(0, Lines - 1));
    }

    // A cell without a size across the list shares the room; cells with one stand together in the middle.
    void Place(Rect cell, int index, Rect pattern)
    {
        var across = Vector2.One - Along;
        float room = Vector2.Dot(Rect.Size - Padding.Both, across), gap = Vector2.Dot(Gap, across);
        float given = Vector2.Dot(pattern.GivenSize, across), step = given > 0 ? given + gap : (room + gap) / Columns;
        float side = (room + gap - step * Columns) / 2 + step * (index % Columns);
        var corner = across * new Vector2(Padding.Left + side, Padding.Top + side) + Along * m_Starts[index / Columns];
        cell.Place(corner, across * (step - gap));
    }

    void ReleaseOutside(int first, int last)
    {
        m_Leaving.Clear();
        foreach (int index in m_Shown.Keys)
        {
            if (index < first || index > last) m_Leaving.Add(index);
        }

        // The last goes first, so that after a refresh each cell comes back to the item it had.
        m_Leaving.Sort();
        for (int i = m_Leaving.Count - 1; i >= 0; i--)
        {
            if (m_Shown.Remove(m_Leaving[i], out var cell)) m_Spare.Push(cell);
        }
    }
}
