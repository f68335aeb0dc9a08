/*
 * Draws each figure of the pack in its idle pose, framed by the bounds in its data plus a small
 * margin. A figure that does not load leaves its cell empty.
 */
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Every figure, standing idle.</summary>
public sealed class FigureSheet : ContactSheet
{
    const float Margin = 0.15f;

    public override IEnumerable<string> Names => ArtIn("Figures");

    protected override Vector2 CellSize => new(160);

    protected override void DrawThing(Painter painter, string name, in Area cell)
    {
        if (Assets.Load<FigureData>(name) is not { } data) return;

        var figure = new SceneObject(name).Add<Figure>();
        figure.Data = data;
        figure.Play("idle");
        Frame(painter, figure, data.Bounds.Grown(Margin), cell);
    }
}
