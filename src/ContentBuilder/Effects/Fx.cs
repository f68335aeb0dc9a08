using System.Globalization;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>A small animation, painted frame by frame so that it costs one sprite: fx NAME [frames seconds] [words].</summary>
public sealed class Fx(TextLine head, ArtReader art)
{
    const float DangerRim = 10;

    static readonly SKColor s_Pale = SKColor.Parse("FFF4F7");

    public TextLine Head { get; } = head;
    public string Name { get; } = head.Words[1];
    public int Frames { get; } = head.Words.Length > 3 && int.TryParse(head.Words[2], out int frames) ? frames : 1;

    public float Seconds { get; } =
        head.Words.Length > 3 && float.TryParse(head.Words[3], CultureInfo.InvariantCulture, out float seconds) ? seconds : 0;

    public List<TextLine> Lines { get; } = [];
    public ArtReader Art { get; set; } = art;

    public bool Is(string word) => Head.Words.Contains(word);

    /// <summary>Takes those of its options that name a colour.</summary>
    public void TakeOwnColors()
    {
        var own = Head.Options.Where(option => Art.Colors.ContainsKey(option.Key)).ToArray();
        if (own.Length == 0) return;

        Art = new ArtReader(Art);
        foreach (var (name, color) in own) Art.Colors[name] = Art.Color(color);
    }

    /// <summary>What a frame covers, its rim included.</summary>
    public SKRect Box(int frame)
    {
        var box = At(frame).Bounds();
        if (Is("danger")) box.Inflate(DangerRim, DangerRim);
        return box;
    }

    public void Draw(SKCanvas canvas, int frame)
    {
        var part = At(frame);
        if (Is("danger")) DrawDangerRim(canvas, part);
        else if (Is("ink")) DrawRim(canvas, part, _ => Style.Ink, 3.4f);
        else if (Is("solid")) DrawRim(canvas, part, shape => Style.Shade(shape.Color, 0.85f), 2.6f);
        else part.Flatten();
        Painter.Fill(canvas, part);
    }

    static void DrawRim(SKCanvas canvas, Part part, Func<Shape, SKColor> color, float width)
    {
        foreach (var shape in part.Shapes.Where(shape => shape.HasOutline)) Painter.Grown(canvas, shape.Path, color(shape), width);
    }

    /// <summary>All that can hurt the hero has the same rim, which shows on any ground.</summary>
    void DrawDangerRim(SKCanvas canvas, Part part)
    {
        DrawRim(canvas, part, _ => Style.Ink, 14.4f);
        DrawRim(canvas, part, _ => s_Pale, 12.4f);
        DrawRim(canvas, part, _ => Art.Color("danger"), 9.4f);
        DrawRim(canvas, part, _ => Style.Ink, 1.8f);
    }

    /// <summary>A loop begins at its first key; all others are caught in the middle of each stretch, so that no frame is empty.</summary>
    float TimeOf(int frame) => Frames == 1 ? 0 : (frame + (Is("loop") ? 0 : 0.5f)) / Frames;

    Part At(int frame)
    {
        var part = new Part(Name);
        foreach (var line in Lines) line.Do(() => AddShape(part, line, TimeOf(frame)));
        return part;
    }

    void AddShape(Part part, TextLine line, float time)
    {
        string? text = Keys.At(line.Text, time);
        if (line.Words[0] is "ring" or "arc") text = new Sweep(new ShapeText(text)).AsPath();
        if (text is not null) Art.Line(part, text, SKMatrix.Identity);
    }
}
