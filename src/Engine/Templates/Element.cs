using System.Xml;
using System.Xml.Linq;

namespace Gildrun.Engine;

/// <summary>An element of a template file, as a tree that can be copied and changed.</summary>
sealed class Element(string tag, Origin origin)
{
    public string Tag { get; set; } = tag;
    public Origin Origin { get; set; } = origin;
    public List<Entry> Attributes { get; init; } = [];
    public List<Element> Children { get; init; } = [];

    /// <summary>The template whose root this is.</summary>
    public string? RootOf { get; set; }

    public string? this[string name] => Attributes.Find(entry => entry.Name == name)?.Value;

    /// <exception cref="XmlException">The text is no XML.</exception>
    public static Element Parse(string path, string xml) => From(path, XElement.Parse(xml, LoadOptions.SetLineInfo));

    public IEnumerable<Element> Descend() => Children.SelectMany(child => child.Descend()).Prepend(this);

    public Element Clone() =>
        new(Tag, Origin) { RootOf = RootOf, Attributes = [.. Attributes], Children = Children.ConvertAll(child => child.Clone()) };

    /// <summary>Removes an attribute and answers it.</summary>
    public Entry? Take(string name)
    {
        var entry = Attributes.Find(known => known.Name == name);
        if (entry is not null) Attributes.Remove(entry);
        return entry;
    }

    /// <summary>Removes the children with a tag and answers them.</summary>
    public List<Element> TakeChildren(string tag)
    {
        var taken = Children.FindAll(child => child.Tag == tag);
        Children.RemoveAll(taken.Contains);
        return taken;
    }

    /// <summary>Lays attributes over the element's own; they are applied after those.</summary>
    public void Override(IEnumerable<Entry> entries)
    {
        foreach (var entry in entries)
        {
            Attributes.RemoveAll(known => known.Name.Equals(entry.Name, StringComparison.OrdinalIgnoreCase));
            Attributes.Add(entry);
        }
    }

    static Element From(string path, XElement xml) => new(xml.Name.LocalName, OriginOf(path, xml))
    {
        Attributes = [.. xml.Attributes().Select(each => new Entry(each.Name.LocalName, each.Value, OriginOf(path, each)))],
        Children = [.. xml.Elements().Select(child => From(path, child))],
    };

    static Origin OriginOf(string path, IXmlLineInfo place) => new(path, place.LineNumber);

    /// <summary>An attribute.</summary>
    public sealed record Entry(string Name, string Value, Origin Origin);
}
