namespace Gildrun.Battle.Field;

/// <summary>Night over all of the world, but for a soft circle around its object.</summary>
public sealed class Darkness : Drawable
{
    const int Steps = 12;
    const float Far = 200;

    /// <summary>It begins at the first distance and is complete at the second.</summary>
    public float Clear = 2, Dark = 4;

    protected override void Draw(Painter painter)
    {
        var place = DrawnPlace;
        for (int step = 0; step < Steps; step++)
        {
            float from = (float)step / Steps, to = (step + 1f) / Steps;
            painter.ShadedRing(Maths.Lerp(Clear, Dark, from), Maths.Lerp(Clear, Dark, to), place, ShadeAt(from), ShadeAt(to));
        }
        painter.ShadedRing(Dark, Far, place, Color, Color);
    }

    Color ShadeAt(float share) => Color.WithAlpha(Opacity * share * share * (3 - 2 * share));
}
