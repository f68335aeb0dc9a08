using System.Numerics;

namespace Gildrun.Battle.Field.Maps;

/// <summary>A tree, a rock or a lamp on the map. What blocks is round, so that whoever runs into it slides past.</summary>
public sealed class MapProp : Component
{
    const float WidestBlock = 0.35f;

    [Child] Prop m_Prop = null!;
    [Child] CircleCollider m_Block = null!;

    public void Dress(PlacedProp placed)
    {
        (m_Prop.Art, m_Prop.Mirrored) = (placed.Art, placed.Mirrored);
        m_Block.Radius = MathF.Min(WidestBlock, (placed.Art.Solid.X + placed.Art.Solid.Y) / 2);
        m_Block.Offset = new Vector2(0, m_Block.Radius);
        m_Block.Enabled = m_Block.Radius > 0;
    }
}
