namespace Gildrun.Engine;

/// <summary>Fades, greys or deafens its object and all below it as one.</summary>
public sealed class Group : Control, IPaintEffect, IPointerFilter
{
    public float Opacity { get; set; } = 1;

    /// <summary>How much of the colour is taken out, from 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>Switched off, or faded away, it lets the pointer through.</summary>
    public bool TakesPointer { get; set; } = true;

    public Tween FadeTo(float opacity, float seconds) =>
        Tween.Of(Object, () => Opacity, (from, share) => Opacity = float.Lerp(from, opacity, share), seconds);

    public void BeforePaint(Painter painter)
    {
        painter.Tint = painter.Tint.WithAlpha(painter.Tint.A * Opacity);
        painter.Grey = MathF.Max(painter.Grey, Grey);
    }

    bool IPointerFilter.LetsIn(Vector2 point) => TakesPointer && Opacity > 0;
}
