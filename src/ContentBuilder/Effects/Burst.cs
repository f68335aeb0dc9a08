/*
 * Draws a burst at a given moment by working out each thing's flight afresh, with no state kept
 * between calls. Lines are collected while the file is read, and FxBook turns them into Showers
 * once the effects are complete; until then Draw paints nothing.
 */
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>Several animations that fly apart: NAME seconds [loop], then a line for each kind.</summary>
public sealed class Burst(TextLine head)
{
    public readonly TextLine Head = head;
    public readonly string Name = head.Words[1];
    public readonly float Seconds = ArtReader.Number(head.Words[2]);
    public readonly bool Loops = head.Words.Contains("loop");
    public readonly List<TextLine> Lines = [];
    public readonly List<Shower> Showers = [];

    public void Draw(SKCanvas canvas, FxBook book, float time)
    {
        // The fixed seed gives each thing the same flight at whatever time is drawn, so it moves
        // smoothly from one frame to the next.
        var dice = new Random(1);
        foreach (var shower in Showers)
            for (int i = 0; i < shower.Count; i++) Draw(canvas, book.Effects[shower.Fx], shower, i, time, dice);
    }

    void Draw(SKCanvas canvas, Fx fx, Shower shower, int index, float time, Random dice)
    {
        // Must come before the return below, because it draws from the shared dice; skipping it
        // would change the flights of all later things.
        var flight = new Flight(shower, index, dice);
        // In a loop, a thing not yet born shows the end of its last round: with Seconds 1, Born
        // 0.8 and time 0.1 its age is 0.3.
        float age = time - flight.Born + (Loops && time < flight.Born ? Seconds : 0);
        if (age < 0 || age > flight.Life) return;

        float share = age / flight.Life;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(Keys.At(shower.Fade, share), 0, 1))) };
        if (shower.Tint != SKColors.White) paint.ColorFilter = SKColorFilter.CreateBlendMode(shower.Tint, SKBlendMode.Modulate);
        canvas.Save();
        canvas.Translate(flight.PlaceAt(age));
        canvas.RotateDegrees(flight.TurnAt(age));
        canvas.Scale(MathF.Max(0.001f, Keys.At(shower.Size, share) * flight.Scale));
        // The layer fades and tints the effect as a whole, not shape by shape; it needs the second
        // Restore.
        canvas.SaveLayer(paint);
        // At share 1 the product equals Frames, one past the last frame, hence the Min.
        fx.Draw(canvas, Math.Min(fx.Frames - 1, (int)(share * fx.Frames)));
        canvas.Restore();
        canvas.Restore();
    }
}
