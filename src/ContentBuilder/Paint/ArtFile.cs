using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Reads one file of art: each head line begins a thing, and the lines below it are that thing's body.</summary>
public abstract class ArtFile(ArtReader art)
{
    /// <summary>The colours and drawings that the file knows.</summary>
    protected ArtReader Art { get; } = art;

    /// <summary>Takes the lines that are no heads.</summary>
    protected Action<TextLine> Body { get; set; } = _ => throw new FormatException("nothing to put this in");

    /// <summary>Whether all files of its folder know its colours and drawings.</summary>
    public static bool IsShared(string file) => Path.GetFileName(file)[0] == '0';

    /// <summary>The files of a folder, the shared ones first.</summary>
    public static IEnumerable<string> In(string folder, string pattern) =>
        Directory.GetFiles(folder, pattern).Order(StringComparer.Ordinal);

    /// <summary>What a file starts out knowing. A shared one adds to what its folder knows; any other keeps its own to itself.</summary>
    public static ArtReader KnownTo(string file, ArtReader folder) => IsShared(file) ? folder : new ArtReader(folder);

    public void Read(string file)
    {
        foreach (var line in TextLine.Of(file)) line.Do(() => Take(line));
    }

    /// <summary>Takes the heads that all kinds of files have, and the bodies.</summary>
    protected virtual void Take(TextLine line)
    {
        switch (line.Words[0])
        {
            case "col": Art.SetColors(line.Words.Skip(1)); break;
            case "def": BeginDrawing(line.Words[1]); break;
            default: Body(line); break;
        }
    }

    /// <summary>Has the lines that follow paint a part.</summary>
    protected void BeginPart(Part part) => Body = line => Art.Line(part, line.Text, SKMatrix.Identity);

    void BeginDrawing(string name)
    {
        var shapes = Art.Defs[name] = [];
        Body = line => shapes.Add(line.Text);
    }
}
