using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>A figure as a single picture, for the box of 100 that all icons share.</summary>
public sealed class Portrait
{
    const float Box = 100, Face = 132, Rim = 4;   // units
    readonly Figure m_Figure;
    readonly Pose m_Pose;

    public Portrait(Figure figure)
    {
        m_Figure = figure;
        m_Pose = new(figure.Rig);
        if (figure.Rig.Find("idle") is { } idle) m_Pose.Apply(idle, .2f);
        m_Pose.Solve();
    }

    public static readonly SKRect Bounds = new(-Box / 2, -Box / 2, Box / 2, Box / 2);

    /// <summary>The square around the place "portrait".</summary>
    public void Head(SKCanvas canvas) => Draw(canvas, m_Pose.Position("portrait"), Face);

    /// <summary>All of it.</summary>
    public void Whole(SKCanvas canvas)
    {
        var all = Shown().Select(s => m_Pose[s.Slot.Bone].MapRect(s.Part.Bounds())).Aggregate(SKRect.Union);
        Draw(canvas, new(all.MidX, all.MidY), MathF.Max(all.Width, all.Height) + Rim);
    }

    IEnumerable<(Slot Slot, Part Part)> Shown() =>
        from slot in m_Figure.Rig.Slots
        where m_Pose.Shown(slot) != "off" && m_Figure.Skins[0].Pictures.ContainsKey((slot.Name, ""))
        let part = m_Figure.Skins[0].Pictures[(slot.Name, "")]
        where part.Shapes.Count > 0
        select (slot, part);

    void Draw(SKCanvas canvas, SKPoint middle, float size)
    {
        canvas.Scale(Box / size);
        canvas.Translate(-middle.X, -middle.Y);
        foreach (var paint in new Action<SKCanvas, Part>[] { Painter.Outline, Painter.Fill })
            foreach (var (slot, part) in Shown())
            {
                canvas.Save();
                canvas.Concat(m_Pose[slot.Bone]);
                paint(canvas, part);
                canvas.Restore();
            }
    }
}
