/*
 * Paints the logo in layers from back to front: wings and coin, a rim around the whole name, then
 * gold on each letter. Draw sets up one shifted and scaled space for these layers, so the tables
 * hold logo units and not pixels of the rectangle. Face turns a table entry into a placed path,
 * Together joins the paths so that Rim can treat the name as one shape, and Gild goes back to the
 * single letters. Rim must run before Gild, because it fills the letters too.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;
using static Gildrun.ContentBuilder.Interface.Boxes;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>The name of the game in flared letters of its own, gilded, before a winged coin.</summary>
public static class Logo
{
    // each letter with its place, size and turn
    static readonly (string Path, float X, float Y, float Size, float Turn)[] s_Letters =
    [
        ("M40 -20 L12 -16 C10 -24 4 -26 -2 -26 C-12 -26 -16 -14 -16 0 C-16 16 -10 26 2 26 C8 26 12 24 14 20 L14 16 L0 16"
            + " L0 -6 L44 -6 L44 34 C34 46 20 52 2 52 C-28 52 -46 32 -46 0 C-46 -32 -28 -52 0 -52 C24 -52 38 -40 40 -20 Z",
            -232, 12, 1.22f, -7),
        ("M-18 -50 L18 -50 Q13 0 18 50 L-18 50 Q-13 0 -18 -50 Z", -152, 0, 1.06f, -4),
        ("M-34 -50 L0 -50 Q-5 -10 -4 20 L20 20 L36 8 L36 50 L-34 50 Q-29 0 -34 -50 Z", -92, -6, 1.02f, -3),
        ("M-42 -50 L4 -50 C34 -50 46 -28 46 0 C46 28 34 50 4 50 L-42 50 Q-37 0 -42 -50 Z M-8 -22 Q-6 0 -8 22 L0 22"
            + " C12 22 15 12 15 0 C15 -12 12 -22 0 -22 Z", -6, -9, 1.02f, 0),
        ("M-42 -50 L10 -50 C34 -50 42 -36 42 -20 C42 -6 36 2 26 8 L48 50 L12 50 L-4 14 L-10 14 Q-10 34 -8 50 L-42 50"
            + " Q-37 0 -42 -50 Z M-10 -24 L-10 -8 L2 -8 C10 -8 12 -12 12 -16 C12 -20 10 -24 2 -24 Z", 84, -7, 1.02f, 2),
        ("M-44 -50 L-10 -50 Q-14 -20 -14 4 C-14 18 -8 22 0 22 C8 22 14 18 14 4 Q14 -20 10 -50 L44 -50 Q42 -20 42 6"
            + " C42 36 24 52 0 52 C-24 52 -42 36 -42 6 Q-42 -20 -44 -50 Z", 176, -1, 1.04f, 4),
        ("M-46 -50 L-14 -50 L14 0 Q14 -28 10 -50 L46 -50 Q41 0 46 50 L16 50 L-14 -2 Q-14 26 -10 50 L-46 50 Q-41 0 -46 -50 Z",
            278, 13, 1.2f, 7),
    ];

    /// <summary>
    /// Only the left wing is written down, from its lowest feather to its highest; Draw repeats
    /// each line with the word mirror for the right one.
    /// </summary>
    static readonly string[] s_Wing =
    [
        "blob E9C9BE -50,-40 -110,-44 -168,-62 -178,-46 -160,-26 -110,-14 -50,-16",
        "blob F3DACD -50,-56 -130,-70 -204,-102 -216,-84 -190,-54 -130,-32 -50,-30",
        "blob FAEADF -50,-76 -140,-106 -226,-154 -240,-136 -212,-94 -140,-56 -50,-46",
        "blob FFF9F0 -46,-98 -136,-146 -226,-208 -246,-196 -228,-142 -150,-88 -50,-66"
    ];

    static readonly string[] s_Coin =
    [
        "oval FFC53D 0,-92 82,82", "oval F09A1A 0,-92 64,64 flat noink", "oval FFD35A 2,-89 61,61 flat noink",
        "star F09A1A 2,-94 50,19 4 flat noink", "star FFF8E0 0,-98 50,19 4 flat noink"
    ];

    public static void Draw(SKCanvas canvas, SKRect rect)
    {
        canvas.Save();
        canvas.Translate(rect.MidX - 20, rect.MidY + 44);
        canvas.Scale(0.95f);
        Ornaments.Draw(canvas, 20, 8, [.. s_Wing, .. s_Wing.Select(word => word + " mirror"), .. s_Coin]);
        var faces = s_Letters.Select(Face).ToArray();
        using var name = Together(faces);
        Rim(canvas, name);
        foreach (var face in faces) Gild(canvas, face);
        canvas.Restore();
    }

    static SKPath Face((string Path, float X, float Y, float Size, float Turn) letter)
    {
        // Size, turn and place apply in this order, so a letter turns about its own origin and X
        // and Y stay unscaled. With 1.22, -7 and -232,12 the point 0,-50 becomes 0,-61, then about
        // -7.4,-60.5, and ends near -239.4,-48.5.
        using var raw = SKPath.ParseSvgPathData(letter.Path);
        raw.Transform(SKMatrix.CreateScale(letter.Size, letter.Size)
            .PostConcat(SKMatrix.CreateRotationDegrees(letter.Turn))
            .PostConcat(SKMatrix.CreateTranslation(letter.X, letter.Y)));
        return Lettering.Round(raw, 100, 0.045f, 0.01f);
    }

    static SKPath Together(SKPath[] faces)
    {
        // Even-odd filling leaves the inner contours of letters open. Letters must not overlap,
        // since a spot inside two of them would count as outside.
        using var all = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        foreach (var face in faces) all.AddPath(face);
        return all.Detach();
    }

    /// <summary>Ink, a violet border, ink, and the thickness of the letters below them.</summary>
    static void Rim(SKCanvas canvas, SKPath name)
    {
        void Grown(float down, SKColor color, float by)
        {
            canvas.Save();
            canvas.Translate(0, down);
            Painter.Grown(canvas, name, color, by);
            canvas.Restore();
        }
        // The widest layer goes first and each narrower one covers its middle, which leaves rings
        // about 5 wide. Each width is painted lowered and then in place, so the rim gains depth
        // downwards.
        Grown(16, Ui.Ink, 15);
        Grown(0, Ui.Ink, 15);
        Grown(12, Rgb("7B4BE0"), 10);
        Grown(0, Rgb("9B6BF5"), 10);
        Grown(14, Ui.Ink, 5);
        Grown(0, Ui.Ink, 5);
        // The deepest copy comes first: 12 to 7 are dark, 6 to 1 lighter and nearer to the face.
        for (int down = 12; down > 0; down--) Grown(down, Rgb(down > 6 ? "8A3413" : "B5521A"), 0);
    }

    /// <summary>A bright edge, gold, and the reflection of a hill.</summary>
    static void Gild(SKCanvas canvas, SKPath face)
    {
        var box = face.Bounds;
        using var paint = new SKPaint { IsAntialias = true, Color = Rgb("FFF6BE") };
        canvas.DrawPath(face, paint);
        canvas.Save();
        // The clip is set before the shift, so the gold moves inside an unmoved letter and leaves
        // the bright fill showing, 4 at upper edges and 1 at left ones.
        canvas.ClipPath(face, SKClipOperation.Intersect, true);
        canvas.Translate(1, 4);
        SKColor[] golds = [Rgb("FFE267"), Rgb("FFC02A"), Rgb("FFB01F")];
        using var gold = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), golds, SKShaderTileMode.Clamp);
        using var gilding = new SKPaint { IsAntialias = true, Shader = gold };
        canvas.DrawPath(face, gilding);
        paint.Color = Rgb("F78D1B");
        // Clipping again after the shift keeps the oval off that bright edge. For a letter 100
        // high the oval rises 42 above the bottom in the middle and about 31 at the sides.
        canvas.ClipPath(face, SKClipOperation.Intersect, true);
        canvas.DrawOval(box.MidX, box.Bottom + 26, box.Width * 0.9f, box.Height * 0.68f, paint);
        canvas.Restore();
    }
}
