/*
 * Sorts the lines of one file into the book's themes, shared props and maps. Take acts on the
 * words that open something, and BeginPart or Body then decides where the lines below it go.
 * Shared props stay text until a theme takes them, when their lines are read again with that
 * theme's colours. take and like find only what was read before them.
 */
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>Reads one file of themes, props and maps into a book.</summary>
sealed class MapFile(MapBook book, ArtReader art) : ArtFile(art)
{
    /// <summary>
    /// Starts empty for each file, so a theme does not carry over from the file before.
    /// </summary>
    Theme? m_Theme;

    Theme Theme => m_Theme ?? throw new FormatException("a theme must be named first");

    protected override void Take(TextLine line)
    {
        string[] words = line.Words;
        switch (words[0])
        {
            case "theme": m_Theme = book.Themes[words[1]] = new Theme(words[1], Art); break;
            // Before any theme a prop is only kept as text; after one, the same word builds it at
            // once.
            case "prop" when m_Theme is null: BeginSharedProp(line); break;
            case "prop": BeginPart(AddProp(words[1], line)); break;
            case "take": Borrow(line); break;
            case "map": BeginMap(line); break;
            default: base.Take(line); break;
        }
    }

    /// <summary>
    /// These four names are reserved; any other option is stored as a colour of the map.
    /// </summary>
    static void Set(Map map, string option, string value)
    {
        switch (option)
        {
            case "grow": map.Grow = Enum.Parse<Grow>(value, ignoreCase: true); break;
            case "inset": map.Inset = int.Parse(value); break;
            case "wall": map.Wall = value; break;
            case "seed": map.Seed = int.Parse(value); break;
            default: map.Colors[option] = value; break;
        }
    }

    void BeginSharedProp(TextLine head)
    {
        var text = book.SharedProps[head.Words[1]] = new TextBlock(head, Art, Page: "");
        Body = text.Lines.Add;
    }

    /// <summary>prop NAME [solid=] [shadow=] [step=]</summary>
    Part AddProp(string name, TextLine head)
    {
        // The theme's prop and the caller share this part, so shapes added later appear in the
        // prop.
        var part = new Part(name);
        Theme.Props[name] = new Prop(name, part, SizeOf("solid"), SizeOf("shadow"), SizeOf("step"));
        return part;

        SKPoint SizeOf(string option) => ArtReader.Point(head.Options.GetValueOrDefault(option, "0"));
    }

    /// <summary>take THING [as NAME] [colour=other]: a shared prop in the colours of this theme.</summary>
    void Borrow(TextLine line)
    {
        string name = line.Words[1];
        var text = book.SharedProps.GetValueOrDefault(name) ?? throw new FormatException("unknown thing " + name);
        var colors = new ArtReader(Theme.Art);
        colors.SetColors(line.Words.Where(TextLine.IsOption));

        // Sizes come from the shared prop's own head; options on the take line only set colours.
        // With "as", one thing can be taken several times under different names.
        var part = AddProp(line.After("as") ?? name, text.Head);
        foreach (var shape in text.Lines) colors.Line(part, shape.Text, SKMatrix.Identity);
    }

    /// <summary>map NAME [like OTHER] [grow=up|none] [inset=] [wall=] [seed=] [colour=other]</summary>
    void BeginMap(TextLine head)
    {
        var map = new Map(head, Theme);
        // Goes before the options so that this map's own win. Inset, wall and seed are not taken
        // over from the model.
        if (head.After("like") is { } model)
            map.TakeAfter(book.Maps.GetValueOrDefault(model) ?? throw new FormatException("unknown map " + model));
        foreach (var (option, value) in head.Options) Set(map, option, value);

        book.Maps[map.Name] = map;
        // Own lines land after the inherited ones and so paint over them.
        Body = map.Lines.Add;
    }
}
