/*
 * Read gathers the lines of the whole chain of models, sets the colours, then sorts each line into
 * the skeleton, the sizes or a kept drawing. Painting comes last, because a size line still counts
 * for drawings above it. A later colour or drawing replaces an earlier one of the same name, which
 * is how a figure overrides its model. The fields fill up during Read and are not cleared, so a
 * reader serves one figure.
 */
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Makes one figure from its text. A figure "like" another starts with all of the other's lines.</summary>
public sealed class FigureReader(Dictionary<string, TextBlock> figures, Dictionary<string, TextBlock> builds, Func<string, Rig> rigOf)
{
    /// <summary>
    /// Depth starts at 0, so a figure may have nine models above it and the tenth throws; this also
    /// ends a circle of models.
    /// </summary>
    const int MostAncestors = 9;

    static readonly Mood[] s_Moods = Enum.GetValues<Mood>();
    static readonly SKPoint s_UsualSize = new(1, 1);

    readonly List<TextLine> m_Lines = [];
    readonly Dictionary<string, SKPoint> m_Sizes = [];
    readonly Dictionary<(string Skin, string Slot, string Variant), List<TextLine>> m_Pictures = [];
    readonly Dictionary<string, TextLine> m_Skins = [];
    ArtReader m_Art = new();
    string m_Body = "";
    float m_Scale = 1;

    // What the lines that are being sorted belong to.
    string m_Skin = Skin.Default;
    /// <summary>
    /// While this is null, lines go to the skeleton; otherwise they are added to this list.
    /// </summary>
    List<TextLine>? m_Drawing;

    /// <summary>KIND NAME BODY [scale] [build=NAME], or KIND NAME like FIGURE [scale] [build=NAME]</summary>
    public Figure Read(TextBlock text)
    {
        var head = text.Head;
        head.Do(() => Inherit(text, depth: 0));
        foreach (var line in ColorLines(m_Lines)) line.Do(() => m_Art.SetColors(line.Words.Skip(1)));
        // Only colours that the figure's own lines set count as changed, so those its model
        // derived from them are made again.
        DeriveColors(m_Art, ColorLines(text.Lines).SelectMany(line => line.Words.Skip(1)));

        var rig = head.Read(() => rigOf(m_Body).Copy(text.Name));
        var figure = new Figure(text.Name, head.Words[0], rig) { BodyType = m_Body, Scale = m_Scale, Page = text.Page, Where = head.Where };
        var skeleton = new RigReader(rig);
        foreach (var line in m_Lines) line.Do(() => Sort(line, figure, skeleton));

        PaintSkin(figure, figure.Skins[0], m_Art, Skin.Default);
        foreach (var (name, line) in m_Skins) AddSkin(figure, name, line);
        return figure;
    }

    static IEnumerable<TextLine> ColorLines(IEnumerable<TextLine> lines) => lines.Where(line => line.Words[0] == "col");

    static TextBlock Named(Dictionary<string, TextBlock> blocks, string name, string what) =>
        blocks.GetValueOrDefault(name) ?? throw new FormatException($"unknown {what} {name}");

    /// <summary>Collects the lines of the model, of the build and of the figure itself, in this order.</summary>
    void Inherit(TextBlock text, int depth)
    {
        if (depth > MostAncestors) throw new FormatException($"{text.Name} is like itself");

        string[] values = text.Head.Values;
        bool hasModel = values[1] == "like";
        // The model goes first: its body is taken over, and its scale holds unless this head gives
        // one. With 1.2 there and 1.1 here the result is 1.1, not a product.
        if (hasModel) Inherit(Named(figures, values[2], "figure"), depth + 1);
        else m_Body = values[1];

        if (values.Length > (hasModel ? 3 : 2)) m_Scale = ArtReader.Number(values[^1]);
        if (text.Head.Options.TryGetValue("build", out string? build)) m_Lines.AddRange(Named(builds, build, "build").Lines);
        m_Lines.AddRange(text.Lines);
        m_Art = new ArtReader(m_Art, text.Art);
    }

    /// <summary>After some colours were set anew: makes the others, which may depend on them, once more.</summary>
    void DeriveColors(ArtReader colors, IEnumerable<string> changed)
    {
        var done = changed.Select(NameIn).ToHashSet();
        foreach (var line in ColorLines(m_Lines)) line.Do(() => colors.SetColors(line.Words.Skip(1).Where(IsDerived)));

        static string NameIn(string word) => word.Split('=')[0];
        // A word like red=red... starts from its own colour, so running it again would build on
        // the value it has already changed.
        bool IsDerived(string word) => !done.Contains(NameIn(word)) && !word.StartsWith($"{NameIn(word)}={NameIn(word)}");
    }

    /// <summary>Drawings are kept to be painted; bones, proportions and clips take effect.</summary>
    void Sort(TextLine line, Figure figure, RigReader skeleton)
    {
        string[] words = line.Words;
        bool beginsClip = words[0] is "clip" or "anim" or "play";
        // "play walk*" counts as walk_start, walk_loop and walk_end. Clips from the model's lines
        // are included, since those lines are in the same list.
        if (beginsClip) figure.OwnClips.UnionWith(new Need(words[1]).Clips().Select(clip => clip.Name));
        if (beginsClip || words[0] is "skin" or "bone" or "place" or "slot" or "move") m_Drawing = null;
        // The order of the cases matters: col and size are caught before the open drawing, so they
        // may stand inside one without ending it or becoming part of it.
        switch (words[0])
        {
            case "col": break;
            case "skin": (m_Skin, m_Skins[words[1]]) = (words[1], line); break;
            case "part": BeginDrawing(figure, words[1]); break;
            case "size": Resize(words[1], ArtReader.Point(words[2])); break;
            case var _ when m_Drawing is not null: m_Drawing.Add(line); break;
            default: skeleton.Take(words); break;
        }
    }

    /// <summary>part SLOT[.VARIANT]</summary>
    void BeginDrawing(Figure figure, string name)
    {
        string[] names = name.Split('.');
        if (!figure.Rig.Slots.Exists(slot => slot.Name == names[0]))
            throw new FormatException($"a {figure.BodyType} has no part {names[0]}");
        // A second part line for the same picture begins an empty list, so it replaces the model's
        // drawing. With no lines after it the part stays empty, which hides the slot.
        m_Drawing = m_Pictures[(m_Skin, names[0], names.ElementAtOrDefault(1) ?? "")] = [];
    }

    void Resize(string bone, SKPoint by)
    {
        // Sizes multiply along the chain: 1.2 from the model and 0.5 from the figure give 0.6.
        var size = m_Sizes.GetValueOrDefault(bone, s_UsualSize);
        m_Sizes[bone] = new SKPoint(size.X * by.X, size.Y * by.Y);
    }

    /// <summary>skin NAME [colour=other...]: with colours of its own it paints all of the default skin anew.</summary>
    void AddSkin(Figure figure, string name, TextLine head)
    {
        string[] ownColors = head.Words[2..];
        var colors = new ArtReader(m_Art);
        head.Do(() => colors.SetColors(ownColors));
        DeriveColors(colors, ownColors);

        var skin = new Skin(name);
        figure.Skins.Add(skin);
        // The default drawings go in first, so that the skin's own drawings replace them. Without
        // own colours only the latter are stored, and Figure.Sprite falls back to the default skin
        // for the rest.
        if (ownColors.Length > 0) PaintSkin(figure, skin, colors, Skin.Default);
        PaintSkin(figure, skin, colors, name);
    }

    void PaintSkin(Figure figure, Skin skin, ArtReader colors, string drawnFor)
    {
        foreach (var ((_, slot, variant), drawing) in m_Pictures.Where(picture => picture.Key.Skin == drawnFor))
        {
            // Only the usual face is painted once for each mood; the moods other than Calm are
            // stored as variants under their lowercase names.
            foreach (var mood in slot == "face" && variant == "" ? s_Moods : [Mood.Calm])
            {
                string name = mood == Mood.Calm ? variant : mood.ToString().ToLowerInvariant();
                // A mood drawn as its own variant is kept, whichever of the two drawings comes
                // first. Calm has the variant's own name, so it is painted regardless.
                bool isDrawnByHand = name != variant && m_Pictures.ContainsKey((drawnFor, slot, name));
                if (!isDrawnByHand) skin.Pictures[(slot, name)] = PaintPart(figure, slot, drawing, colors, mood);
            }
        }
    }

    Part PaintPart(Figure figure, string slot, List<TextLine> drawing, ArtReader colors, Mood mood)
    {
        var size = m_Sizes.GetValueOrDefault(figure.Rig.BoneOf(slot), s_UsualSize);
        var part = new Part(slot);
        // The skin's pictures share one colour reader, so the mood must be set for each part or
        // the last one would carry over.
        colors.Mood = mood;
        foreach (var line in drawing) line.Do(() => colors.Line(part, line.Text, SKMatrix.CreateScale(size.X, size.Y)));
        return part;
    }
}
