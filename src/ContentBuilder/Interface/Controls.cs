/*
 * Lists the pictures of the interface as Control records: a name, a smallest size, borders to
 * keep, room beyond the rectangle and a PaintAction. All joins the groups, which draw on the
 * tables in Ui and s_Rows and on the painters in Boxes, Ornaments, Wheel and Logo. Nothing is
 * painted while the list is made; the actions hold on to their colours until Control.Draw runs
 * them. The middle between kept borders is stretched, so a change to a painter's corners or
 * ornaments can call for other borders here.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;
using static Gildrun.ContentBuilder.Interface.Boxes;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>Every control of the interface by name.</summary>
public static class Controls
{
    /// <summary>
    /// Left, top, right, bottom. The bottom has the most room because shadows fall downwards: Boxes
    /// moves a button's by 5 and a panel's by 8, and the blur spreads them further.
    /// </summary>
    static readonly Edges s_Lit = new(6, 2, 6, 12), s_Deep = new(12, 6, 12, 22);   // room for shadows

    /// <summary>
    /// Colours are hex digits, parsed only when a row is painted, so a wrong digit here doesn't
    /// show while the list is built.
    /// </summary>
    static readonly (string Name, string Edge, string Body)[] s_Rows =
        [("plain", "CDA36C", "FFF8E6"), ("claim", "E08A1A", "FFE08A"), ("done", "BFA77F", "E6D3AE"), ("night", "20143F", "5B469A")];

    static Layer Inner(float inside, SKColor top, SKColor bottom) => new(inside, top, bottom);

    /// <summary>
    /// Parses at once, unlike the rows: a bad colour throws as soon as the control is built.
    /// </summary>
    static Layer Inner(float inside, string top, string bottom) => new(inside, Rgb(top), Rgb(bottom));

    /// <summary>A picture of one size, which the game may scale as a whole.</summary>
    static Control One(string name, float width, float height, PaintAction paint, Edges over = default) =>
        new(name, width, height, default, over, paint);

    /// <summary>A picture that stretches between its borders.</summary>
    static Control Nine(string name, float width, float height, Edges keep, PaintAction paint, Edges over = default) =>
        new(name, width, height, keep, over, paint);

    /// <summary>
    /// Runs all groups to their end, so a failed lookup or a bad colour in a layer stops the whole
    /// list.
    /// </summary>
    public static IEnumerable<Control> All() =>
        [.. Buttons(), .. Panels(), .. Tabs(), .. Switches(), .. Marks(), .. Words(), .. Ladders(), .. Games(), .. Lights()];

    static IEnumerable<Control> Buttons() =>
        Ui.Buttons.SelectMany(look => Buttons(look.Key, look.Value, down: false).Concat(Buttons(look.Key, look.Value, down: true)));

    static IEnumerable<Control> Buttons(string look, SKColor color, bool down)
    {
        string state = down ? "/down" : "";
        foreach (var (size, height) in Ui.Sizes)
        {
            // The left border is the wider one, to hold the glint. At height 100 the width is 84,
            // and borders of 50 and 28 leave 6 to stretch; 40 above and 52 below leave 8. The step
            // between the two tones, at about 50 from the top, falls into the lower border and
            // stays sharp. At a height of 40 or less nothing would be left to stretch across.
            var keep = new Edges(height * 0.46f + 4, height * 0.4f, height * 0.28f, height * 0.52f);
            yield return Nine($"button/{look}/{size}{state}", height * 0.84f, height, keep, Paint, s_Lit);
        }
        // A corner of 44 is half of 88, which makes the button a circle.
        yield return One($"round/{look}{state}", 88, 88, (canvas, rect) => Button(canvas, rect, color, down, 44), s_Lit);

        void Paint(SKCanvas canvas, SKRect rect) => Button(canvas, rect, color, down);
    }

    static IEnumerable<Control> Panels()
    {
        // Borders of 36 take in the outer corner of 30 and the frame of 15.5 with its inner corner
        // of 15, and leave 8 to stretch.
        yield return Nine("panel/paper", 80, 80, new(36), (canvas, rect) => Panel(canvas, rect, Ui.Gold, Ui.Paper), s_Deep);
        yield return Nine("panel/night", 80, 80, new(36), (canvas, rect) => Panel(canvas, rect, Ui.Violet, Ui.Night), s_Deep);
        // Has no room beyond its rectangle, since OpenRim paints no shadow.
        yield return Nine("panel/rim", 80, 80, new(36), (canvas, rect) => OpenRim(canvas, rect, Ui.Gold));
        yield return Nine("sunk/paper", 44, 44, new(18), (canvas, rect) => Sunk(canvas, rect, 18, Rgb("C9A06A"), Ui.PaperLow));
        yield return Nine("sunk/night", 44, 44, new(18), (canvas, rect) => Sunk(canvas, rect, 18, Rgb("1D1240"), Ui.NightLow));
        foreach (var (name, edge, body) in s_Rows)
            yield return Nine("row/" + name, 48, 48, new(20), (canvas, rect) => Raised(canvas, rect, 18, Rgb(edge), Rgb(body)));
        foreach (var (name, color) in Ui.Cards)
        {
            // The upper border of 180 holds the head and the picture: PerkCard starts its face at
            // 46, the picture takes 124 and the line below it 3, so they end at 173. Of the 230
            // only 16 stretch, all of it paper.
            yield return Nine("card/" + name, 120, 230, new(36, 180, 36, 34),
                (canvas, rect) => PerkCard(canvas, rect, color), new(10, 4, 10, 18));
            yield return Nine("cell/" + name, 44, 44, new(18), Cell(color));
        }
        yield return Nine("card/offer", 80, 90, new(36), Offer, s_Deep);
        foreach (var (name, color) in Ui.Rarity)
            yield return Nine("tile/" + name, 56, 60, new(24), (canvas, rect) => Tile(canvas, rect, color), s_Lit);
        yield return Nine("field", 44, 44, new(18), Field);
        // Fades from an alpha of 209 (0.82 of 255, cut off) at the top to 0 at the bottom.
        yield return Nine("header", 40, 120, default, (canvas, rect) => Box(canvas, rect, 0, Faint(Ui.Dusk, 0.82f), Faint(Ui.Dusk, 0)));
        // The glow's first two digits are its alpha. Its stroke reaches 9.5 beyond the rectangle
        // (2 outwards and half of 15) before the blur, hence the room of 14.
        yield return Nine("focus", 56, 56, new(24), Frame("902A1836", "2AD4FF", "E8FDFF"), new(14));
        // Needs no room outside: staysInside moves the lines in by 6 and clips what would still
        // stick out.
        yield return Nine("chosen", 56, 56, new(24), Frame("D8FFC23A", "FFD23F", "FFFBE0", staysInside: true));
    }

    /// <summary>A place for a perk: its kind is the colour around it.</summary>
    static PaintAction Cell(SKColor color) => Nest(16, Inner(3, Style.Light(color, 0.5f), Style.Shade(color, 0.2f)),
        Inner(8, Style.Mix(Style.Shade(color, 0.8f), Ui.Ink, 0.45f), Style.Mix(Style.Shade(color, 0.55f), Ui.Night, 0.45f)));

    static void Offer(SKCanvas canvas, SKRect rect)
    {
        Panel(canvas, rect, Ui.Gold, Rgb("8A3FD1"));
        // Covers exactly the body that Panel has just painted, so only the frame and the shadow of
        // the panel remain.
        Box(canvas, In(rect, 15.5f), 15, Rgb("B45BF2"), Rgb("5A2AA6"));
    }

    static void Field(SKCanvas canvas, SKRect rect)
    {
        Box(canvas, rect, 16, Rgb("5B3A26"));
        // The corner shrinks with the inset, 16 less 3, so that the brown edge is equally wide all
        // round.
        Sunk(canvas, In(rect, 3), 13, Rgb("D9BE8E"), Rgb("FFFDF5"));
    }

    static IEnumerable<Control> Tabs()
    {
        // Tab runs on for 30 below the rectangle, more than any corner used here, so the lower
        // rounding lies outside the picture and the sides reach its edge straight.
        yield return Nine("tab/on", 64, 76, new(26, 26, 26, 20), Tab(0, Nest(22, Inner(4, Style.Light(Ui.Gold, 0.25f), Ui.Gold))));
        yield return Nine("tab/off", 64, 76, new(26, 26, 26, 20),
            Tab(8, Nest(20, Inner(4, Style.Light(Ui.Wood, 0.12f), Style.Shade(Ui.Wood, 0.2f)))));
        yield return Nine("tab/locked", 64, 76, new(26, 26, 26, 20), Tab(8, Nest(20, Inner(4, "8F86A3", "756C8A"))));
        yield return Nine("tabs", 40, 120, new(4, 30), TabBar, new(0, 4, 0, 0));
        yield return Nine("tabs/on", 80, 140, new(28, 40),
            Tab(0, Nest(24, Inner(4, Style.Light(Ui.Gold, 0.5f), Ui.Gold), Inner(9, "A78BFF", "6A4FD0"))));
    }

    /// <summary>Starts lower when it is not chosen and runs on behind what it belongs to.</summary>
    static PaintAction Tab(float low, PaintAction paint) =>
        (canvas, rect) => paint(canvas, new(rect.Left, rect.Top + low, rect.Right, rect.Bottom + 30));

    static void TabBar(SKCanvas canvas, SKRect rect)
    {
        // Lies above the rectangle, in the 4 that the control leaves free at the top; the two must
        // change together.
        Box(canvas, new(rect.Left, rect.Top - 4, rect.Right, rect.Top), 0, Ui.Ink);
        Box(canvas, rect, 0, Rgb("8A72E0"));
        // Starts 4 lower than the box before it, which leaves that one visible as a bright strip.
        Box(canvas, Cut(rect, 0, 4, 0, 0), 0, Rgb("553F97"), Rgb("37266B"));
    }

    static IEnumerable<Control> Switches()
    {
        // A corner of half the height, 30 of 60, rounds the ends to half circles; the knob has the
        // same height and is a full circle.
        yield return One("toggle/on", 112, 60, Nest(30, Inner(4, "2F8F22", "58C63C"), Inner(8, "58C63C", "62D145")));
        yield return One("toggle/off", 112, 60, Nest(30, Inner(4, "6D6480", "968DA9"), Inner(8, "968DA9", "A198B4")));
        yield return One("knob", 60, 60, (canvas, rect) => Button(canvas, rect, Rgb("FFF3DA"), false, 30), s_Lit);
        // Box cuts a corner down to half the shorter side, so 99 means half circles: 16 here, as
        // wide as the borders at the sides.
        yield return Nine("bar/track", 36, 32, new(16, 15), Nest(99, Inner(4, "2A1C4C", "57437D")));
        // As large as the track without its 4 of ink on each side: 36 by 32 becomes 28 by 24.
        foreach (var (name, color) in Ui.Bars)
            yield return Nine("bar/" + name, 28, 24, new(12, 11), (canvas, rect) => Filling(canvas, rect, color));
    }

    static IEnumerable<Control> Marks()
    {
        yield return Nine("pill", 52, 48, new(22), Nest(24, Inner(3.5f, "3A2A63", "54408A")));
        yield return Nine("chip", 52, 52, new(24), Chip);
        yield return Nine("badge", 40, 38, new(18, 17), Nest(19, Inner(3.5f, "FF7A6A", "E02A3A")));
        yield return Nine("plate", 40, 38, new(18, 17),
            Nest(13, Inner(3, Style.Light(Ui.Gold, 0.5f), Style.Shade(Ui.Gold, 0.1f)), Inner(6, "6C4FD0", "4A33A0")));
        yield return Nine("tag", 44, 36, new(16, 14), Nest(11, Inner(3.5f, "FF7A5A", "E02A3A")));
        yield return Nine("tag/gold", 44, 36, new(16, 14), Nest(11, Inner(3.5f, "FFD75A", "F59A1A")));
        foreach (var (name, color) in new[] { ("on", Ui.Gold), ("off", Rgb("8F78C8")) })
            yield return One("dot/" + name, 22, 22, Nest(11, Inner(3.5f, Style.Light(color, 0.4f), color)));
    }

    /// <summary>Lets the landscape shine through.</summary>
    static void Chip(SKCanvas canvas, SKRect rect)
    {
        // Not made with Nest, whose ink is solid. The two clear layers add up: half covered, then
        // 0.35 of the rest, is about two thirds in the middle.
        Box(canvas, rect, 22, Faint(Ui.Ink, 0.5f));
        Box(canvas, In(rect, 3), 19, Faint(Rgb("8F78DE"), 0.35f), Faint(Rgb("2A1C52"), 0.35f));
    }

    static IEnumerable<Control> Words()
    {
        // Every button colour has its ribbon, and one grade besides. With no borders above and
        // below, only 10 of the 130 across are left between the ends.
        foreach (var (name, color) in Ui.Buttons.Append(new("exalted", Ui.Rarity["exalted"])))
            yield return Nine("ribbon/" + name, 130, 74, new(60, 0), (canvas, rect) => Ornaments.Ribbon(canvas, rect, color), new(6));
        // Lifted paints the shadow before the boxes, so this needs the room of s_Lit.
        yield return Nine("toast", 90, 64, new(42, 30),
            Lifted(32, Nest(32, Inner(3, Style.Light(Ui.Gold, 0.4f), Style.Shade(Ui.Gold, 0.15f)), Inner(6, "3B2A69", "281A4C"))), s_Lit);
        yield return Nine("tooltip", 56, 56, new(24),
            Lifted(20, Nest(20, Inner(3.5f, Ui.Violet, Ui.Violet), Inner(6.5f, "3A2A69", "3A2A69"))), s_Lit);
        yield return One("tooltip/tip", 36, 24, Ornaments.TooltipTip, new(4, 0, 4, 4));
        yield return Nine("bubble", 110, 64, new(74, 26, 30, 26), Ornaments.Bubble(Rgb("FFF8E8")), new(10, 6, 10, 32));
        // The borders of 74 and 30 change sides along with the flag; either way 6 are left to
        // stretch.
        yield return Nine("bubble/own", 110, 64, new(30, 26, 74, 26), Ornaments.Bubble(Rgb("D5F2B0"), true), new(10, 6, 10, 32));
    }

    static IEnumerable<Control> Ladders()
    {
        foreach (var (name, color) in new[] { ("done", Ui.Gold), ("next", Ui.Violet), ("off", Rgb("A9A2BA")) })
            yield return One("step/" + name, 56, 52, Ornaments.Step(color), new(6));
        // The corner of 9 is half the width of 18, so both ends are round, and borders of 10 above
        // and below hold them when the line grows longer.
        foreach (var (name, color) in new[] { ("on", Ui.Gold), ("off", Rgb("57437D")) })
            yield return Nine("line/" + name, 18, 24, new(8, 10), Nest(9, Inner(4, Style.Light(color, 0.2f), color)));
    }

    static IEnumerable<Control> Games()
    {
        yield return One("wheel", 340, 340, Wheel.Draw);
        yield return One("wheel/hand", 60, 76, Wheel.DrawHand, new(6));
        // Only the sides are kept, 20 each, so 20 of the 60 stretch across.
        yield return Nine("reel", 60, 180, new(20, 0), Ornaments.Reel);
        yield return One("warning", 320, 40, Ornaments.Warning);
    }

    /// <summary>White light, to be tinted and added to the picture; and the name of the game.</summary>
    static IEnumerable<Control> Lights()
    {
        // With no room beyond the rectangle, Area ends at 200 by 200, and the light has to fade
        // out within it.
        yield return One("glow", 200, 200, Ornaments.Glow);
        yield return One("rays", 300, 300, Ornaments.Rays);
        yield return One("logo", 640, 330, Logo.Draw);
    }
}
