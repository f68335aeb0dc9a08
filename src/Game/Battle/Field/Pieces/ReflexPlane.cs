using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>A mirror for whatever flies: it faces up, unless its object is turned.</summary>
public sealed class ReflexPlane : Component
{
    public Vector2 m_Normal => Vector2.UnitY.Rotated(Object.Rotation);
}
