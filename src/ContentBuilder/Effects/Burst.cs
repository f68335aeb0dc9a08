using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>Several animations that fly apart: NAME seconds [loop], then a line for each kind.</summary>
public sealed class Burst(TextLine head)
{
    public readonly string Name = head.Words[1];
    public readonly float Seconds = ArtReader.N(head.Words[2]);
    public readonly bool Loops = head.Words.Contains("loop");
    public readonly List<TextLine> Lines = [];
    public readonly List<Shower> Showers = [];

    public void Draw(SKCanvas canvas, FxBook book, float time)
    {
        var dice = new Random(1);
        foreach (var shower in Showers)
            for (int i = 0; i < shower.Count; i++) Draw(canvas, book.Effects[shower.Fx], shower, i, time, dice);
    }

    void Draw(SKCanvas canvas, Fx fx, Shower s, int index, float time, Random dice)
    {
        float life = s.Life.Draw(dice), born = s.At.Draw(dice) + index * s.Every.Draw(dice), fan = s.Fan.Draw(dice);
        float way = s.Dir.Draw(dice) + (s.Even ? fan * index / s.Count : (dice.NextSingle() - .5f) * fan);
        float speed = s.Speed.Draw(dice), drag = s.Drag.Draw(dice), from = s.From.Draw(dice), fall = s.Fall.Draw(dice);
        float turn = s.Turn.Draw(dice) + (s.Face ? way : 0), spin = s.Spin.Draw(dice), scale = s.Scale.Draw(dice);
        float x = (dice.NextSingle() * 2 - 1) * s.Wide.X + (s.Count > 1 ? s.Row.Draw(dice) * (index / (s.Count - 1f) - .5f) : 0);
        float y = (dice.NextSingle() * 2 - 1) * s.Wide.Y;

        var age = time - born + (Loops && time < born ? Seconds : 0);
        if (age < 0 || age > life) return;
        var part = age / life;
        var gone = from + speed * (drag > 0 ? (1 - MathF.Exp(-drag * age)) / drag : age);
        var (sin, cos) = MathF.SinCos(way * MathF.PI / 180);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(Fx.Mix(s.Fade, part), 0, 1))) };
        if (s.Tint != SKColors.White) paint.ColorFilter = SKColorFilter.CreateBlendMode(s.Tint, SKBlendMode.Modulate);
        canvas.Save();
        canvas.Translate(x + gone * cos, y + gone * sin + fall * age * age / 2);
        canvas.RotateDegrees(turn + spin * age);
        canvas.Scale(MathF.Max(.001f, Fx.Mix(s.Size, part) * scale));
        canvas.SaveLayer(paint);
        fx.Draw(canvas, Math.Min(fx.Frames - 1, (int)(part * fx.Frames)));
        canvas.Restore();
        canvas.Restore();
    }
}
