using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Reads one file of icons, weapons, rigs and figures into a book. Rigs and figures stay text until all files are read.</summary>
sealed class FiguresFile(ArtBook book, ArtReader art, string page) : ArtFile(art)
{
    /// <summary>The kind of a figure that others are like, but that is none itself.</summary>
    public const string Model = "model";

    bool m_InBlock;

    protected override void Take(TextLine line)
    {
        string[] words = line.Words;
        if (words[0] is "def" or "icon" or "weapon") m_InBlock = false;
        switch (words[0])
        {
            case "col" when m_InBlock: Body(line); break;
            case "page": page = words[1]; break;
            case "know": Know(words[1]); break;
            case "role": book.Roles.Add(words[1..]); break;
            case "also": book.Also.Add(line); break;
            case "icon": BeginPicture(book.Icons, line); break;
            case "weapon": BeginWeapon(line); break;
            case "rig": BeginBlock(book.RigTexts, line); break;
            case "build": BeginBlock(book.BuildTexts, line); break;
            case var kind when kind is Model or "char" || book.Roles.Has(kind): BeginBlock(book.FigureTexts, line); break;
            default: base.Take(line); break;
        }
    }

    /// <summary>know FOLDER: asks for the colours and drawings of another folder.</summary>
    void Know(string folder)
    {
        if (!book.HasFolder(folder)) throw new FormatException("no such folder");
        Art.Know(book.Known(folder));
    }

    /// <summary>weapon NAME POSE</summary>
    void BeginWeapon(TextLine head)
    {
        BeginPicture(book.Weapons, head);
        book.Poses[head.Words[1]] = head.Words[2];
    }

    void BeginPicture(Dictionary<string, Part> pictures, TextLine head)
    {
        var part = new Part(head.Words[1]) { Where = head.Where };
        if (book.IsReplacing) pictures.Remove(part.Name);
        if (!pictures.TryAdd(part.Name, part)) throw new FormatException($"this name is taken at {pictures[part.Name].Where}");
        BeginPart(part);
    }

    void BeginBlock(Dictionary<string, TextBlock> blocks, TextLine head)
    {
        var block = new TextBlock(head, Art, page);
        if (book.IsReplacing) blocks.Remove(block.Name);
        if (!blocks.TryAdd(block.Name, block)) throw new FormatException($"this name is taken at {blocks[block.Name].Head.Where}");
        m_InBlock = true;
        Body = block.Lines.Add;
    }
}
