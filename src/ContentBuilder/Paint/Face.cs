/*
 * Turns the words of an eye or mouth line into shapes that the brush adds to its part. Eye and the
 * public Mouth look at the reader's mood first: Eye chooses one of several drawings and then adds
 * the brow, while Mouth swaps the author's kind for another and hands it to the private Mouth.
 * Nothing is kept between calls. The order of calls matters throughout, because later shapes cover
 * earlier ones and Inside shapes are seen only within the form before them.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Eyes and mouths. They know every mood, so an author draws a face once.</summary>
public static class Face
{
    /// <summary>
    /// Plain gives one even colour without an outline; Inside also cuts the shape to the form it
    /// follows.
    /// </summary>
    const Finish Plain = Finish.Flat | Finish.NoInk, Inside = Plain | Finish.In;
    static readonly SKColor s_Pupil = SKColor.Parse("1B0F26"), s_LidShade = SKColor.Parse("8C7BC8").WithAlpha(90);
    static readonly SKColor s_Chalk = SKColor.Parse("F7E9D4");
    static readonly SKColor s_Gum = SKColor.Parse("7A1F33"), s_Tongue = SKColor.Parse("FF8795");

    /// <summary>eye x,y rx,ry [iris=] [look=dx,dy] [lid=drop,anger] [skin=] [brow=anger,height] [browcol=] [white=]
    /// [pupil=size] [lash=1] [side=-1].
    /// Anger above 0 slants lid and brow to a glare, below 0 to worry; side=-1 is the eye further left.</summary>
    public static void Eye(Brush brush, ArtReader art, ShapeText text)
    {
        SKPoint at = text.Point(0), size = text.Point(1);
        // Only the sign is kept, so the side can mirror offsets and angles without changing their
        // size.
        float side = MathF.Sign(ArtReader.N(text.Option("side", "1")));
        switch (art.Mood)
        {
            // Blink and Happy share one drawing; the sign of the last number bends the line down
            // or up.
            case Mood.Blink: Shut(brush, Skin(art, text), at, size, .42f); break;
            case Mood.Happy: Shut(brush, Skin(art, text), at, size, -.42f); break;
            case Mood.Hurt: Squeezed(brush, Pen(Skin(art, text)), at, size, side); break;
            case Mood.Dead: Crossed(brush, Pen(Skin(art, text)), at, size); break;
            default: Open(brush, art, text, at, size, side); break;
        }
        // Comes after the switch, so the brow lies on top in every mood; without brow= there is
        // none.
        if (text.Options.TryGetValue("brow", out var brow)) Brow(brush, art, text, at, size, side, ArtReader.Point(brow));
    }

    static SKColor Skin(ArtReader art, ShapeText text) => art.Color(text.Option("skin", "skin"));

    /// <summary>Shut eyes are lines: dark on light faces, light on dark ones.</summary>
    static SKColor Pen(SKColor skin) => IsDark(skin) ? s_Chalk : Style.Ink;

    static bool IsDark(SKColor color)
    {
        // Lightness runs from 0 to 100, so the grey 606060 with 37.6 is still dark and 626262 with
        // 38.4 is not.
        color.ToHsl(out _, out _, out var light);
        return light < 38;
    }

    /// <summary>
    /// Builds the eye from back to front: ink, lash, white, shade, iris, lid. The shapes from the
    /// shade onward are Inside ones, so the white has to be the last Plain form before them.
    /// </summary>
    static void Open(Brush brush, ArtReader art, ShapeText text, SKPoint at, SKPoint size, float side)
    {
        brush.Add(Forms.Oval(new(at.X, at.Y - 1.1f), new(size.X + 1.7f, size.Y + 1.9f)), Style.Ink, Plain);   // heavier above: a lash line
        if (text.Options.ContainsKey("lash")) Lash(brush, at, size, side);
        var white = art.Color(text.Option("white", "FFFFFF"));
        brush.Add(Forms.Oval(at, size), white, Plain);
        // The shade hangs from the top: with an upright radius of 20 its middle is 19 above the
        // eye's and its lower end 8 above.
        brush.Add(Forms.Oval(new(at.X, at.Y - size.Y * .95f), new(size.X * 1.2f, size.Y * .55f)), s_LidShade, Inside);
        var pupil = ArtReader.N(text.Option("pupil", "0.84"));
        // Zero means an eye without an iris. On a dark white a glint keeps it alive; on a light
        // one nothing is added.
        if (pupil == 0 && IsDark(white))
            brush.Add(Forms.Oval(new(at.X - size.X * .3f, at.Y - size.Y * .45f), new(size.X * .3f, size.Y * .27f)), SKColors.White, Inside);
        if (pupil > 0)
            Iris(brush, art.Color(text.Option("iris", "iris")), at, size, pupil, ArtReader.Point(text.Option("look", "0.18,0.05")));
        var lid = ArtReader.Point(text.Option("lid", "0,0"));
        // These are lower limits, so a lid that the author drew further down or at a steeper slant
        // keeps its own values.
        if (art.Mood == Mood.Angry) lid = new(MathF.Max(lid.X, .27f), MathF.Max(lid.Y, 20));
        // A drop of 0 leaves the lid out, even if an anger is given with it.
        if (lid.X > 0) Lid(brush, Skin(art, text), at, size, lid, side);
    }

    /// <summary>
    /// The part is the share of the eye's radii that the iris fills, and the look shifts its middle
    /// by shares of the same radii. The side plays no role, so two eyes with the same look turn the
    /// same way.
    /// </summary>
    static void Iris(Brush brush, SKColor color, SKPoint eye, SKPoint size, float part, SKPoint look)
    {
        float x = eye.X + size.X * look.X, y = eye.Y + size.Y * look.Y, rx = size.X, ry = size.Y;
        void Dot(float dx, float dy, float w, float h, SKColor c) => brush.Add(Forms.Oval(new(x + dx, y + dy), new(w, h)), c, Inside);
        Dot(0, 0, rx * part, ry * part, color);
        Dot(0, ry * part * .45f, rx * part * .7f, ry * part * .4f, Style.Light(color, .45f));
        Dot(0, -ry * part * .08f, rx * part * .58f, ry * part * .62f, s_Pupil);
        // The two glints leave out the part, so they keep their size and place when the pupil
        // option shrinks the iris.
        Dot(-rx * .24f, -ry * .3f, rx * .27f, ry * .25f, SKColors.White);
        Dot(rx * .26f, ry * .3f, rx * .13f, ry * .11f, SKColors.White.WithAlpha(210));
    }

    static void Lid(Brush brush, SKColor skin, SKPoint eye, SKPoint size, SKPoint lid, float side)
    {
        // The edge runs from the top of the eye at 0 to the bottom at 1, so 0.5 puts it through
        // the middle. The width exceeds the eye's own, so that a slanted band still reaches both
        // sides.
        float edge = eye.Y - size.Y + 2 * size.Y * lid.X, width = (size.X + 4) * 2.4f;
        // Turning about the edge's middle keeps the drop unchanged there. The side flips the
        // angle, so that positive anger lowers the inner end of both eyes.
        var slant = SKMatrix.CreateRotationDegrees(-lid.Y * side, eye.X, edge);
        void Band(float y, float height, SKColor color)
        {
            var band = Forms.Box(new(eye.X, y), new(width, height));
            band.Transform(slant);
            brush.Add(band, color, Inside);
        }
        // The skin band is centred one radius above the edge and two radii high, so it ends just
        // at the edge, where the ink band follows on top.
        Band(edge - size.Y, size.Y * 2, skin);
        Band(edge, 3, Style.Ink);
    }

    static void Lash(Brush brush, SKPoint at, SKPoint size, float side) =>
        Line(brush, Style.Ink, 2.6f, false, new(at.X + size.X * .7f * side, at.Y - size.Y * .75f),
            new(at.X + size.X * 1.15f * side, at.Y - size.Y * .8f), new(at.X + size.X * 1.5f * side, at.Y - size.Y * 1.1f));

    static void Shut(Brush brush, SKColor skin, SKPoint at, SKPoint size, float sag)
    {
        // The white is not drawn here; a half-clear, darker skin tone marks the closed lid beneath
        // the line.
        brush.Add(Forms.Oval(at, size), Style.Shade(skin, .12f).WithAlpha(150), Plain);
        // The sag counts from the line's ends: with an upright radius of 10 they lie 1.5 below the
        // middle, and the line's centre lies 5.7 below for a sag of .42 or 2.7 above for -.42.
        float y = at.Y + size.Y * .15f;
        Line(brush, Pen(skin), 3.2f, false, new(at.X - size.X, y), new(at.X, y + size.Y * sag), new(at.X + size.X, y));
    }

    static void Squeezed(Brush brush, SKColor pen, SKPoint at, SKPoint size, float side)
    {
        // Multiplying by the side puts the tip at the inner end, so a pair of eyes squeezes
        // towards the nose.
        float x = size.X * .8f * side, y = size.Y * .55f;
        Line(brush, pen, 3.6f, true, new(at.X + x, at.Y - y), new(at.X - x, at.Y), new(at.X + x, at.Y + y));
    }

    static void Crossed(Brush brush, SKColor pen, SKPoint at, SKPoint size)
    {
        float x = size.X * .75f, y = size.Y * .55f;
        Line(brush, pen, 3.6f, true, new(at.X - x, at.Y - y), new(at.X + x, at.Y + y));
        Line(brush, pen, 3.6f, true, new(at.X + x, at.Y - y), new(at.X - x, at.Y + y));
    }

    static void Brow(Brush brush, ArtReader art, ShapeText text, SKPoint eye, SKPoint size, float side, SKPoint brow)
    {
        // Turn is added to the author's anger, and lift to the height. With brow=5,6 a hurt face
        // gets -17 degrees, which is worry, and a happy one gets 1 degree and a height of 9.
        var (turn, lift) = art.Mood switch
        {
            Mood.Angry => (16, -3f),
            Mood.Hurt => (-22, 0),
            Mood.Dead => (-14, 0),
            Mood.Happy => (-4, 3),
            _ => (0, 0f)
        };
        var y = eye.Y - size.Y - brow.Y - lift;
        // The thicker end, 4.4, is the inner one, and it reaches slightly past the eye.
        var path = Forms.Limb(new(eye.X - size.X * 1.05f * side, y), 4.4f, new(eye.X + size.X * side, y), 2.6f);
        path.Transform(SKMatrix.CreateRotationDegrees(-(brow.X + turn) * side, eye.X, y));
        // "hair-" is the colour named hair, one step darker; it must be known to the reader if
        // browcol= is missing.
        brush.Add(path, art.Color(text.Option("browcol", "hair-")), Plain);
    }

    /// <summary>mouth x,y half-width KIND: smile, flat, smirk, frown, cat, o, grin, fangs, teeth.</summary>
    public static void Mouth(Brush brush, ArtReader art, ShapeText text)
    {
        var kind = text.Values.Count > 2 ? text.Values[2] : "smile";
        // Fangs and teeth survive a happy or angry mood, but Hurt and Dead replace them too. A
        // misspelt kind therefore throws only in the moods that leave the author's kind in place.
        var wild = kind is "fangs" or "teeth";
        Mouth(brush, text.Point(0), text.Number(1), art.Mood switch
        {
            Mood.Happy => wild ? kind : "grin",
            Mood.Angry => wild ? kind : "teeth",
            Mood.Hurt => "wail",
            Mood.Dead => "tongue",
            _ => kind
        });
    }

    static void Mouth(Brush brush, SKPoint at, float w, string kind)
    {
        // Both directions are measured in half-widths, so one number scales the whole mouth; y
        // grows downward. With w at 10, P(0, .3f) lies 3 below the middle.
        SKPoint P(float x, float y) => new(at.X + x * w, at.Y + y * w);
        switch (kind)
        {
            case "smile": Stroke(brush, 2.8f, P(-1, -.3f), P(0, .3f), P(1, -.35f)); break;
            case "flat": Stroke(brush, 2.8f, P(-.8f, 0), P(.8f, -.05f)); break;
            case "smirk": Stroke(brush, 2.8f, P(-.9f, .1f), P(.2f, .25f), P(1, -.45f)); break;
            case "frown": Stroke(brush, 2.8f, P(-.9f, .35f), P(0, -.2f), P(.9f, .3f)); break;
            case "cat":
                // Two curves that meet at one point keep the peak between them sharp; a single
                // smooth curve would round it.
                Stroke(brush, 2.6f, P(-1, -.25f), P(-.5f, .25f), P(0, -.2f));
                Stroke(brush, 2.6f, P(0, -.2f), P(.5f, .25f), P(1, -.3f)); break;
            case "o": Hole(brush, Forms.Oval(at, new(w * .45f, w * .6f))); break;
            case "wail": Hole(brush, Blob(P(-.8f, .7f), P(-.45f, -.35f), P(.35f, -.4f), P(.8f, .6f), P(0, .4f))); break;
            case "tongue":
                // The mouth line comes first, so that the tongue hangs over it.
                Stroke(brush, 2.8f, P(-.9f, 0), P(.9f, 0));
                Rimmed(brush, Blob(P(.05f, .1f), P(.75f, .1f), P(.7f, .95f), P(.15f, .95f)), s_Tongue); break;
            case "teeth": Teeth(brush, at, w); break;
            case "grin" or "fangs": Laugh(brush, P, kind == "fangs"); break;
            default: throw new FormatException("unknown mouth " + kind);
        }
    }

    static void Laugh(Brush brush, Func<float, float, SKPoint> p, bool fangs)
    {
        // The flags belong to the points one by one: both ends of the upper lip and the first
        // lower point are corners, the others smooth.
        Hole(brush, Forms.Curve([p(-1, -.45f), p(0, -.25f), p(1, -.5f), p(.62f, .6f), p(-.45f, .65f)],
            [true, false, true, false, false], true));
        // Must follow the hole directly: the tongue reaches down to .75, below the mouth's points
        // at .6 and .65, and is cut off there.
        brush.Add(Blob(p(-.4f, .75f), p(.1f, .25f), p(.6f, .7f)), s_Tongue, Inside);
        if (!fangs)
        {
            // The row begins a little above the lip and is cut to the mouth, so no gum shows over
            // the teeth.
            brush.Add(Corners(p(-1, -.5f), p(0, -.35f), p(1, -.6f), p(.8f, -.1f), p(0, .05f), p(-.8f, -.05f)),
            SKColors.White, Inside); return;
        }
        // Fangs are Plain, so the mouth does not cut them and they may stand over its rim.
        brush.Add(Corners(p(-.75f, -.5f), p(-.2f, -.4f), p(-.42f, .25f)), SKColors.White, Plain);
        brush.Add(Corners(p(.25f, -.4f), p(.8f, -.5f), p(.55f, .22f)), SKColors.White, Plain);
    }

    static void Teeth(Brush brush, SKPoint at, float w)
    {
        Rimmed(brush, Forms.Box(at, new(w * 2, w * .85f), w * .38f), SKColors.White);
        Stroke(brush, 1.5f, new(at.X - w, at.Y), new(at.X + w, at.Y));
        // The uprights stop at .35 of the half-width, within the box, which reaches .425 up and
        // down.
        foreach (var x in new[] { -.45f, .05f, .55f })
            Stroke(brush, 1.5f, new(at.X + w * x, at.Y - w * .35f), new(at.X + w * x, at.Y + w * .35f));
    }

    static void Hole(Brush brush, SKPath path) => Rimmed(brush, path, s_Gum);

    /// <summary>A form with a thin line of its own: faces have no silhouette.</summary>
    static void Rimmed(Brush brush, SKPath path, SKColor color)
    {
        // The line goes under the fill, which hides its inner half and leaves about 1.6 as a rim.
        // The fill also has to be last, because Laugh cuts its tongue and teeth to it.
        brush.Add(Forms.Stroke(path, 3.2f), Style.Ink, Plain);
        brush.Add(path, color, Plain);
    }

    static void Stroke(Brush brush, float width, params SKPoint[] points) => Line(brush, Style.Ink, width, false, points);

    static void Line(Brush brush, SKColor pen, float width, bool sharp, params SKPoint[] points)
    {
        // The curve needs one flag for each point. It is only a guide for the stroke, so it can be
        // disposed here.
        using var along = Forms.Curve(points, [.. points.Select(_ => sharp)], false);
        brush.Add(Forms.Stroke(along, width), pen, Plain);
    }

    /// <summary>
    /// A new array holds only false, which makes all points smooth; Corners sets each flag to true.
    /// Both close the form.
    /// </summary>
    static SKPath Blob(params SKPoint[] points) => Forms.Curve(points, new bool[points.Length], true);
    static SKPath Corners(params SKPoint[] points) => Forms.Curve(points, [.. points.Select(_ => true)], true);
}
