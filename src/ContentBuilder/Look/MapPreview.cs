/*
 * Composes pictures of battlefields, props, walls and crowds out of the map, effect and figure
 * books. Each poster gets its own FieldStage, while all stages share one FigureView and so one
 * atlas. The order of calls decides what covers what: ground first, then walls and things that lie
 * on it, then DrawStanding after the Stand calls, and last what belongs on top. The hero stands at
 * 360, 690 in the battle pictures, and the code that scatters other things keeps that place in
 * view.
 */
using Gildrun.ContentBuilder.Effects;
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>Pictures to judge battlefields by, written to out/.</summary>
public sealed class MapPreview(MapBook book, FxBook effects, ArtBook figures)
{
    const int Width = FieldStage.Width, Height = FieldStage.Height;
    const float Tile = FieldStage.Tile;
    readonly string[] m_Enemies = [.. figures.Figures.Values.Where(figure => figure.Kind == "enemy").Select(figure => figure.Name)];
    /// <summary>
    /// Baking the atlas covers all figures, so it is done once for each MapPreview and not for each
    /// poster.
    /// </summary>
    readonly FigureView m_View = new(figures, figures.Figures.Values, 1.5f);

    FieldStage On(Poster poster) => new(poster.Canvas, figures, m_View, effects);

    /// <summary>A battle on each of the named maps, or on all.</summary>
    public void Maps(string[] names)
    {
        foreach (var name in names.Length > 0 ? names : [.. book.Maps.Keys])
        {
            using var poster = new Poster(Width, Height, SKColors.White);
            Battle(poster, On(poster), book.Maps[name]);
            poster.Save("map-" + name);
        }
    }

    void Battle(Poster poster, FieldStage stage, Map map)
    {
        var ground = new GroundTile(map);
        // The pixel where the field's own 0,0 lies. A map that grows in all directions starts
        // outside the picture, so no edge shows. Otherwise x begins at 64 and moves left by the
        // inset, with 40 added back if there is one, and only a map that does not grow has its top
        // edge in view, at 190.
        var corner = map.Grow == Grow.All
            ? new SKPoint(-250, -180) : new(64 - map.Inset * Tile + (map.Inset > 0 ? 40 : 0), map.Grow == Grow.None ? 190 : -180);
        stage.Cover(ground, corner.X, corner.Y, Tile);
        Walls(poster, stage, map, corner);
        Props(stage, map, ground, corner);
        Crowd(stage, map);
        // The mark lies under the Knight that Crowd places at the same point, so it has to come
        // before DrawStanding.
        stage.Effect("HeroMark", 360, 690);
        stage.DrawStanding();
        // Effects from here on are painted over the figures.
        stage.Effect("Crossbow", 452, 640, -6);
        stage.Effect("Crossbow", 545, 632, -6);
        stage.Effect("HitSpark", 600, 520, 0, 1);
        stage.Effect("Poof", 250, 760, 0, 2);
        stage.Effect("e_bullet_ball", 420, 560);
        stage.Effect("e_bullet_ball", 300, 600);
        stage.Effect("e_bullet_flame", 500, 700, 170);
        Lettering.Title(poster.Canvas, "128", 606, 470, 26, SKColors.White, SKColor.Parse("FFE9A0"));
    }

    static void Walls(Poster poster, FieldStage stage, Map map, SKPoint corner)
    {
        if (map.Grow == Grow.All) return;
        using var beyond = new SKPaint { Color = Style.Ink.WithAlpha(120) };
        if (map.Inset == 0) poster.Canvas.DrawRect(0, 0, corner.X, Height, beyond);
        // Starts at corner.X, not at 0, so that it does not overlap the strip on the left. Two
        // translucent layers would show as a darker corner.
        if (map.Grow == Grow.None) poster.Canvas.DrawRect(corner.X, 0, Width, corner.Y, beyond);
        // Turns border positions from field units into picture pixels, moved down by the given
        // number of pixels.
        IEnumerable<Placed> Side(char side, float down) => Battlefield.Border(map, side)
            .Select(placed => placed with { At = new(corner.X + placed.At.X * Tile, corner.Y + placed.At.Y * Tile + down) });
        // A map that grows upwards needs its left wall twice, the second one field height lower,
        // to reach down the picture.
        for (int i = 0; i < (map.Grow == Grow.Up ? 2 : 1); i++) stage.Wall(Side('l', i * Field.Size * Tile));
        stage.Wall(Side('t', 0));
    }

    static void Props(FieldStage stage, Map map, GroundTile ground, SKPoint corner)
    {
        const float size = Field.Size * Tile;
        // Tries a block of four by four fields around the corner, so that fields partly outside
        // the picture still contribute their props.
        for (int i = -1; i < 3; i++)
            for (int j = -1; j < 3; j++)
            {
                // && binds tighter than ||. A map that grows in all directions keeps all 16
                // fields, one that does not grow keeps only field 0,0, and the others keep the
                // four in column 0.
                if (map.Grow != Grow.All && i != 0 || map.Grow == Grow.None && j != 0) continue;
                // The sum is taken before &, which picks one of four layouts and stays within 0 to
                // 3 for negative fields too: i = -1, j = 0 gives -5 & 3 = 3.
                foreach (var (prop, place, mirrored) in Battlefield.Layout(map, ground, i * 5 + j * 3 & 3).Props)
                {
                    var at = new SKPoint(corner.X + i * size + place.X * Tile, corner.Y + j * size + place.Y * Tile);
                    var hidesHero = MathF.Abs(at.X - 360) < 90 && at.Y is > 600 and < 790;
                    // Beside a wall, props must stand more than 60 units further in than the
                    // inset. The box around the hero stays free on all maps.
                    if (!hidesHero && (map.Grow == Grow.All || place.X > map.Inset + 60)) stage.Stand(prop, at, mirrored: mirrored);
                }
            }
    }

    void Crowd(FieldStage stage, Map map)
    {
        stage.Stand("Knight", "attack_gun1", 0.45f, new(360, 690));
        SKPoint[] places = [new(505, 640), new(560, 760), new(200, 880), new(300, 980), new(150, 640), new(90, 760), new(230, 520),
            new(610, 560), new(420, 470), new(540, 400), new(130, 430), new(480, 900), new(640, 930)];
        // Steps of five mix the kinds: with seven enemies and seed 0 the order is 0, 5, 3, 1, 6,
        // 4, 2. The times 0, 0.37, 0.74, 0.11 keep neighbours from running in step.
        for (int i = 0; i < places.Length; i++)
            stage.Stand(m_Enemies[(i * 5 + map.Seed) % m_Enemies.Length], "run", i * 0.37f % 1, places[i], places[i].X > 360);
        stage.Stand(map.Theme.Props["box"], new(560, 1040));
        string[] traps = [.. figures.Figures.Keys.Where(name => name.EndsWith("Trap") || name == "HypnoShroom")];
        // The seed picks the trap, so a map shows the same one on each run while the list of
        // figures is unchanged.
        stage.Stand(traps[map.Seed % traps.Length], "idle", 0.3f, new(190, 1110));
        (string, float, float)[] pickups = [("GreenEXP", 430, 800), ("GreenEXP", 462, 822), ("GreenEXP", 415, 836), ("GreenEXP", 270, 812),
            ("GreenEXP", 620, 836), ("BlueEXP", 300, 840), ("Gold", 590, 850), ("Gold", 330, 1080)];
        foreach (var (name, x, y) in pickups) stage.Effect(name, x, y);
    }

    /// <summary>All props of the named themes, or of all, on their ground.</summary>
    public void Props(string[] names)
    {
        const int columns = 7, cellWidth = 200, cellHeight = 280;
        foreach (var theme in names.Length > 0 ? names.Select(name => book.Themes[name]) : book.Themes.Values)
        {
            var props = theme.Props.Values.ToArray();
            // Rounds the number of rows up: 8 props give (8 + 6) / 7 = 2 rows, so the poster is
            // 560 high.
            using var poster = new Poster(columns * cellWidth, cellHeight * ((props.Length + columns - 1) / columns), SKColors.White);
            var stage = On(poster);
            stage.Cover(Ground(theme), 0, 0, Tile);
            for (int i = 0; i < props.Length; i++)
            {
                // Props stand 34 pixels above the bottom of their cell, which leaves room for the
                // name. Index 8 is column 1, row 1, so it stands at 300, 526.
                var at = new SKPoint((i % columns + 0.5f) * cellWidth, (i / columns + 1) * cellHeight - 34);
                stage.Stand(props[i], at, 0.95f);
                poster.Text(props[i].Name, at.X, at.Y + 28, 14);
            }
            stage.DrawStanding();
            poster.Save("props-" + theme.Name);
        }
    }

    /// <summary>
    /// A ground is made from a map, not from a theme, so the first map of the theme lends its own.
    /// First throws if no map uses the theme.
    /// </summary>
    GroundTile Ground(Theme theme) => new(book.Maps.Values.First(map => map.Theme == theme));

    /// <summary>A small closed arena of every theme: walls on four sides, corners and a ring of posts.</summary>
    public void Walls()
    {
        const int columns = 5, width = 330, height = 300;
        const float scale = 0.44f;
        var themes = book.Themes.Values.ToArray();
        using var poster = new Poster(columns * width, height * ((themes.Length + columns - 1) / columns), SKColors.White);
        var stage = On(poster);
        for (int i = 0; i < themes.Length; i++)
        {
            poster.Canvas.Save();
            poster.Canvas.Translate(i % columns * width, i / columns * height);
            // The ground would spread over the neighbouring cells without this clip. Restore lifts
            // it again at the end of the round.
            poster.Canvas.ClipRect(new(0, 0, width, height));
            stage.Cover(Ground(themes[i]), 0, 0, scale * 1.5f);
            Arena(poster.Canvas, stage, themes[i].Props, new(34, 76, width - 34, height - 18), scale);
            Lettering.Title(poster.Canvas, themes[i].Name, width / 2, 24, 20, SKColors.White, SKColors.White);
            poster.Canvas.Restore();
        }
        poster.Save("walls");
    }

    static void Arena(SKCanvas canvas, FieldStage stage, Dictionary<string, Prop> props, SKRect area, float scale)
    {
        using (var beyond = new SKPaint { Color = Style.Ink.WithAlpha(110) })
        {
            canvas.Save();
            // Difference leaves only what is outside the arena open to paint, so the darkening
            // frames it. The clip is lifted before the walls are drawn.
            canvas.ClipRect(area, SKClipOperation.Difference);
            canvas.DrawPaint(beyond);
            canvas.Restore();
        }
        var wall = props["wall"];
        var side = props.GetValueOrDefault("wallside", wall);
        // The number of steps is rounded, and the pieces are then spread evenly so the last one
        // meets the far corner. With a step of 100 at scale 0.44, 262 / 44 gives 6 steps of about
        // 43.7 pixels.
        int across = (int)MathF.Round(area.Width / (wall.Step.X * scale));
        int down = (int)MathF.Round(area.Height / (side.Step.Y * scale));
        // A row has one piece more than it has steps, with corners at both ends. A theme without a
        // corner piece uses its plain wall there.
        IEnumerable<Placed> Row(float y) => Enumerable.Range(0, across + 1)
            .Select(i => new Placed(i % across == 0 ? props.GetValueOrDefault("corner", wall) : wall,
                new(area.Left + area.Width * i / across, y), i % 2 == 1));
        // Stops one step short of the bottom, where the lower row places its corner.
        IEnumerable<Placed> Column(float x) =>
            Enumerable.Range(0, down).Select(i => new Placed(side, new(x, area.Top + area.Height * i / down), i % 2 == 1));
        stage.Wall(Column(area.Left), scale);
        stage.Wall(Column(area.Right), scale);
        stage.Wall(Row(area.Top), scale);
        var centre = new SKPoint(area.MidX, area.MidY + 16);
        for (int i = 0; i < 14; i++)
        {
            // The posts form an ellipse, wider than high. Those with a positive cosine, the seven
            // on the right, are thorn posts.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
            stage.Stand(props[cos > 0 ? "thornpost" : "post"], new(centre.X + 78 * cos, centre.Y + 48 * sin), scale);
        }
        stage.Stand("Knight", "idle", 0.2f, centre, size: scale);
        stage.DrawStanding();
        // The lower wall is nearest to the viewer, so it comes after the standing things and may
        // cover them.
        stage.Wall(Row(area.Bottom), scale);
    }

    /// <summary>A late battle, with hundreds of everything: does the hero still see what can hurt him?</summary>
    public void Crowded(string[] names)
    {
        string[] lying = ["GreenEXP", "GreenEXP", "GreenEXP", "GreenEXP", "BlueEXP", "Gold", "BigGreenEXP", "YellowEXP"];
        string[] shots = ["Crossbow", "MysticalArrow", "MagicBall", "Axe", "Boomerang", "MagicStaffBlast", "FireDrakeBullet"];
        string[] bullets = ["ball", "needle", "star", "fireball", "ice", "venom", "stone", "coin",
            "flame", "ghostfire", "seed", "cannonball"];
        foreach (var name in names)
        {
            // The same seed for each map gives the same crowd, so that only the ground differs
            // between pictures. One more or one less draw from the dice changes everything placed
            // after it.
            var dice = new Random(5);
            using var poster = new Poster(Width, Height, SKColors.White);
            var stage = On(poster);
            float Any(float from, float to) => from + (to - from) * dice.NextSingle();
            // Goes through the names in turn, so repeating a name makes it more frequent: of the
            // 260 lying things, 132 are GreenEXP.
            void Many(int count, string[] of, bool turned)
            {
                for (int i = 0; i < count; i++)
                    stage.Effect(of[i % of.Length], Any(0, Width), Any(20, Height - 20), turned ? Any(0, 360) : 0);
            }
            stage.Cover(new(book.Maps[name]), -250, -180, Tile);
            Many(260, lying, false);
            stage.Effect("WarningCircle", 190, 420, 0, 6);
            for (int i = 0; i < 130; i++)
            {
                var at = new SKPoint(Any(-10, Width + 10), Any(40, Height + 40));
                // An enemy that falls into the box around the hero is dropped, not moved, so fewer
                // than 130 may appear.
                if (MathF.Abs(at.X - 360) > 95 || MathF.Abs(at.Y - 690) > 90)
                    stage.Stand(m_Enemies[dice.Next(m_Enemies.Length)], "run", Any(0, 1), at, at.X > 360, FieldStage.Unit * 0.78f);
            }
            stage.Effect("HeroMark", 360, 690);
            stage.Stand("Knight", "attack_gun1", 0.3f, new(360, 690));
            stage.DrawStanding();
            // Shots, hits and bullets follow DrawStanding and so lie over the crowd, with the
            // enemy bullets last and therefore on top.
            Many(80, shots, true);
            Many(12, ["HitSpark", "Poof", "ExplosionSmall", "HitCrit"], false);
            Many(72, [.. bullets.Select(bullet => "e_bullet_" + bullet)], true);
            poster.Save("crowded-" + name);
        }
    }
}
