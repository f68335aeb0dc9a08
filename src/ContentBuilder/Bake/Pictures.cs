/*
 * Turns a loaded Library into the list of items that get packed. Jobs lists one piece of work for
 * each thing, and All runs these in parallel but keeps their order, then adds further names and
 * last the scenes, which need to know all names before them. Most jobs fill a Sheet and end with
 * its As, which fixes the item's key from its text, scale and drawings. The pixels of such a sheet
 * are painted only when the item's function is called, so a job itself costs little more than
 * recording strokes.
 */
using Gildrun.ContentBuilder.Effects;
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Interface;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>Everything painted, each thing by itself under the name by which the game asks for it.</summary>
public sealed class Pictures(string content, Library library)
{
    // Pixels to a unit. A window of 640 x 1136 shows a battle at 0.66; one as high as a 4K screen would like 1.25.
    const float Field = 1, Boss = 0.85f, Flying = 0.75f, Screen = 1.5f, Hero = 2.5f;

    // An effect whose frames cover more square units is painted coarser: a few of them would fill a battle's budget of pictures.
    const float VastArea = 500_000, Vast = 0.55f;
    const float LetterSize = 48;

    readonly ArtBook m_Art = library.Art;

    /// <summary>
    /// The jobs run at the same time and read the same library, so what they call must not change
    /// it.
    /// </summary>
    public Item[] All()
    {
        var items = Jobs().ToArray().AsParallel().AsOrdered().SelectMany(Run).ToList();
        // The lookup is a finished copy, which lets the next line add to items while reading from
        // it. It also means that a further name can't serve as the THING of another "also" line.
        var byName = items.ToLookup(item => item.Name);
        items.AddRange(m_Art.Also.SelectMany(line => FurtherNames(line, byName)));
        // Scenes copies the names in its constructor, before its own item is added, so a scene can
        // name things by their further names but can't name "Scenes".
        items.Add(new Sheet(1).As("Scenes", new Scenes(content, library, items.Select(item => item.Name)).All()));
        return [.. items];
    }

    /// <summary>
    /// Stamps each item with the place its job came from, since the methods that draw don't set it.
    /// </summary>
    static IEnumerable<Item> Run((string Where, Func<IEnumerable<Item>> Draw) job) =>
        job.Draw().Select(item => item with { Where = job.Where });

    /// <summary>also THING NAME...</summary>
    static IEnumerable<Item> FurtherNames(TextLine line, ILookup<string, Item> byName)
    {
        // Word 0 is "also" and word 1 the thing. A missing word becomes "", which finds nothing
        // and so ends in the same mistake as an unknown name. If several items share the name, the
        // first in job order is taken.
        var thing = byName[line.Words.ElementAtOrDefault(1) ?? ""].FirstOrDefault() ?? throw line.Mistake("there is no such thing");
        return line.Words.Skip(2).Select(name => thing with { Name = name, Where = line.Where });
    }

    /// <summary>
    /// Nothing is drawn while this list is made; the work waits in Draw. Where is "" for things
    /// that have no single line of text to point to.
    /// </summary>
    IEnumerable<(string Where, Func<IEnumerable<Item>> Draw)> Jobs()
    {
        foreach (var figure in m_Art.Figures.Values) yield return (figure.Where, () => Figure(figure));
        foreach (var (name, part) in m_Art.Weapons) yield return (part.Where, () => [Weapon(name, part)]);
        foreach (var part in m_Art.Icons.Values) yield return (part.Where, () => [Icon(part)]);
        foreach (var control in Controls.All()) yield return ("", () => [Control(control)]);
        foreach (var (name, letters) in Lettering.Scripts)
            yield return ("", () => [Lettering.Bake("Letters/" + name, letters, LetterSize)]);
        yield return ("", () => [Styles()]);
        foreach (var fx in library.Effects.Effects.Values) yield return (fx.Head.Where, () => [Effect(fx)]);
        foreach (var burst in library.Effects.Bursts.Values) yield return (burst.Head.Where, () => [Burst(burst)]);
        foreach (var theme in library.Maps.Themes.Values) yield return ("", () => [Props(theme)]);
        // Unlike the lambdas above, this makes the Terrain while the jobs are being listed, one
        // after another; only Items runs in parallel.
        foreach (var map in library.Maps.Maps.Values) yield return (map.Head.Where, new Terrain(map).Items);
    }

    IEnumerable<Item> Figure(Figure figure)
    {
        // A clip may come from both the role and the figure; FigureSheet.As drops repeated names
        // and those that the rig doesn't have.
        var clips = m_Art.Roles.ClipNames(figure).Concat(figure.OwnClips);
        // FigureSheet multiplies this by the figure's own scale, so a hero with a scale of 0.8 is
        // painted at 2 pixels to a unit.
        float scale = figure.Kind switch { "hero" or "pet" => Hero, "boss" => Boss, _ => Field };
        var item = new FigureSheet(figure, scale).As("Figures/" + figure.Name, clips);
        yield return item;
        if (figure.Kind == "hero")
        {
            // The same sheet under a second name: only the name differs, so key and pictures are
            // shared.
            yield return item with { Name = $"Anim/Hero/{figure.Name}/{figure.Name}_SkeletonData" };
            yield return Picture("Character/Heroes/Icon/" + figure.Name, Portrait.Bounds, new Portrait(figure).Head);
            yield return Picture("Character/Heroes/Card/" + figure.Name, Portrait.Bounds, new Portrait(figure).Card);
            yield return Picture("Character/Heroes/Medal/" + figure.Name, Portrait.Bounds, new Portrait(figure).Medal);
        }
        if (figure.Kind == "pet") yield return Picture("Pet/PetIcon/" + figure.Name, Portrait.Bounds, new Portrait(figure).Whole);
    }

    /// <summary>A picture and its outline, to be shown in place of what a slot shows.</summary>
    Item Weapon(string name, Part part)
    {
        var sheet = new Sheet(Hero);
        // AddLayers runs while the argument is built, before As computes the key, so the key
        // covers the weapon's drawings.
        return sheet.As("Weapons/" + name, new { pictures = sheet.AddLayers(part), pose = m_Art.Poses[name] });
    }

    static Item Icon(Part part) => Picture(part.Name, part.Bounds(), canvas => Painter.Whole(canvas, part));

    /// <summary>
    /// The empty object is written as {}, which Sheet leaves out when it joins the texts, so only
    /// the page, scale and sprite remain.
    /// </summary>
    static Item Picture(string name, SKRect bounds, Action<SKCanvas> draw)
    {
        var sheet = new Sheet(Screen);
        sheet.Add(bounds, draw);
        return sheet.As("Images/" + name, new { });
    }

    static Item Control(Control control)
    {
        var sheet = new Sheet(Screen);
        sheet.Add(control.Area, control.Draw);
        // Inside this method the name hides the Numbers for points at the end of the class.
        static float[] Numbers(Edges edges) => [edges.Left, edges.Top, edges.Right, edges.Bottom];
        return sheet.As("Controls/" + control.Name, new
        {
            size = new[] { control.Width, control.Height },
            keep = Numbers(control.Keep),
            over = Numbers(control.Over)
        });
    }

    /// <summary>The ways to write.</summary>
    static Item Styles() => new Sheet(1).As("Letters/Styles", Ui.Type.ToDictionary(
        style => style.Name,
        style => new { style.Display, style.Size, top = Style.Hex(style.Top), bottom = Style.Hex(style.Bottom) }));

    static Item Effect(Fx fx)
    {
        // All frames count, even equal ones that are later painted once. 20 frames of 160 x 160
        // make 512,000 and get 0.55; 19 make 486,400 and keep 0.75.
        float area = Enumerable.Range(0, fx.Frames).Select(fx.Box).Sum(box => box.Width * box.Height);
        var sheet = new Sheet(area > VastArea ? Vast : Flying);
        // Add gives equal frames the same number, so a list such as 0, 1, 0 plays the first
        // picture again without storing it twice.
        var frames = Enumerable.Range(0, fx.Frames).Select(i => sheet.Add(fx.Box(i), canvas => fx.Draw(canvas, i))).ToArray();
        return sheet.As("Effects/" + fx.Name, new
        {
            frames,
            seconds = fx.Seconds,
            loop = fx.Is("loop"),
            face = fx.Is("face"),
            ground = fx.Is("ground"),
            spin = fx.Head.Option("spin", 0)
        });
    }

    /// <summary>
    /// Holds no pictures, only numbers, so its sheet is packed as text without pixels. The member
    /// names written here become keys in camel case (shower.Fx becomes "fx"), so renaming one
    /// changes what the game reads. Each span is written as [from, to].
    /// </summary>
    static Item Burst(Burst burst)
    {
        static float[] Of(Span span) => [span.From, span.To];
        return new Sheet(1).As("Effects/" + burst.Name, new
        {
            seconds = burst.Seconds,
            loop = burst.Loops,
            showers = burst.Showers.Select(shower => new
            {
                shower.Fx,
                shower.Count,
                life = Of(shower.Life),
                at = Of(shower.At),
                every = Of(shower.Every),
                dir = Of(shower.Dir),
                fan = Of(shower.Fan),
                shower.Even,
                shower.Face,
                speed = Of(shower.Speed),
                drag = Of(shower.Drag),
                from = Of(shower.From),
                fall = Of(shower.Fall),
                turn = Of(shower.Turn),
                spin = Of(shower.Spin),
                scale = Of(shower.Scale),
                row = Of(shower.Row),
                wide = Numbers(shower.Wide),
                shower.Size,
                shower.Fade,
                tint = Style.Hex(shower.Tint)
            })
        });
    }

    /// <summary>What stands on the maps of a theme. Pieces of walls keep their outlines apart.</summary>
    static Item Props(Theme theme)
    {
        var sheet = new Sheet(Field);
        // Both cases give two numbers, colours and outline. A prop with a step gets them as
        // separate pictures; any other is painted whole into the first, and -1 stands for the
        // outline.
        int[] Painted(Prop prop) => prop.Step.X > 0
            ? sheet.AddLayers(prop.Part)
            : [sheet.Add(prop.Part.Bounds(), canvas => Painter.Whole(canvas, prop.Part)), Sheet.NoPicture];
        return sheet.As("Props/" + theme.Name, new
        {
            props = theme.Props.Values.ToDictionary(prop => prop.Name, prop => new
            {
                pictures = Painted(prop),
                solid = Numbers(prop.Solid),
                shadow = Numbers(prop.Shadow),
                step = Numbers(prop.Step)
            })
        });
    }

    internal static float[] Numbers(SKPoint point) => [point.X, point.Y];
}
