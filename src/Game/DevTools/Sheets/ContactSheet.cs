using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Things of one kind in a grid, each with its name below it.</summary>
public abstract class ContactSheet
{
    const float CaptionHeight = 30;
    const float CaptionSize = 14;
    const float Gap = 3;

    static readonly Color s_Back = Color.FromHex(0x221a3a);
    static readonly Color s_Cell = Color.FromHex(0x8fa88a);

    public abstract IEnumerable<string> Names { get; }

    /// <summary>The pixels that one thing gets.</summary>
    protected abstract Vector2 CellSize { get; }

    public Bitmap? Draw(string[] names)
    {
        Array.ForEach(names, Prepare);
        var step = CellSize + new Vector2(2 * Gap, 2 * Gap + CaptionHeight);
        int columns = Math.Min(names.Length, (int)MathF.Ceiling(MathF.Sqrt(names.Length * step.Y / step.X)));
        var size = step * new Vector2(columns, (names.Length + columns - 1) / columns);
        return Screen.Paint((int)size.X, (int)size.Y, painter =>
        {
            painter.Fill(new Area(Vector2.Zero, size), Matrix3x2.Identity, s_Back);
            foreach (var (index, name) in names.Index())
            {
                var corner = new Vector2(index % columns * step.X + Gap, size.Y - index / columns * step.Y - Gap - CellSize.Y);
                DrawCell(painter, name, new Area(corner, corner + CellSize));
            }
        });
    }

    /// <summary>The names of the art in a folder of the pack, without that folder.</summary>
    protected static IEnumerable<string> ArtIn(string folder) =>
        Assets.PathsIn(folder).Select(path => path[(folder.Length + 1)..]);

    /// <summary>Draws something of the world so that an area around it fills the cell, though no larger than it was painted.</summary>
    protected static void Frame(Painter painter, Drawable drawable, in Area around, in Area cell)
    {
        const float MostPixelsPerUnit = 150;
        var fits = cell.Size / around.Size;
        float scale = MathF.Min(MostPixelsPerUnit, MathF.Min(fits.X, fits.Y));
        painter.View = around.MapTo(Area.Around(cell.Center, around.Size * scale));
        drawable.Paint(painter);
        drawable.Object.DestroyNow();
    }

    /// <summary>For what must be done before the sheet is painted.</summary>
    protected virtual void Prepare(string name) { }

    protected abstract void DrawThing(Painter painter, string name, in Area cell);

    void DrawCell(Painter painter, string name, in Area cell)
    {
        painter.View = Matrix3x2.Identity;
        painter.Fill(cell, Matrix3x2.Identity, s_Cell);
        painter.PushClip(cell, Matrix3x2.Identity);
        DrawThing(painter, name, cell);
        painter.PopClip();

        var caption = new SceneObject(name).Add<Label>();
        caption.Object.GetOrAdd<Rect>().Size = new Vector2(cell.Width, CaptionHeight);
        caption.Lettering = "body-night";
        caption.FontSize = CaptionSize;
        caption.Fit = TextFit.Shrink;
        caption.Text = InTwoLines(name);
        painter.View = Matrix3x2.CreateTranslation(cell.Center.X, cell.Min.Y - CaptionHeight / 2);
        Layouts.Rebuild();
        caption.Paint(painter);
        caption.Object.DestroyNow();
    }

    static string InTwoLines(string path) => path.Contains('/') ? path.Insert(path.LastIndexOf('/') + 1, "\n") : path;
}
