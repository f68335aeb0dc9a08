using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>A tree, a rock or a lamp on the map. What blocks is round, so that whoever runs into it slides past.</summary>
public sealed class MapProp : Component
{
    const float WidestBlock = 0.35f;

    /// <summary>
    /// Props stand on a grid, and whoever slides past one is on it, too: he would run into the very middle of the next, and stand there.
    /// This is half a step of that grid.
    /// </summary>
    const float Askew = 0.005f;
    const float SeeThrough = 0.4f, FadeSeconds = 0.2f;

    [Child] Prop m_Prop = null!;
    [Child] CircleCollider m_Block = null!;

    Area m_Outline;

    public void Dress(PlacedProp placed)
    {
        var drawn = placed.Art.Cutout.Colours?.Bounds ?? default;
        m_Outline = new Area(drawn.Min / Picture.UnitsPerWorldUnit, drawn.Max / Picture.UnitsPerWorldUnit);
        m_Prop.Opacity = 1;
        m_Prop.Art = placed.Art;
        m_Prop.Mirrored = placed.Mirrored;
        m_Block.Radius = MathF.Min(WidestBlock, (placed.Art.Solid.X + placed.Art.Solid.Y) / 2);
        m_Block.Offset = new Vector2(Askew, m_Block.Radius + Askew);
        m_Block.Enabled = m_Block.Radius > 0;
    }

    protected override void OnLateFrame()
    {
        float wanted = Cover.HidesHero(Position, m_Outline) ? SeeThrough : 1;
        m_Prop.Opacity = Maths.MoveTowards(m_Prop.Opacity, wanted, Clock.Delta / FadeSeconds);
    }
}
