using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>Puts boxes on pages, each as far up as it goes. Places are whole cells,
/// so that pictures stay apart when a page is halved three times.</summary>
public sealed class Packing(int width, int height)
{
    public const int Cell = 8, Margin = 1;   // pixels
    readonly int[] m_Tops = new int[width / Cell];
    int m_Page;

    /// <summary>How much is used of the last page.</summary>
    public SKSizeI Used => new((Array.FindLastIndex(m_Tops, top => top > 0) + 1) * Cell, m_Tops.Max() * Cell);

    public (int Page, SKRectI Place) Add(SKSizeI size)
    {
        var across = Cells(size.Width);
        var down = Cells(size.Height);
        if (across > m_Tops.Length || down > height / Cell)
            throw new FormatException($"a picture of {size.Width} x {size.Height} pixels is larger than a page");

        var (place, top) = HighestPlace(across);
        if (top + down > height / Cell)
        {
            m_Page++;
            Array.Clear(m_Tops);
            place = 0;
            top = 0;
        }
        m_Tops.AsSpan(place, across).Fill(top + down);
        return (m_Page, SKRectI.Create(place * Cell + Margin, top * Cell + Margin, size.Width, size.Height));
    }

    static int Cells(int pixels) => (pixels + 2 * Margin + Cell - 1) / Cell;

    (int Column, int Top) HighestPlace(int across)
    {
        var best = (Column: 0, Top: int.MaxValue);
        for (int column = 0; column + across <= m_Tops.Length; column++)
        {
            int top = 0;
            foreach (int used in m_Tops.AsSpan(column, across)) top = Math.Max(top, used);
            if (top < best.Top) best = (column, top);
        }
        return best;
    }
}
