/*
 * Arranges moments in rows that wrap at a fixed width and paints them twice on one poster. The
 * constructor measures each moment and fixes its x, while heights are worked out from the finished
 * rows. Draw then runs the same layout for the coloured upper half and the black lower half, so
 * the two can be compared place by place.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>Many figures in rows, at game size with their names and once more as black silhouettes.</summary>
public sealed class Gallery
{
    const int Width = 1500, Margin = 14, Title = 22, Narrowest = 84;
    static readonly SKColor s_Grass = SKColor.Parse("A9D184"), s_Paper = SKColor.Parse("E9EEF2");

    /// <summary>A moment, what it covers around its feet, and where these stand in the row.</summary>
    sealed record Cell(Moment Moment, SKRect Area, float X);

    readonly FigureView m_View;
    readonly float m_Size;
    readonly List<List<Cell>> m_Rows = [[]];

    public Gallery(FigureView view, IEnumerable<Moment> moments, float size)
    {
        m_View = view;
        m_Size = size;
        float x = Margin;
        foreach (var moment in moments)
        {
            var area = view.Area(moment, size);
            // The minimum width leaves room for the name under a thin figure.
            var width = Math.Max(area.Width, Narrowest);
            if (x + width > Width) { m_Rows.Add([]); x = Margin; }
            // The covered area is centred in its cell, not the feet. An area from -20 to 20 in a
            // cell of 84 at x = 14 gets its feet at 14 + 22 + 20 = 56.
            m_Rows[^1].Add(new(moment, area, x + (width - area.Width) / 2 - area.Left));
            x += width + Margin;
        }
    }

    /// <summary>
    /// The figure that reaches highest decides how far below the row's top the common ground line
    /// lies.
    /// </summary>
    static float Above(List<Cell> row) => row.Max(cell => -cell.Area.Top) + Margin;

    /// <summary>
    /// Rounded to whole pixels here, so that the sum for the poster and the steps between rows
    /// agree.
    /// </summary>
    static int Height(List<Cell> row) => (int)(Above(row) + row.Max(cell => cell.Area.Bottom) + Title);

    public Poster Draw()
    {
        int height = m_Rows.Sum(Height);
        var poster = new Poster(Width, height * 2, s_Grass);
        using var paper = new SKPaint { Color = s_Paper };
        poster.Canvas.DrawRect(0, height, Width, height, paper);
        Draw(poster, 0, false);
        Draw(poster, height, true);
        // The caller owns the poster and has to dispose of it.
        return poster;
    }

    void Draw(Poster poster, int top, bool black)
    {
        foreach (var row in m_Rows)
        {
            foreach (var cell in row) Draw(poster, cell, new(cell.X, top + Above(row)), top + Height(row) - 5, black);
            top += Height(row);
        }
    }

    void Draw(Poster poster, Cell cell, SKPoint feet, float title, bool black)
    {
        if (!black) poster.Shadow(feet, cell.Area.Width * 0.3f);
        m_View.Draw(poster.Canvas, cell.Moment, feet, m_Size, black);
        // Silhouettes get neither shadow nor name, so that only the shape counts.
        if (black) return;
        var name = cell.Moment.Figure.Name;
        var skin = cell.Moment.Skin;
        poster.Text(skin == "default" ? name : name + " " + skin, feet.X, title, 12);
    }
}
