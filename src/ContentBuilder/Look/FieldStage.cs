/*
 * Builds battlefield scenes on a canvas in two ways. Cover, Effect and Wall paint at once, so the
 * order of their calls decides what lies on top. Both forms of Stand only put a drawing into a
 * shared list, and DrawStanding paints that list by depth and empties it. Ground therefore comes
 * before DrawStanding, and effects that belong above the figures come after it.
 */
using Gildrun.ContentBuilder.Effects;
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>A piece of battlefield on a poster. Sizes are those of a window 720 wide.</summary>
public sealed class FieldStage(SKCanvas canvas, ArtBook figures, FigureView view, FxBook effects)
{
    /// <summary>
    /// With 6.5 world units across 720 pixels, World is about 110.8, Tile 1.11 and Unit 0.74.
    /// </summary>
    public const int Width = 720, Height = 1280;
    // screen pixels of a world unit, a ground pixel and an art unit
    public const float World = Width / 6.5f, Tile = World / 100, Unit = World / 150;
    static readonly SKSamplingOptions s_Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    readonly List<(float Y, Action Draw)> m_Standing = [];

    public void Cover(GroundTile ground, float x, float y, float scale)
    {
        using var image = SKImage.FromBitmap(ground.Picture);
        var place = SKMatrix.CreateScale(scale, scale).PostConcat(SKMatrix.CreateTranslation(x, y));
        using var shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, s_Smooth, place);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    void Show(Part part, SKPoint at, float scale, bool mirrored, bool outline = true, bool fill = true)
    {
        canvas.Save();
        canvas.Translate(at);
        // A negative scale flips the part about the point where it stands.
        canvas.Scale(mirrored ? -scale : scale, scale);
        if (outline) Painter.Outline(canvas, part);
        if (fill) Painter.Fill(canvas, part);
        canvas.Restore();
    }

    void Shadow(SKPoint at, float width, float height)
    {
        using var paint = new SKPaint { Color = Style.Ink.WithAlpha(58), IsAntialias = true };
        canvas.DrawOval(at.X, at.Y, width, height, paint);
    }

    public void Stand(Prop prop, SKPoint at, float scale = Unit, bool mirrored = false)
    {
        // A prop with no solid width sorts 8 higher: at 600 it counts as 592, so a figure at 595
        // is drawn over it.
        m_Standing.Add((at.Y - (prop.Solid.X == 0 ? 8 : 0), Draw));

        void Draw()
        {
            if (prop.Shadow.X > 0) Shadow(new(at.X + 9 * scale, at.Y + 2 * scale), prop.Shadow.X * scale, prop.Shadow.Y * scale);
            Show(prop.Part, at, scale, mirrored);
        }
    }

    public void Stand(string figure, string clip, float time, SKPoint at, bool left = false, float size = Unit)
    {
        // The pose is taken now and only its painting waits.
        var moment = view.At(figures.Figures[figure], clip, time);
        m_Standing.Add((at.Y, Draw));

        void Draw()
        {
            if (moment.Figure.Kind != "thing") Shadow(new(at.X + 3, at.Y + 1), view.Area(moment, size).Width * 0.3f, 8);
            view.Draw(canvas, moment, at, size, left: left);
        }
    }

    /// <summary>What stands further down hides what stands behind it.</summary>
    public void DrawStanding()
    {
        // The sort is stable, so things at the same height keep the order in which they were
        // added. Each shadow is painted with its owner and can fall on what stands behind.
        foreach (var (_, draw) in m_Standing.OrderBy(standing => standing.Y)) draw();
        m_Standing.Clear();
    }

    public void Effect(string name, float x, float y, float turn = 0, int frame = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // Turning after the move keeps x, y as the pivot.
        canvas.RotateDegrees(turn);
        canvas.Scale(Unit);
        effects.Effects[name].Draw(canvas, frame);
        canvas.Restore();
    }

    /// <summary>All outlines of a run come first, so that its pieces melt into one.</summary>
    public void Wall(IEnumerable<Placed> run, float scale = Unit)
    {
        // The run is walked twice, so it is stored first and a lazy sequence is evaluated only
        // once.
        var pieces = run.ToArray();
        foreach (var (prop, at, mirrored) in pieces) Show(prop.Part, at, scale, mirrored, fill: false);
        foreach (var (prop, at, mirrored) in pieces) Show(prop.Part, at, scale, mirrored, outline: false);
    }
}
