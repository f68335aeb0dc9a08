/*
 * Carries out the preview commands for figures, one public method for each picture. Each picks its
 * figures through Chosen, bakes a FigureView for just those, poses them as Moments and saves one
 * poster under a fixed name, so a new run replaces the last picture. The atlas scale is chosen to
 * suit the size at which the command draws. Where a layout depends on the figures, their areas are
 * measured before the poster is made.
 */
using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>The pictures to judge figures by, written to out/.</summary>
public sealed class Preview(ArtBook book)
{
    const float GameSize = 0.75f;   // pixels per unit in a window of 640 x 1136
    static readonly SKColor s_Grass = SKColor.Parse("A9D184"), s_Paper = SKColor.Parse("E9EEF2");

    /// <summary>All figures of a kind, a set of pages or a body type, or the named ones.</summary>
    Figure[] Chosen(string[] names)
    {
        var all = book.Figures.Values;
        if (names.Length == 0) return [.. all];
        // Keeps the order of the names, and Distinct drops a figure that several names match. A
        // name without a match is ignored as long as another one finds something.
        Figure[] chosen = [.. names.SelectMany(name => all.Where(figure => IsMeant(figure, name))).Distinct()];
        return chosen.Length > 0 ? chosen : throw new ContentException("no kind, page, body or figure named " + string.Join(", ", names));
    }

    static bool IsMeant(Figure figure, string name) =>
        name == figure.Name || name == figure.Kind || name == figure.Page || name == figure.BodyType;

    /// <summary>sheet [NAME...]: game size, with names, then the same as black silhouettes.</summary>
    public void Sheet(string[] names)
    {
        var figures = Chosen(names);
        var view = new FigureView(book, figures, 1.5f);
        var moments = figures.SelectMany(figure => figure.Skins.Select(skin => view.At(figure, "idle", 0.2f, skin.Name)));
        using var poster = new Gallery(view, moments, GameSize).Draw();
        poster.Save("sheet");
    }

    /// <summary>strip FIGURE [CLIP...]: the frames of these clips, or of all that its role has.</summary>
    public void Strip(string[] names)
    {
        // Needs at least one name, as the range throws on an empty array. If the name means a
        // whole group, its first figure is used.
        var figure = Chosen(names[..1])[0];
        var clips = names.Length > 1 ? names.Skip(1) : book.Roles.ClipNames(figure);
        var view = new FigureView(book, [figure], FilmStrip.Scale);
        // Made into an array because the strips are gone through three times, and each
        // construction poses twelve frames.
        var strips = clips.Select(clip => new FilmStrip(view, figure, Clip(figure, clip))).ToArray();
        using var poster = new Poster(strips.Max(strip => strip.Width), strips.Sum(strip => strip.Height), s_Grass);
        var top = 0;
        foreach (var strip in strips)
        {
            strip.Draw(poster, top);
            top += strip.Height;
        }
        poster.Save("strip");
    }

    /// <summary>
    /// A missing clip stops the command here, whereas FigureView.At would skip it without a word.
    /// </summary>
    static Clip Clip(Figure figure, string name) =>
        figure.Rig.Find(name) ?? throw new ContentException($"{figure.Name} has no clip {name}");

    /// <summary>zoom FIGURE...: large, for details.</summary>
    public void Zoom(string[] names)
    {
        const float size = 2.2f;
        const int gap = 30;
        var figures = Chosen(names);
        // Baked at the drawing size, so a figure of scale 1 gets one atlas pixel for each poster
        // pixel.
        var view = new FigureView(book, figures, size);
        var moments = figures.Select(figure => view.At(figure, "idle", 0.2f))
            .Select(moment => (Moment: moment, Area: view.Area(moment, size)))
            .ToArray();
        // All figures share one ground line, set by the one that reaches highest. Half a gap of 30
        // stays free above and below.
        float ground = moments.Max(placed => -placed.Area.Top) + gap / 2;
        float below = moments.Max(placed => placed.Area.Bottom) + gap / 2;
        using var poster = new Poster((int)moments.Sum(placed => placed.Area.Width + gap), (int)(ground + below), s_Grass);
        float left = gap / 2;
        foreach (var (moment, area) in moments)
        {
            // Subtracting the area's left edge, which is negative left of the feet, makes the
            // figure begin exactly at left.
            var feet = new SKPoint(left - area.Left, ground);
            poster.Shadow(feet, area.Width * 0.3f);
            view.Draw(poster.Canvas, moment, feet, size);
            left += area.Width + gap;
        }
        poster.Save("zoom");
    }

    /// <summary>faces FIGURE...: every mood.</summary>
    public void Faces(string[] names)
    {
        const float size = 1.2f;
        const int width = 190, height = 230;
        var figures = Chosen(names);
        // The lower-case names of the moods serve both as variants of the face slot and as
        // captions.
        var moods = Enum.GetNames<Mood>().Select(mood => mood.ToLowerInvariant()).ToArray();
        var view = new FigureView(book, figures, size);
        using var poster = new Poster(width * moods.Length, height * figures.Length, s_Grass);
        for (int row = 0; row < figures.Length; row++)
            for (int column = 0; column < moods.Length; column++)
            {
                var feet = new SKPoint((column + 0.5f) * width, (row + 1) * height - 8);
                view.Draw(poster.Canvas, InMood(figures[row], moods[column]), feet, size);
                poster.Text(moods[column], column * width + 34, row * height + 16, 13);
            }
        poster.Save("faces");
    }

    static Moment InMood(Figure figure, string mood)
    {
        var pose = new Pose(figure.Rig);
        // A clip made on the spot whose only content is the face to show from time 0. No idle is
        // applied, so the faces differ in nothing but the mood.
        pose.Apply(new Clip("mood", 1, false) { Showings = [new("face", 0, mood)] }, 0);
        pose.Solve();
        return new(figure, pose);
    }

    /// <summary>bones FIGURE: where each part turns, in black, and the places that the game knows, in red.</summary>
    public void Bones(string[] names)
    {
        const int width = 900, height = 860;
        var figure = Chosen(names)[0];
        var view = new FigureView(book, [figure], 3);
        // Playing idle gives a hero the weapon of its hold. Without it, weapon slots fall back to
        // the figure's own sprites.
        var moment = view.At(figure, "idle", 0) with { Weapon = null };
        var area = view.Area(moment, 1);
        // The smaller ratio makes the figure fit both ways. Of the 160 pixels kept free in width,
        // 60 lie on the left and the rest is for labels on the right.
        var size = MathF.Min((width - 160) / area.Width, (height - 40) / area.Height);
        var feet = new SKPoint(60 - area.Left * size, height - 20 - area.Bottom * size);
        using var poster = new Poster(width, height, s_Paper);
        view.Draw(poster.Canvas, moment, feet, size);
        // A pale wash over the finished figure lets the dots and names stand out.
        poster.Canvas.DrawColor(s_Paper.WithAlpha(160), SKBlendMode.SrcOver);
        foreach (var bone in figure.Rig.Bones)
        {
            var at = moment.Pose.Position(bone.Name);
            var hasPicture = figure.Rig.Slots.Exists(slot => slot.Bone == bone.Name);
            // Draw applies the figure's scale itself, so it has to be multiplied in here for the
            // dots to meet the picture. Bones that no slot hangs on are red.
            poster.Dot(feet.X + at.X * size * figure.Scale, feet.Y + at.Y * size * figure.Scale, bone.Name, hasPicture
                ? SKColors.Black : SKColors.Red);
        }
        poster.Save("bones");
    }

    /// <summary>scene [NAME...]: a crowd on a meadow at game size, in the game's portrait view.</summary>
    public void Scene(string[] names)
    {
        const int columns = 4, rows = 6;
        var figures = Chosen(names);
        var view = new FigureView(book, figures, 1.5f);
        // One fixed seed serves both meadow and crowd, so the scene repeats from run to run, and a
        // change to the draws in Meadow also moves the figures.
        var dice = new Random(4);
        using var poster = new Poster(640, 1136, SKColor.Parse("9AD06A"));
        poster.Meadow(dice);
        for (int i = 0; i < columns * rows; i++)
        {
            var figure = figures[i * 5 % figures.Length];
            // Cells are 160 x 172 with some scatter, and odd columns stand 50 lower so that the
            // rows do not look ruled. The lowest possible feet are at 6 * 172 + 13 + 50 = 1095,
            // within the picture.
            var feet = new SKPoint((i % columns + 0.5f) * 160 + dice.Next(-24, 24),
                (i / columns + 1) * 172 + dice.Next(-14, 14) + i % 2 * 50);
            var moment = view.At(figure, figure.Rig.Find("run") is not null ? "run" : "idle", dice.NextSingle());
            poster.Shadow(feet, view.Area(moment, GameSize).Width * 0.3f);
            // Figures in the right half are mirrored, so the two halves face opposite ways.
            view.Draw(poster.Canvas, moment, feet, GameSize, left: feet.X > 320);
        }
        poster.Save("scene");
    }
}
