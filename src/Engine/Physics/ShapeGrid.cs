/*
 * Sorts colliders into square cells by their centres, so that a search need not test them all. Put
 * adds or moves a collider, Remove drops it, and Gather collects those whose boxes overlap an
 * area. Each collider carries its own Seat, which chains it to others in its cell and holds its
 * index in the member list, so chain, list and seat must change together.
 */
using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>
/// Colliders of one layer, kind and size, each in the one cell of its centre. The cells repeat, so the world has no edge.
/// </summary>
sealed class ShapeGrid(Layer layer, bool holdsTriggers, bool holdsBodies, float cellSize)
{
    /// <summary>
    /// A power of two, because Cell wraps with a bit mask.
    /// </summary>
    const int Side = 64;

    readonly Collider?[] m_Cells = new Collider?[Side * Side];
    readonly List<Collider> m_Members = [];

    // How far any member reaches from its centre.
    Vector2 m_Reach;

    public Layer Layer => layer;
    public bool HoldsTriggers => holdsTriggers;
    public bool HoldsBodies => holdsBodies;
    public ReadOnlySpan<Collider> Members => CollectionsMarshal.AsSpan(m_Members);

    /// <summary>
    /// Expects the collider's Shape to be up to date, as the cell comes from its centre.
    /// </summary>
    public void Put(Collider collider, Vector2 extent)
    {
        ref var seat = ref collider.Seat;
        int cell = Cell(Line(collider.Shape.Center.X), Line(collider.Shape.Center.Y));
        if (seat.Grid != this)
        {
            // Must come before the new seat is filled: Remove reads the old one and then wipes it.
            seat.Grid?.Remove(collider);
            seat.Grid = this;
            seat.Index = m_Members.Count;
            m_Members.Add(collider);
            Link(collider, cell);
        }
        else if (seat.Cell != cell)
        {
            Unlink(seat);
            Link(collider, cell);
        }
        // Grows only, until the grid is empty. Too large a reach widens a search but misses
        // nobody.
        m_Reach = Vector2.MaxNumber(m_Reach, extent);
    }

    public void Remove(Collider collider)
    {
        Unlink(collider.Seat);
        var last = m_Members[^1];
        // The last member fills the hole, so nothing shifts, but the order of members changes.
        m_Members[last.Seat.Index = collider.Seat.Index] = last;
        m_Members.RemoveAt(m_Members.Count - 1);
        collider.Seat = default;
        if (m_Members.Count == 0) m_Reach = Vector2.Zero;
    }

    /// <summary>Adds the members whose rectangles overlap the area.</summary>
    public void Gather(in Area area, List<Collider> into)
    {
        var (min, max) = (area.Min - m_Reach, area.Max + m_Reach);
        int left = Line(min.X), bottom = Line(min.Y);
        long columns = (long)Line(max.X) - left + 1, rows = (long)Line(max.Y) - bottom + 1;
        // Beyond 64 columns or rows the cells repeat, and a collider would be added twice.
        if (columns > Side || rows > Side || columns * rows >= m_Members.Count)
        {
            foreach (var member in Members)
                if (member.Box.Overlaps(area)) into.Add(member);
            return;
        }
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                for (var member = m_Cells[Cell(left + column, bottom + row)]; member is not null; member = member.Seat.Next)
                    if (member.Box.Overlaps(area)) into.Add(member);
    }

    /// <summary>
    /// With cells 1 wide, x = -0.5 gives line -1 and column 63, which x = 63.5 shares. Gather
    /// therefore still tests each box.
    /// </summary>
    static int Cell(int column, int row) => (row & Side - 1) * Side + (column & Side - 1);

    int Line(float place) => (int)MathF.Floor(place / cellSize);

    void Link(Collider collider, int cell)
    {
        var first = m_Cells[cell];
        collider.Seat.Cell = cell;
        collider.Seat.Previous = null;
        collider.Seat.Next = first;
        first?.Seat.Previous = collider;
        m_Cells[cell] = collider;
    }

    /// <summary>
    /// Leaves the seat's own links as they were; Link or Remove overwrites them.
    /// </summary>
    void Unlink(in Seat seat)
    {
        if (seat.Previous is null) m_Cells[seat.Cell] = seat.Next;
        else seat.Previous.Seat.Next = seat.Next;
        seat.Next?.Seat.Previous = seat.Previous;
    }

    /// <summary>Where a collider sits in its grid.</summary>
    internal struct Seat
    {
        public ShapeGrid? Grid;
        public Collider? Previous, Next;
        public int Cell, Index;
    }
}
