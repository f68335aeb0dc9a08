/*
 * Draws popup samples on a contact sheet. Prepare shoots one sample by its name and keeps the
 * picture in m_Shots, from which DrawThing later stretches it over the cell. A name must be
 * prepared before it is drawn; where the shot is null, nothing is painted.
 */
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Every popup, as its samples fill it, in a window of the usual shape or another.</summary>
public sealed class PopupSheet(Arguments arguments) : ContactSheet
{
    readonly Dictionary<string, Bitmap?> m_Shots = [];

    public override IEnumerable<string> Names => PopupSamples.All.Select(sample => sample.FullName);

    protected override Vector2 CellSize { get; } =
        new(arguments.Number("width", Canvas.ColumnSize.X / 2), arguments.Number("height", Canvas.ColumnSize.Y / 2));

    protected override void Prepare(string name) =>
        m_Shots[name] = SampleCamera.Shoot(PopupSamples.Find(name)!, arguments, (int)CellSize.X, (int)CellSize.Y);

    protected override void DrawThing(Painter painter, string name, in Area cell)
    {
        if (m_Shots[name] is { } shot) painter.Stretch(shot.ToPicture(name), cell, Matrix3x2.Identity, Color.White);
    }
}
