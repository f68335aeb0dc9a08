/*
 * Fits each picture of the pack into its cell, with 10 pixels left free around it; one that does
 * not load leaves the cell empty.
 */
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Every icon, portrait and world.</summary>
public sealed class IconSheet : ContactSheet
{
    const float Margin = 10;

    public override IEnumerable<string> Names => ArtIn("Images");

    protected override Vector2 CellSize => new(120, 100);

    protected override void DrawThing(Painter painter, string name, in Area cell)
    {
        if (Assets.Load<Picture>(name) is { } picture) painter.Fit(picture, cell.Grown(-Margin), Matrix3x2.Identity, Color.White);
    }
}
