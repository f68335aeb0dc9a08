/*
 * Draws one piece of still art and, if it has one, its shadow. Enlist puts the prop on the draw
 * list once for itself and once more through Shadows, and DrawPart then tells the two calls apart
 * by their part number.
 */
namespace Gildrun.Engine;

/// <summary>A tree, a rock or a lamp with its shadow, standing among the figures.</summary>
public sealed class Prop : Drawable
{
    // The light comes from the upper left.
    static readonly Vector2 s_ShadowShift = new Vector2(9, -2) / Picture.UnitsPerWorldUnit;

    public Prop()
    {
        Order = Orders.Standing;
        Stands = true;
    }

    public PropArt? Art { get; set; }
    public bool Mirrored { get; set; }

    protected override float DrawnRadius => Art?.Cutout.Colours?.Radius ?? 0;

    internal override void Enlist(DrawList list)
    {
        if (!IsSeenIn(list.View)) return;
        // Only a standing prop passes its height on the ground along; others pass null.
        list.Add(this, Order, Stands ? Position.Y : null);
        if (Art is { Shadow.X: > 0 }) Shadows.Enlist(list, this);
    }

    internal override void DrawPart(Painter painter, int part)
    {
        // An overlaid prop draws its shadow and pictures in one call. Art.Shadow holds half sizes,
        // hence the doubling.
        if (Art is { Shadow.X: > 0 } && (part == Shadows.Part || IsOverlaid))
            Shadows.Draw(painter, Art.Shadow * 2, Matrix3x2.CreateTranslation(s_ShadowShift) * DrawnPlace, Opacity);
        if (part != Shadows.Part) Draw(painter);
    }

    protected override void Draw(Painter painter)
    {
        var place = PlaceScaledBy(new Vector2(Mirrored ? -1 : 1, 1) / Picture.UnitsPerWorldUnit);
        // The outline goes first, so that the colours lie over it.
        if (Art?.Cutout.Outline is { } outline) painter.Draw(outline, place, Color);
        if (Art?.Cutout.Colours is { } colours) painter.Draw(colours, place, Color);
    }
}
