/*
 * Poses figures and draws them from one atlas of baked pictures. The constructor fills the atlas,
 * At mixes the clips of a moment into a solved pose, and Draw and Area turn that Moment into
 * pixels or bounds. Both of these ask the same private lookup which picture a slot shows, so a
 * measured area matches what is drawn. A moment must come from figures that were given to the
 * constructor, or its sprites are not found and its slots stay blank.
 */
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Figures;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>Draws figures as the game does: from baked pictures only, all silhouettes first.</summary>
public sealed class FigureView
{
    static readonly SKSamplingOptions s_Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    /// <summary>
    /// SrcIn keeps the alpha of the drawn picture and replaces its colour, which turns a sprite
    /// into a silhouette.
    /// </summary>
    static readonly SKColorFilter s_Black = SKColorFilter.CreateBlendMode(SKColors.Black, SKBlendMode.SrcIn);
    const int PageSize = 4096;
    readonly ArtBook m_Book;
    readonly Atlas m_Atlas;

    public FigureView(ArtBook book, IEnumerable<Figure> figures, float scale)
    {
        m_Book = book;
        m_Atlas = new(PageSize, scale);
        foreach (var figure in figures)
            foreach (var skin in figure.Skins)
                foreach (var ((slot, variant), part) in skin.Pictures) m_Atlas.Add(figure.SpriteName(skin.Name, slot, variant), part);
        // Weapons are added whatever figures were chosen, under the same "weapon/" prefix that
        // Picture builds later.
        foreach (var (name, part) in book.Weapons) m_Atlas.Add("weapon/" + name, part);
    }

    /// <summary>The clips that play together when the game asks for one:
    /// what a hero stands in, how it holds its weapon, and the clip.</summary>
    static string[] Together(Figure figure, string clip)
    {
        if (figure.Kind != "hero") return clip is "hitted" ? ["idle", clip] : [clip];
        // For "attack_gun1" the action is "attack" and the hold is "pose_gun1", so the result is
        // idle, pose_gun1, attack_gun1. For "run" it is run, pose_melee_1.
        var action = clip.Split('_')[0];
        var hold = action is "attack" or "dance" or "pose" ? "pose" + clip[action.Length..] : "pose_melee_1";
        return action switch
        {
            "die" or "appear" => [clip],
            "pose" => ["idle", clip],
            "attack" or "hitted" => ["idle", hold, clip],
            _ => [clip, hold]
        };
    }

    public Moment At(Figure figure, string clip, float time, string skin = "default")
    {
        var pose = new Pose(figure.Rig);
        string? weapon = null;
        foreach (var name in Together(figure, clip))
        {
            // The weapon follows from the hold, so it stays null for clips without one, such as a
            // hero's "die".
            if (name.StartsWith("pose_")) weapon = m_Book.WeaponFor(name[5..]);
            // Time is a fraction of the clip. The requested clip gets it unchanged, an idle
            // beneath it runs at 0.3 of it, and a hold is taken at 1.
            var own = name == clip ? time : name == "idle" ? time * 0.3f : 1;
            if (figure.Rig.Find(name) is { } one) pose.Apply(one, own);
        }
        // Solve comes after the last Apply, since Draw and Area read the bone matrices from the
        // finished pose.
        pose.Solve();
        return new(figure, pose, skin, weapon);
    }

    /// <summary>Feet (0,0 of the figure) stand at a point; size is pixels per unit.</summary>
    public void Draw(SKCanvas canvas, Moment moment, SKPoint feet, float size, bool black = false, bool left = false)
    {
        canvas.Save();
        canvas.Translate(feet.X, feet.Y);
        // A negative x scale mirrors the figure about its feet, which therefore stay in place.
        canvas.Scale((left ? -size : size) * moment.Figure.Scale, size * moment.Figure.Scale);
        using var paint = new SKPaint { ColorFilter = black ? s_Black : null };
        // The layer is the outer loop, so the ".o" pictures of all slots lie beneath the plain
        // picture of any slot.
        foreach (var layer in new[] { ".o", "" })
            foreach (var slot in moment.Figure.Rig.Slots) Draw(canvas, moment, slot, layer, paint);
        canvas.Restore();
    }

    void Draw(SKCanvas canvas, Moment moment, Slot slot, string layer, SKPaint paint)
    {
        if (Picture(moment, slot) is not { } name || m_Atlas.Find(name + layer) is not { } sprite) return;
        canvas.Save();
        canvas.Concat(moment.Pose[slot.Bone]);
        // Sprites are measured in atlas pixels. At an atlas scale of 1.5, one that is 30 pixels
        // wide covers 20 figure units.
        canvas.Scale(1 / m_Atlas.Scale);
        var rect = sprite.Rect;
        var pivot = sprite.Pivot;
        canvas.DrawImage(m_Atlas.Image(sprite.Page), rect, SKRect.Create(-pivot.X, -pivot.Y, rect.Width, rect.Height), s_Smooth, paint);
        canvas.Restore();
    }

    static string? Picture(Moment moment, Slot slot)
    {
        var shown = moment.Pose.Shown(slot);
        // "off" is tested before the weapon, so a hidden weapon slot stays hidden. "on" selects
        // the unnamed variant, and other values name a variant themselves.
        if (shown == "off") return null;
        if (moment.Weapon is not null && slot.Name.StartsWith("Weapon")) return "weapon/" + moment.Weapon;
        return moment.Figure.Sprite(moment.Skin, slot.Name, shown == "on" ? "" : shown);
    }

    /// <summary>The area that a figure covers, in pixels around its feet.</summary>
    public SKRect Area(Moment moment, float size)
    {
        var all = SKRect.Empty;
        foreach (var slot in moment.Figure.Rig.Slots)
        {
            if (Picture(moment, slot) is not { } name || m_Atlas.Find(name) is not { } sprite) continue;
            var own = SKRect.Create(-sprite.Pivot.X / m_Atlas.Scale, -sprite.Pivot.Y / m_Atlas.Scale,
                sprite.Rect.Width / m_Atlas.Scale, sprite.Rect.Height / m_Atlas.Scale);
            // MapRect gives the upright box around the turned picture, so the area can be larger
            // than the visible shape. The ".o" layer is not measured.
            var area = moment.Pose[slot.Bone].MapRect(own);
            // The first area replaces the empty start value, because a union with it would pull
            // the point 0,0 into the result.
            all = all.IsEmpty ? area : SKRect.Union(all, area);
        }
        var scale = size * moment.Figure.Scale;
        return new(all.Left * scale, all.Top * scale, all.Right * scale, all.Bottom * scale);
    }
}
