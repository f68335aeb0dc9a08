using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>A spot of a tile on which a loot box or a trap can stand.</summary>
public sealed class MapBoxStatus(int id, Vector2 place)
{
    public int m_BoxLocationID { get; } = id;
    public Vector2 Position { get; } = place;
    public bool m_IsOccupied { get; set; }
}
