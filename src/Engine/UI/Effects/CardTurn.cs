namespace Gildrun.Engine;

/// <summary>Turns a card about its upright axis; its children Front and Back change places when it is seen from the edge.</summary>
public sealed class CardTurn : Control, IPaintEffect
{
    [Child("Front")] SceneObject? m_Front = null;
    [Child("Back")] SceneObject? m_Back = null;

    /// <summary>At 0 the front is seen, at 180 the back.</summary>
    public float Angle
    {
        get;
        set
        {
            field = value;
            m_Front?.SetActive(ShowsFront);
            m_Back?.SetActive(!ShowsFront);
        }
    }

    public bool ShowsFront => Maths.Direction(Angle).X >= 0;

    public Tween TurnTo(float angle, float seconds) =>
        Tween.Of(Object, () => Angle, (from, share) => Angle = float.Lerp(from, angle, share), seconds).Eased(Ease.InOutSine).InRealTime();

    public void BeforePaint(Painter painter) =>
        painter.View = Matrix3x2.CreateScale(MathF.Abs(Maths.Direction(Angle).X), 1, Rect.CanvasCenter) * painter.View;

    protected override void OnCreate() => Angle = Angle;
}
