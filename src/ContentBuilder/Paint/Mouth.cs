/*
 * Draws a mouth from one parsed line of text, in the form that a mood calls for. Draw asks KindIn
 * for the kind, then strokes lips or builds closed forms from points given as shares of the
 * half-width, so a mouth scales with that one number while its line widths stay fixed. Closed
 * forms go through Rimmed, and details such as teeth and tongue follow the form they lie on.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>A mouth that knows every mood: mouth x,y half-width [smile|flat|smirk|frown|cat|o|grin|fangs|teeth].</summary>
sealed class Mouth(Brush brush, ShapeText text)
{
    const float LipWidth = 2.8f;

    static readonly SKColor s_Gum = SKColor.Parse("7A1F33");
    static readonly SKColor s_Tongue = SKColor.Parse("FF8795");

    /// <summary>
    /// A missing position throws, while a missing half-width counts as 0.
    /// </summary>
    readonly SKPoint m_At = text.Point(0);
    readonly float m_Half = text.Number(1);

    public void Draw(Mood mood)
    {
        string kind = KindIn(mood);
        switch (kind)
        {
            // y grows downwards, so a smile has its middle below its ends: with half-width 10 the
            // middle lies 3 under the mouth's point and the left end 3 above it.
            case "smile": Stroke(LipWidth, (-1, -0.3f), (0, 0.3f), (1, -0.35f)); break;
            case "flat": Stroke(LipWidth, (-0.8f, 0), (0.8f, -0.05f)); break;
            case "smirk": Stroke(LipWidth, (-0.9f, 0.1f), (0.2f, 0.25f), (1, -0.45f)); break;
            case "frown": Stroke(LipWidth, (-0.9f, 0.35f), (0, -0.2f), (0.9f, 0.3f)); break;
            case "o": Rimmed(Forms.Oval(m_At, new(m_Half * 0.45f, m_Half * 0.6f)), s_Gum); break;
            case "wail": Rimmed(Blob((-0.8f, 0.7f), (-0.45f, -0.35f), (0.35f, -0.4f), (0.8f, 0.6f), (0, 0.4f)), s_Gum); break;
            case "cat": DrawCat(); break;
            case "tongue": DrawTongue(); break;
            case "teeth": DrawTeeth(); break;
            case "grin": DrawGrin(); break;
            case "fangs": DrawFangs(); break;
            default: throw new FormatException("unknown mouth " + kind);
        }
    }

    /// <summary>
    /// A mood overrides the kind in the text, which is smile if none is given. Fangs stay when
    /// happy or angry, teeth stay when happy, and calm and blink change nothing. An unknown word
    /// passes through here and fails in Draw.
    /// </summary>
    string KindIn(Mood mood) => (mood, Usual: text.Values.ElementAtOrDefault(2) ?? "smile") switch
    {
        (Mood.Hurt, _) => "wail",
        (Mood.Dead, _) => "tongue",
        (Mood.Happy, not ("fangs" or "teeth")) => "grin",
        (Mood.Angry, not "fangs") => "teeth",
        var other => other.Usual,
    };

    void DrawCat()
    {
        // Two strokes that end in the same point, 0,-0.2, keep a peak there; one smooth stroke
        // through it would round it off.
        Stroke(2.6f, (-1, -0.25f), (-0.5f, 0.25f), (0, -0.2f));
        Stroke(2.6f, (0, -0.2f), (0.5f, 0.25f), (1, -0.3f));
    }

    void DrawTongue()
    {
        Stroke(LipWidth, (-0.9f, 0), (0.9f, 0));
        Rimmed(Blob((0.05f, 0.1f), (0.75f, 0.1f), (0.7f, 0.95f), (0.15f, 0.95f)), s_Tongue);
    }

    void DrawTeeth()
    {
        const float GapWidth = 1.5f;
        // With half-width 10 the box reaches 4.25 up and down, and the upright gaps stop at 3.5,
        // short of its edge.
        Rimmed(Forms.Box(m_At, new(m_Half * 2, m_Half * 0.85f), m_Half * 0.38f), SKColors.White);
        Stroke(GapWidth, (-1, 0), (1, 0));
        foreach (float x in (float[])[-0.45f, 0.05f, 0.55f]) Stroke(GapWidth, (x, -0.35f), (x, 0.35f));
    }

    void DrawGrin()
    {
        DrawLaugh();
        // The top edge lies slightly above the upper lip of DrawLaugh, so that no gum shows
        // between lip and teeth.
        brush.Inside(Corners((-1, -0.5f), (0, -0.35f), (1, -0.6f), (0.8f, -0.1f), (0, 0.05f), (-0.8f, -0.05f)), SKColors.White);
    }

    void DrawFangs()
    {
        DrawLaugh();
        brush.Plain(Corners((-0.75f, -0.5f), (-0.2f, -0.4f), (-0.42f, 0.25f)), SKColors.White);
        brush.Plain(Corners((0.25f, -0.4f), (0.8f, -0.5f), (0.55f, 0.22f)), SKColors.White);
    }

    void DrawLaugh()
    {
        var lips = Points([(-1, -0.45f), (0, -0.25f), (1, -0.5f), (0.62f, 0.6f), (-0.45f, 0.65f)]);
        // Only the two corners of the mouth are sharp; the flags follow the order of the points in
        // lips.
        Rimmed(Forms.Curve(lips, sharp: [true, false, true, false, false], closed: true), s_Gum);
        brush.Inside(Blob((-0.4f, 0.75f), (0.1f, 0.25f), (0.6f, 0.7f)), s_Tongue);
    }

    /// <summary>A form with a thin line of its own: faces have no silhouette.</summary>
    void Rimmed(SKPath path, SKColor color)
    {
        // The line reaches 1.6 to each side of the edge. The colour comes second and covers the
        // inner half, so the order matters.
        brush.Plain(Forms.Stroke(path, 3.2f), Style.Ink);
        brush.Plain(path, color);
    }

    void Stroke(float width, params (float X, float Y)[] shares) => brush.Line(Style.Ink, width, sharp: false, Points(shares));

    SKPath Blob(params (float X, float Y)[] shares) => Forms.Curve(Points(shares), new bool[shares.Length], closed: true);

    /// <summary>
    /// With all points sharp, Curve has no handles and draws straight edges.
    /// </summary>
    SKPath Corners(params (float X, float Y)[] shares) => Forms.Curve(Points(shares), [.. shares.Select(_ => true)], closed: true);

    /// <summary>Points by shares of the half-width from the mouth's middle.</summary>
    SKPoint[] Points((float X, float Y)[] shares) =>
        [.. shares.Select(share => new SKPoint(m_At.X + share.X * m_Half, m_At.Y + share.Y * m_Half))];
}
