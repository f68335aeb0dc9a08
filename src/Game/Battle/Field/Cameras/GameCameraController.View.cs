using System.Numerics;

namespace Gildrun.Battle.Field;

// What is in view. Shaking does not move it.
public sealed partial class GameCameraController
{
    public Area View => Area.Around(Position, new Vector2(m_WidthToView, m_HeightToView));

    /// <param name="disOffset">Taken off the view's width and height.</param>
    public bool CheckPointInsideCamera(Vector2 point, float disOffset = 0) => View.Grown(-disOffset / 2).Contains(point);

    public bool CheckPointInsideScreen(Vector2 point, float delta) => View.Grown(delta).Contains(point);

    /// <summary>1 to the left of the view, 2 to its right, else 0.</summary>
    public int CheckPointOutsideCameraHorizontal(Vector2 point) => point.X < View.Min.X ? 1 : point.X > View.Max.X ? 2 : 0;

    /// <summary>1 below the view, 2 above it, else 0.</summary>
    public int CheckPointOutsideCameraVertical(Vector2 point) => point.Y < View.Min.Y ? 1 : point.Y > View.Max.Y ? 2 : 0;

    public Vector2 GetPosInsideCamera() => View.At(new Vector2(Dice.Value, Dice.Value));

    public Vector2 GetBottomLeftPos() => View.Min;

    public Vector2 GetTopRightPos() => View.Max;
}
