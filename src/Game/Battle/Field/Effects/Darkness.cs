namespace Gildrun.Battle.Field;

/// <summary>Night over all of the world, but for a soft circle around its object.</summary>
public sealed class Darkness : Drawable
{
    const int Steps = 48;
    const float Far = 200;

    /// <summary>It begins at the first distance and is complete at the second.</summary>
    public float Clear = 2, Dark = 4;

    protected override void Draw(Painter painter)
    {
        var place = DrawnPlace;
        for (int step = 1; step <= Steps; step++)
        {
            float share = (float)step / Steps, outer = step == Steps ? Far : Maths.Lerp(Clear, Dark, share);
            float strength = share * share * (3 - 2 * share);
            painter.Ring(Maths.Lerp(Clear, Dark, (step - 1f) / Steps), outer, 0, 360, place, Color.WithAlpha(Opacity * strength));
        }
    }
}
