namespace Gildrun.Engine;

/// <summary>Keeps something alive to the eye, in real time and without moving its object: a badge's hop, the turning of rays.</summary>
public sealed class IdleMotion : Control, IPaintEffect
{
    const float HopEvery = 4, HopSeconds = 0.35f;

    /// <summary>The height of one hop every four seconds.</summary>
    public float Hop { get; set; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    public void BeforePaint(Painter painter)
    {
        float share = Maths.Clamp01(Clock.RealTime % HopEvery / HopSeconds);
        var turn = Matrix3x2.CreateRotation(Spin * Clock.RealTime % 360 * Maths.ToRadians, Rect.CanvasCenter);
        painter.View = turn * Matrix3x2.CreateTranslation(0, Hop * 4 * share * (1 - share)) * painter.View;
    }
}
