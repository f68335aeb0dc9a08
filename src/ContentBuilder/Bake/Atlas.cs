/*
 * Collects recorded drawings under names and paints them onto square pages the first time a
 * picture is asked for. Add only records, while Find and Image both go through Paint, which packs
 * the distinct drawings, notes their places in m_Sprites and then makes the pages from them. Make
 * each Add before the first Find or Image, because Paint returns at once when a page exists.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>Named pictures on pages, to be looked at. Equal pictures are painted once, whatever their names.</summary>
public sealed class Atlas(int size, float scale)
{
    public readonly float Scale = scale;
    readonly Dictionary<string, string> m_Names = [];
    readonly Dictionary<string, Drawing> m_Drawings = [];   // by what they look like
    readonly Dictionary<string, Sprite> m_Sprites = [];
    readonly List<SKImage> m_Pages = [];

    /// <summary>Adds a part as two pictures: NAME.o (silhouette) and NAME (colours).</summary>
    public void Add(string name, Part part)
    {
        if (part.HasOutline) Add(name + ".o", part.OutlineBounds(), canvas => Painter.Outline(canvas, part));
        if (part.Shapes.Count > 0) Add(name, part.FillBounds(), canvas => Painter.Fill(canvas, part));
    }

    /// <summary>
    /// A name used twice points to the later drawing; the earlier one stays in m_Drawings and still
    /// takes its place on a page.
    /// </summary>
    public void Add(string name, SKRect bounds, Action<SKCanvas> draw)
    {
        var drawing = new Drawing(bounds, draw);
        m_Drawings.TryAdd(drawing.Looks, drawing);
        m_Names[name] = drawing.Looks;
    }

    public Sprite? Find(string name)
    {
        Paint();
        return m_Names.TryGetValue(name, out var looks) ? m_Sprites[looks] : null;
    }

    public SKImage Image(int page)
    {
        Paint();
        return m_Pages[page];
    }

    void Paint()
    {
        if (m_Pages.Count > 0) return;
        var packing = new Packing(size, size);
        foreach (var (looks, drawing) in m_Drawings.OrderByDescending(entry => entry.Value.Bounds.Height)
            .ThenByDescending(entry => entry.Value.Bounds.Width))
        {
            var (page, place) = packing.Add(drawing.Pixels(Scale));
            // The pivot is where the drawing's own origin falls, counted from the picture's
            // corner: a left edge of -10 at scale 2 gives 20.
            m_Sprites[looks] = new(page, place, new(-drawing.Bounds.Left * Scale, -drawing.Bounds.Top * Scale));
        }
        // Without drawings DefaultIfEmpty gives 0, so one blank page is still made, and the count
        // of pages can tell that painting is done.
        for (int page = 0; page <= m_Sprites.Values.Select(sprite => sprite.Page).DefaultIfEmpty().Max(); page++) m_Pages.Add(Page(page));
    }

    SKImage Page(int page)
    {
        using var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        foreach (var (looks, sprite) in m_Sprites.Where(entry => entry.Value.Page == page))
            m_Drawings[looks].Paint(canvas, sprite.Rect, Scale);
        return SKImage.FromBitmap(bitmap);
    }
}
