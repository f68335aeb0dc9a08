/*
 * Paints a map's piece of ground with props on it and packs it as one sprite, described by page,
 * scale and sprites as a Sheet describes its own. Make draws Ground first and Furnish over it.
 * LooksOf only records Furnish, so its answer changes with the props and not with the ground. Both
 * rely on Props choosing the same things each time for the same map.
 */
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>A world as a piece of its battlefield in the air, 220 units wide:
/// "isle" among the shared drawings of the maps, and what the map's line "isle" puts on it.</summary>
public sealed class Isle(Map map, SKImage ground)
{
    const float Scale = 2, PropScale = 0.4f, GroundScale = 0.84f, Shade = 0.22f;
    static readonly SKRect s_Area = new(-120, -112, 120, 80);
    // from back to front
    static readonly SKPoint[] s_Stands = [new(-34, -8), new(38, -6), new(-76, 4), new(72, 8), new(4, 16), new(-38, 18)];
    static readonly SKSamplingOptions s_Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>What stands on it, which a change elsewhere can make look different.</summary>
    public static string LooksOf(Map map) => new Drawing(s_Area, canvas => Furnish(map, canvas)).Looks;

    public byte[] Make()
    {
        var size = new SKSizeI((int)(s_Area.Width * Scale), (int)(s_Area.Height * Scale));
        using var bitmap = new SKBitmap(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Scale);
            canvas.Translate(-s_Area.Left, -s_Area.Top);
            Ground(canvas);
            Furnish(map, canvas);
        }
        // The area of 240 x 192 units becomes 480 x 384 pixels, and its unit (0, 0) lands on the
        // pivot (240, 224).
        float[] sprite = [0, 0, size.Width, size.Height, -s_Area.Left * Scale, -s_Area.Top * Scale];
        var about = new { page = new[] { size.Width, size.Height }, scale = Scale, sprites = new[] { sprite } };
        return Sheet.Packed(Sheet.Text(about), bitmap.GetPixelSpan());
    }

    /// <summary>
    /// Paints the theme's isle, then covers its last shape again with the map's ground as a
    /// repeating texture. The order of shapes in that art therefore matters, and it needs at least
    /// one.
    /// </summary>
    void Ground(SKCanvas canvas)
    {
        var isle = new Part("isle");
        map.Theme.Art.Line(isle, "use isle", SKMatrix.Identity);
        Painter.Whole(canvas, isle);
        // Scaled first and then moved, so the shift counts in units: the ground's corner lies at
        // (-190, -160), and each of its pixels is 0.84 units wide.
        var place = SKMatrix.CreateScale(GroundScale, GroundScale).PostConcat(SKMatrix.CreateTranslation(-190, -160));
        using var cover = ground.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, s_Smooth, place);
        using var paint = new SKPaint { IsAntialias = true, Shader = cover };
        canvas.DrawPath(isle.Shapes[^1].Path, paint);
    }

    static void Furnish(Map map, SKCanvas canvas)
    {
        // Zip ends with the shorter list, so props after the sixth are left out, and fewer props
        // leave the front stands empty.
        foreach (var (prop, at) in Props(map).Zip(s_Stands)) Stand(canvas, prop, at);
    }

    /// <summary>What the author chose, or two of the highest things of the map and some others.</summary>
    static IEnumerable<Prop> Props(Map map)
    {
        var theme = map.Theme;
        if (map.LinesOf("isle").LastOrDefault() is { } line) return line.Read(() => Array.ConvertAll(line.Values, theme.Prop));

        // The map's seed makes the choice repeatable. One more or one less call of dice changes
        // the choices that come after it.
        var dice = new Random(map.Seed);
        var names = map.LinesOf("props").SelectMany(props => props.Words).Where(theme.Props.ContainsKey).Distinct();
        Prop[] all = [.. HighestFirst(names.Select(theme.Prop))];
        // Chance picks two of the four highest; sorting them again puts the higher one first, and
        // as the head of the list they get the two stands at the back.
        Prop[] high = [.. HighestFirst(all.Take(4).OrderBy(_ => dice.Next()).Take(2))];
        return [.. high, .. all.Except(high).Where(prop => prop.Shadow.X > 0).OrderBy(_ => dice.Next())];
    }

    static IEnumerable<Prop> HighestFirst(IEnumerable<Prop> props) => props.OrderByDescending(prop => prop.Part.Bounds().Height);

    static void Stand(SKCanvas canvas, Prop prop, SKPoint at)
    {
        using var shadow = new SKPaint { IsAntialias = true, Color = Style.Ink.WithAlpha((byte)(Shade * 255)) };
        canvas.Save();
        canvas.Translate(at);
        canvas.Scale(PropScale);
        canvas.DrawOval(4, 2, prop.Shadow.X, prop.Shadow.Y, shadow);
        Painter.Whole(canvas, prop.Part);
        canvas.Restore();
    }
}
