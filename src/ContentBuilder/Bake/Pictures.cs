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
    // pixels per unit. A window of 640 x 1136 shows a battle at 0.66; one as high as a 4K screen would like 1.25.
    const float Field = 1, Boss = .85f, Flying = .75f, Screen = 1.5f, Hero = 2.5f;
    readonly ArtBook m_Art = library.Art;

    public Item[] All()
    {
        var items = Jobs().ToArray().AsParallel().AsOrdered().SelectMany(job => job()).ToList();
        var named = items.ToDictionary(i => i.Name);
        items.AddRange(m_Art.Also.Select(a => named.TryGetValue(a.Value, out var item)
            ? item with { Name = a.Key } : throw new ContentException($"{a.Key} is also {a.Value}, which is unknown")));
        items.Add(new Sheet(1).As("Scenes", new Scenes(content, library, items.Select(i => i.Name)).All()));
        return [.. items];
    }

    IEnumerable<Func<IEnumerable<Item>>> Jobs()
    {
        foreach (var figure in m_Art.Figures.Values) yield return () => Figure(figure);
        foreach (var (name, part) in m_Art.Weapons) yield return () => [Weapon(name, part)];
        foreach (var (name, part) in m_Art.Icons) yield return () => [Picture(name, part.Bounds(), c => Painter.Whole(c, part))];
        foreach (var control in Controls.All()) yield return () => [Control(control)];
        foreach (var (name, letters) in Lettering.Scripts) yield return () => [Lettering.Bake("Letters/" + name, letters, 48)];
        yield return () => [Styles()];
        foreach (var fx in library.Effects.Effects.Values) yield return () => [Effect(fx)];
        foreach (var burst in library.Effects.Bursts.Values) yield return () => [Burst(burst)];
        foreach (var theme in library.Maps.Themes.Values) yield return () => [Props(theme)];
        foreach (var map in library.Maps.Maps.Values) yield return new Terrain(map).Items;
    }

    IEnumerable<Item> Figure(Figure figure)
    {
        var clips = m_Art.Roles.ClipNames(figure).Concat(figure.OwnClips);
        var item = new FigureSheet(figure, figure.Kind switch { "hero" or "pet" => Hero, "boss" => Boss, _ => Field })
            .As("Figures/" + figure.Name, clips);
        yield return item;
        if (figure.Kind == "hero")
        {
            yield return item with { Name = $"Anim/Hero/{figure.Name}/{figure.Name}_SkeletonData" };
            yield return Picture("Character/Heroes/Icon/" + figure.Name, Portrait.Bounds, new Portrait(figure).Head);
        }
        if (figure.Kind == "pet") yield return Picture("Pet/PetIcon/" + figure.Name, Portrait.Bounds, new Portrait(figure).Whole);
    }

    /// <summary>A picture and its outline, to be shown in place of what a slot shows.</summary>
    Item Weapon(string name, Part part)
    {
        var sheet = new Sheet(Hero);
        return sheet.As("Weapons/" + name, new { pictures = Layers(sheet, part), pose = m_Art.Poses[name] });
    }

    static int[] Layers(Sheet sheet, Part part) =>
        [sheet.Add(part.FillBounds(), c => Painter.Fill(c, part)), sheet.Add(part.OutlineBounds(), c => Painter.Outline(c, part))];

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
        static float[] Numbers(Edges e) => [e.L, e.T, e.R, e.B];
        return sheet.As("Controls/" + control.Name, new
        {
            size = new[] { control.W, control.H },
            keep = Numbers(control.Keep),
            over = Numbers(control.Over)
        });
    }

    /// <summary>The ways to write.</summary>
    static Item Styles() => new Sheet(1).As("Letters/Styles",
        Ui.Type.ToDictionary(t => t.Name, t => new { t.Display, t.Size, top = t.Top.ToString()[3..], bottom = t.Bottom.ToString()[3..] }));

    static Item Effect(Fx fx)
    {
        var sheet = new Sheet(Flying);
        var frames = Enumerable.Range(0, fx.Frames).Select(i => sheet.Add(fx.Box(i), c => fx.Draw(c, i))).ToArray();
        return sheet.As("Effects/" + fx.Name, new
        {
            frames,
            seconds = fx.Seconds,
            loop = fx.Is("loop"),
            face = fx.Is("face"),
            ground = fx.Is("ground"),
            spin = fx.Options.TryGetValue("spin", out var spin) ? ArtReader.N(spin) : 0
        });
    }

    static Item Burst(Burst burst)
    {
        static float[] Of(Span span) => [span.From, span.To];
        return new Sheet(1).As("Effects/" + burst.Name, new
        {
            seconds = burst.Seconds,
            loop = burst.Loops,
            showers = burst.Showers.Select(s => new
            {
                s.Fx,
                s.Count,
                life = Of(s.Life),
                at = Of(s.At),
                every = Of(s.Every),
                dir = Of(s.Dir),
                fan = Of(s.Fan),
                s.Even,
                s.Face,
                speed = Of(s.Speed),
                drag = Of(s.Drag),
                from = Of(s.From),
                fall = Of(s.Fall),
                turn = Of(s.Turn),
                spin = Of(s.Spin),
                scale = Of(s.Scale),
                row = Of(s.Row),
                wide = Numbers(s.Wide),
                s.Size,
                s.Fade,
                tint = s.Tint.ToString()[3..]
            })
        });
    }

    /// <summary>What stands on the maps of a theme. Pieces of walls keep their outlines apart.</summary>
    static Item Props(Theme theme)
    {
        var sheet = new Sheet(Field);
        int[] Painted(Prop prop) =>
            prop.Step.X > 0 ? Layers(sheet, prop.Part) : [sheet.Add(prop.Part.Bounds(), c => Painter.Whole(c, prop.Part)), -1];
        return sheet.As("Props/" + theme.Name, new
        {
            props = theme.Props.Values.ToDictionary(p => p.Name, p => new
            {
                pictures = Painted(p),
                solid = Numbers(p.Solid),
                shadow = Numbers(p.Shadow),
                step = Numbers(p.Step)
            })
        });
    }

    static float[] Numbers(SKPoint p) => [p.X, p.Y];
}
