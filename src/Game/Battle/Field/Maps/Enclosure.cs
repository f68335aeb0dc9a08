using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Four walls around its object, on its object's layer and with its tag. Each wall's object stands on its inner face.</summary>
public sealed class Enclosure : Component
{
    // Longer than anybody walks in a run.
    const float Endless = 20_000;

    public float Thickness = 1;

    public BoxCollider Left => field ??= AddWall(nameof(Left));
    public BoxCollider Right => field ??= AddWall(nameof(Right));
    public BoxCollider Top => field ??= AddWall(nameof(Top));
    public BoxCollider Bottom => field ??= AddWall(nameof(Bottom));

    /// <summary>Closes one axis, both or none. Along an open one the walls of the other never end.</summary>
    public void Build(Vector2 size, bool acrossX, bool acrossY)
    {
        var side = new Vector2(Thickness, acrossY ? size.Y + 2 * Thickness : Endless);
        var end = new Vector2(acrossX ? size.X + 2 * Thickness : Endless, Thickness);
        Place(Left, acrossX, -Vector2.UnitX, size, side);
        Place(Right, acrossX, Vector2.UnitX, size, side);
        Place(Bottom, acrossY, -Vector2.UnitY, size, end);
        Place(Top, acrossY, Vector2.UnitY, size, end);
    }

    void Place(BoxCollider wall, bool stands, Vector2 outwards, Vector2 inside, Vector2 size)
    {
        wall.Object.LocalPosition = outwards * inside / 2;
        wall.Size = size;
        wall.Offset = outwards * Thickness / 2;
        wall.Enabled = stands;
    }

    BoxCollider AddWall(string name) => new SceneObject(name, Object) { Layer = Object.Layer, Tag = Object.Tag }.Add<BoxCollider>();
}
