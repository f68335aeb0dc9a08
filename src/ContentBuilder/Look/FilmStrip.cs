/*
 * Lays out twelve frames of a clip in equal cells on a common ground line. The constructor poses
 * and measures all frames first, so Width and Height are known before a poster exists. Draw then
 * paints the strip at a given top, with its signals and a title line.
 */
using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>The frames of one clip side by side; a red bar marks an event.</summary>
public sealed class FilmStrip
{
    const int Frames = 12, Title = 18;
    const float Size = 0.8f;
    /// <summary>
    /// The atlas scale for the view passed in: 0.8 * 1.5 = 1.2 atlas pixels per unit, finer than
    /// the frames are drawn.
    /// </summary>
    public const float Scale = Size * 1.5f;

    readonly FigureView m_View;
    readonly Clip m_Clip;
    readonly Moment[] m_Moments;
    readonly SKRect m_Area;

    public FilmStrip(FigureView view, Figure figure, Clip clip)
    {
        m_View = view;
        m_Clip = clip;
        // A loop ends where it begins, so its frames run from 0 to 11/12. Other clips run from 0
        // to 1 and include their last pose.
        var last = clip.Loops ? Frames : Frames - 1f;
        m_Moments = [.. Enumerable.Range(0, Frames).Select(i => view.At(figure, clip.Name, i / last))];
        // The union over all frames gives one cell size, so movement within the clip stays visible
        // and nothing leaves the strip's measured height.
        m_Area = m_Moments.Select(moment => view.Area(moment, Size)).Aggregate(SKRect.Union);
    }

    int Cell => (int)m_Area.Width + 8;
    public int Width => Cell * Frames;
    public int Height => (int)MathF.Max(m_Area.Bottom, 4) - (int)m_Area.Top + Title + 4;

    public void Draw(Poster poster, int top)
    {
        // The area's top is negative above the feet, so subtracting it puts the highest point just
        // below the title.
        var ground = top + Title - m_Area.Top;
        using var line = new SKPaint { Color = Style.Ink.WithAlpha(50) };
        using var mark = new SKPaint { Color = SKColors.Red.WithAlpha(150) };
        poster.Canvas.DrawLine(0, ground, Width, ground, line);
        for (int i = 0; i < Frames; i++) m_View.Draw(poster.Canvas, m_Moments[i], new(i * Cell - m_Area.Left + 4, ground), Size);
        // Frames are centred half a cell in, so in a clip that does not loop a signal at time 1
        // falls at 11.5 cells, in the last frame.
        foreach (var signal in m_Clip.Signals)
            poster.Canvas.DrawRect((signal.Time * (Frames - 1) + 0.5f) * Cell, top + Title, 3, Height - Title, mark);
        var signals = string.Join(", ", m_Clip.Signals.Select(signal => "!" + signal.Name));
        poster.Text($"{m_Clip.Name}  {m_Clip.Seconds:0.##} s{(m_Clip.Loops ? ", loop" : "")}  {signals}",
            6, top + 14, 13, SKTextAlign.Left);
    }
}
