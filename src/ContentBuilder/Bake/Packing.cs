using Gildrun.ContentBuilder.Text;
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
    public SKSizeI Used => new((Array.FindLastIndex(m_Tops, t => t > 0) + 1) * Cell, m_Tops.Max() * Cell);

    public (int Page, SKRectI Place) Add(SKSizeI size)
    {
        int across = Cells(size.Width), down = Cells(size.Height), place = 0, top = int.MaxValue;
        if (across > m_Tops.Length || down > height / Cell)
            throw new ContentException($"a picture of {size.Width} x {size.Height} pixels is larger than a page");
        for (int x = 0; x + across <= m_Tops.Length; x++)
        {
            var under = 0;
            foreach (var one in m_Tops.AsSpan(x, across)) under = Math.Max(under, one);
            if (under < top) (place, top) = (x, under);
        }
        if (top + down > height / Cell)
        {
            m_Page++;
            Array.Clear(m_Tops);
            (place, top) = (0, 0);
        }
        m_Tops.AsSpan(place, across).Fill(top + down);
        return (m_Page, SKRectI.Create(place * Cell + Margin, top * Cell + Margin, size.Width, size.Height));
    }

    static int Cells(int pixels) => (pixels + 2 * Margin + Cell - 1) / Cell;
}
