/*
 * Draws one eye from one line of art. The fields read place, radii and side when the eye is made;
 * Draw then picks a drawing by the reader's mood and lays the brow over it. Shapes pile up in the
 * brush's part in the order of the calls, so later ones cover earlier ones. Other options are read
 * only by the drawing that needs them.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>An eye that knows every mood, so that an author draws a face once.</summary>
/// <remarks>
/// eye x,y rx,ry [iris=] [look=dx,dy] [lid=drop,anger] [skin=] [brow=anger,height] [browcol=] [white=] [pupil=size] [lash=1] [side=-1].
/// Anger above 0 slants lid and brow to a glare, below 0 to worry; side=-1 is the eye further left.
/// </remarks>
sealed class Eye(Brush brush, ArtReader art, ShapeText text)
{
    /// <summary>
    /// How far the middle of a shut eye's line leaves its ends, as a share of the upright radius:
    /// down for a blink, up when happy.
    /// </summary>
    const float ShutSag = 0.42f;
    const float PenWidth = 3.6f;

    static readonly SKColor s_Pupil = SKColor.Parse("1B0F26");
    static readonly SKColor s_LidShade = SKColor.Parse("8C7BC8").WithAlpha(90);
    static readonly SKColor s_Chalk = SKColor.Parse("F7E9D4");

    readonly SKPoint m_At = text.Point(0);
    readonly SKPoint m_Size = text.Point(1);
    /// <summary>
    /// Only the sign counts. It mirrors whatever differs between the inner and the outer end of the
    /// eye.
    /// </summary>
    readonly float m_Side = MathF.Sign(ArtReader.Number(text.Option("side", "1")));

    /// <summary>
    /// Without skin= the name "skin" must be among the reader's colours, or Color throws.
    /// </summary>
    SKColor Skin => art.Color(text.Option("skin", "skin"));

    /// <summary>Shut eyes are lines: dark on light faces, light on dark ones.</summary>
    SKColor Pen => IsDark(Skin) ? s_Chalk : Style.Ink;

    public void Draw()
    {
        switch (art.Mood)
        {
            case Mood.Blink: DrawShut(ShutSag); break;
            case Mood.Happy: DrawShut(-ShutSag); break;
            case Mood.Hurt: DrawSqueezed(); break;
            case Mood.Dead: DrawCrossed(); break;
            default: DrawOpen(); break;
        }
        if (text.Options.TryGetValue("brow", out string? brow)) DrawBrow(ArtReader.Point(brow));
    }

    static bool IsDark(SKColor color)
    {
        // Lightness runs from 0 to 100: the grey 404040 has about 25 and is dark, 808080 has about
        // 50 and is not.
        color.ToHsl(out _, out _, out float light);
        return light < 38;
    }

    /// <summary>A point by shares of the eye's radii from its middle.</summary>
    SKPoint Point(float x, float y) => new(m_At.X + m_Size.X * x, m_At.Y + m_Size.Y * y);

    /// <summary>
    /// Unlike Point, this leaves out the eye's middle, so it serves for sizes and offsets.
    /// </summary>
    SKPoint Radii(float x, float y) => new(m_Size.X * x, m_Size.Y * y);

    /// <summary>
    /// The ink oval sits 1.1 higher and is 1.9 taller than the white, so 3.0 of it shows above and
    /// 0.8 below. The white must come before the Inside shapes, which are seen only within it.
    /// </summary>
    void DrawOpen()
    {
        // The ink is heavier above, which makes a lash line.
        brush.Plain(Forms.Oval(new(m_At.X, m_At.Y - 1.1f), new(m_Size.X + 1.7f, m_Size.Y + 1.9f)), Style.Ink);
        // Drawn before the white, which covers the root of the lash. The option's presence is
        // enough, whatever its value.
        if (text.Options.ContainsKey("lash")) DrawLash();

        var white = art.Color(text.Option("white", "FFFFFF"));
        brush.Plain(Forms.Oval(m_At, m_Size), white);
        brush.Inside(Forms.Oval(Point(0, -0.95f), Radii(1.2f, 0.55f)), s_LidShade);

        float pupil = ArtReader.Number(text.Option("pupil", "0.84"));
        // With pupil=0 there is no iris; a dark eye then gets a single glint instead.
        if (pupil == 0 && IsDark(white)) brush.Inside(Forms.Oval(Point(-0.3f, -0.45f), Radii(0.3f, 0.27f)), SKColors.White);
        if (pupil > 0) DrawIris(pupil);

        var lid = ArtReader.Point(text.Option("lid", "0,0"));
        // An angry mood only strengthens the author's lid: 0.4,10 becomes 0.4,20.
        if (art.Mood == Mood.Angry) lid = new SKPoint(MathF.Max(lid.X, 0.27f), MathF.Max(lid.Y, 20));
        if (lid.X > 0) DrawLid(drop: lid.X, anger: lid.Y);
    }

    void DrawIris(float share)
    {
        var color = art.Color(text.Option("iris", "iris"));
        var look = ArtReader.Point(text.Option("look", "0.18,0.05"));
        var middle = Point(look.X, look.Y);
        var iris = Radii(share, share);
        Dot(default, iris, color);
        Dot(new(0, iris.Y * 0.45f), new(iris.X * 0.7f, iris.Y * 0.4f), Style.Light(color, 0.45f));
        Dot(new(0, -iris.Y * 0.08f), new(iris.X * 0.58f, iris.Y * 0.62f), s_Pupil);
        // Both glints are sized by the eye and not by the share, so a small iris keeps them whole.
        Dot(Radii(-0.24f, -0.3f), Radii(0.27f, 0.25f), SKColors.White);
        Dot(Radii(0.26f, 0.3f), Radii(0.13f, 0.11f), SKColors.White.WithAlpha(210));

        void Dot(SKPoint offset, SKPoint radii, SKColor paint) => brush.Inside(Forms.Oval(middle + offset, radii), paint);
    }

    void DrawLid(float drop, float anger)
    {
        // Drop 0 is the top of the eye and 1 the bottom: with the middle at 50, a radius of 10 and
        // a drop of 0.27, the edge lies at 45.4.
        float edge = m_At.Y - m_Size.Y + 2 * m_Size.Y * drop;
        Band(edge - m_Size.Y, m_Size.Y * 2, Skin);
        Band(edge, 3, Style.Ink);

        void Band(float y, float height, SKColor color)
        {
            var band = Forms.Box(new(m_At.X, y), new((m_Size.X + 4) * 2.4f, height));
            // Both bands turn about the same point on the edge, so the ink stays on the rim of the
            // skin. Multiplying by the side makes anger lower the inner end of either eye.
            band.Transform(SKMatrix.CreateRotationDegrees(-anger * m_Side, m_At.X, edge));
            brush.Inside(band, color);
        }
    }

    void DrawLash() =>
        brush.Line(Style.Ink, 2.6f, sharp: false, Point(0.7f * m_Side, -0.75f), Point(1.15f * m_Side, -0.8f), Point(1.5f * m_Side, -1.1f));

    void DrawShut(float sag)
    {
        brush.Plain(Forms.Oval(m_At, m_Size), Style.Shade(Skin, 0.12f).WithAlpha(150));
        brush.Line(Pen, 3.2f, sharp: false, Point(-1, 0.15f), Point(0, 0.15f) + Radii(0, sag), Point(1, 0.15f));
    }

    void DrawSqueezed()
    {
        // The tip of the angle points inward and its arms open outward.
        float outward = 0.8f * m_Side;
        brush.Line(Pen, PenWidth, sharp: true, Point(outward, -0.55f), Point(-outward, 0), Point(outward, 0.55f));
    }

    void DrawCrossed()
    {
        brush.Line(Pen, PenWidth, sharp: true, Point(-0.75f, -0.55f), Point(0.75f, 0.55f));
        brush.Line(Pen, PenWidth, sharp: true, Point(0.75f, -0.55f), Point(-0.75f, 0.55f));
    }

    void DrawBrow(SKPoint brow)
    {
        var (turn, lift) = art.Mood switch
        {
            Mood.Angry => (16, -3),
            Mood.Hurt => (-22, 0),
            Mood.Dead => (-14, 0),
            Mood.Happy => (-4, 3),
            _ => (0, 0),
        };
        // The mood adds to the author's values: brow=10,4 when angry turns by 26 degrees and sits
        // 1 above the eye, since a lift of -3 lowers it.
        float y = m_At.Y - m_Size.Y - brow.Y - lift;
        var path = Forms.Limb(new(Point(-1.05f * m_Side, 0).X, y), 4.4f, new(Point(m_Side, 0).X, y), 2.6f);
        path.Transform(SKMatrix.CreateRotationDegrees(-(brow.X + turn) * m_Side, m_At.X, y));
        brush.Plain(path, art.Color(text.Option("browcol", "hair-")));
    }
}
