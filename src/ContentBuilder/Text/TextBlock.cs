using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Text;

/// <summary>A thing that takes several lines, such as a figure, with the colours and drawings that its file knows.</summary>
public sealed record TextBlock(TextLine Head, ArtReader Art, string Page)
{
    public readonly List<TextLine> Lines = [];
    public string Name => Head.Words[1];
}
