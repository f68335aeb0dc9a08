namespace Gildrun.Engine;

public sealed partial class SceneObject
{
    Matrix3x2 m_ToWorld;
    bool m_ToWorldIsKnown;

    public Vector2 LocalPosition
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            TellMoved();
        }
    }

    /// <summary>Degrees counter-clockwise, against the parent.</summary>
    public float LocalRotation
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            TellMoved();
        }
    }

    public Vector2 LocalScale
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            TellMoved();
        }
    } = Vector2.One;

    public Vector2 Position
    {
        get => Parent is null ? LocalPosition : ToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>Degrees counter-clockwise, in the world.</summary>
    public float Rotation
    {
        get => Parent is null ? LocalRotation : Parent.Rotation + Parent.Handedness * LocalRotation;
        set => LocalRotation = Parent is null ? value : Parent.Handedness * (value - Parent.Rotation);
    }

    /// <summary>The scale together with that of all parents; negative where it is mirrored.</summary>
    public Vector2 Scale
    {
        get => Parent is null ? LocalScale : LocalScale * Parent.Scale;
        set
        {
            var above = Parent?.Scale ?? Vector2.One;
            if (above.X != 0 && above.Y != 0) LocalScale = value / above;
        }
    }

    /// <summary>Where the object's own x axis points in the world.</summary>
    public Vector2 Right
    {
        get => Maths.Direction(Rotation);
        set => Rotation = value.Angle();
    }

    /// <summary>Takes points of this object's own space into the world.</summary>
    public Matrix3x2 ToWorld
    {
        get
        {
            if (m_ToWorldIsKnown) return m_ToWorld;

            var right = LocalRotation == 0 ? Vector2.UnitX : Maths.Direction(LocalRotation);
            var scale = LocalScale;
            var at = LocalPosition;
            var local = new Matrix3x2(right.X * scale.X, right.Y * scale.X, -right.Y * scale.Y, right.X * scale.Y, at.X, at.Y);
            m_ToWorldIsKnown = true;
            return m_ToWorld = Parent is null ? local : local * Parent.ToWorld;
        }
    }

    float Handedness => ToWorld.GetDeterminant() < 0 ? -1 : 1;

    public Vector2 ToWorldPoint(Vector2 local) => Vector2.Transform(local, ToWorld);

    /// <summary>A point of the world in this object's own space. An object without size answers its origin.</summary>
    public Vector2 ToLocal(Vector2 world) => Matrix3x2.Invert(ToWorld, out var toLocal) ? Vector2.Transform(world, toLocal) : Vector2.Zero;

    void TellMoved()
    {
        m_ToWorldIsKnown = false;
        foreach (var component in m_Components) component.OnMoved();
        foreach (var child in m_Children) child.TellMoved();
    }
}
