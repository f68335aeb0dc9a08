/*
 * Builds one merged tree from a template by mutual recursion: Use joins the using element to a
 * copy of the template's root, and Expand walks the result, calling Use again where a tag names a
 * template. The tree is changed in place, which leaves the files' own elements alone because Read
 * and Lay work on clones. An element that fails is noted in the mistakes list and dropped as null,
 * and the rest goes on.
 */
using System.Text.RegularExpressions;

namespace Gildrun.Engine;

/// <summary>
/// Writes a template out in full: styles, parameters and the templates it uses, until every element is a component class.
/// </summary>
sealed partial class Expander(TemplateFiles files, List<TemplateMistake> mistakes)
{
    public const string With = "with";

    /// <summary>
    /// Plain nesting counts as well as template use: a used root is one deeper than its user, and a
    /// child one deeper than its parent. Chains of "like" count separately, from 0.
    /// </summary>
    const int DeepestNesting = 40;

    public Element? Expand(Template template) => Use(template, new Element(template.Name, new Origin(template.Path, 1)), depth: 0);

    Element? Expand(Element element, int depth)
    {
        if (depth > DeepestNesting) return Complain(element.Origin, $"{element.Tag} contains itself");
        ApplyStyles(element);
        if (element.Tag == "Use") return UseByPath(element, depth);

        // At the root of its own file a name means the class.
        if (files.ByName(element.Tag) is { } used && used.Name == element.Tag && element.RootOf != used.Path)
            return Use(used, element, depth);

        foreach (var stray in element.TakeChildren("set")) Complain(stray.Origin, $"there is no {stray["name"]} to set");
        element.TakeChildren("Content");
        var children = element.Children.ToArray();
        element.Children.Clear();
        foreach (var child in children)
        {
            // What stands in a "with" is passed on unexpanded; only its direct children get their
            // styles here.
            if (child.Tag == With) child.Children.ForEach(ApplyStyles);
            if ((child.Tag == With ? child : Expand(child, depth + 1)) is { } expanded) element.Children.Add(expanded);
        }
        return element;
    }

    Element? UseByPath(Element use, int depth)
    {
        string? path = use.Take("template")?.Value;
        return path is not null && files.ByPath(path) is { } template
            ? Use(template, use, depth)
            : Complain(use.Origin, $"there is no template \"{path}\"");
    }

    /// <summary>
    /// The order matters. Parameters are taken out of the use first, so that they do not land on
    /// the root as attributes, and changes and content come after substitution, so that this
    /// template's parameters do not touch the user's text.
    /// </summary>
    Element? Use(Template template, Element use, int depth)
    {
        // At depth 0 nothing is added, as the files' own mistakes already tell why the reading
        // failed.
        if (files.Read(template) is not { } root) return depth == 0 ? null : Complain(use.Origin, $"{template.Path} cannot be read");

        FillParameters(root, use);
        if (root["name"] is null) root.Override([new Element.Entry("name", template.Name, root.Origin)]);
        root.Override(use.Attributes);
        // Without this, a root whose tag is the template's own name would be taken for another use
        // of it, again and again.
        root.RootOf = template.Path;
        if (depth > 0) root.Origin = use.Origin;

        foreach (var change in use.TakeChildren("set")) ApplyChange(root, change);
        root.Children.AddRange(use.TakeChildren(With));
        Fill(root, use.Children);

        var expanded = Expand(root, depth + 1);
        expanded?.RootOf = template.Path;
        return expanded;
    }

    static void ApplyChange(Element root, Element change)
    {
        // A template hands on a part of one that it uses by having a set of its own for it.
        var named = root.Descend().Skip(1).Where(element => element["name"] == change["name"]);
        // False sorts before true, so a real part wins over a "set" of the same name.
        if (named.OrderBy(element => element.Tag == "set").FirstOrDefault() is not { } changed)
        {
            // It may be meant for the template that this one is made of.
            root.Children.Add(change);
            return;
        }
        changed.Override(change.Attributes);
        changed.Children.AddRange(change.Children);
    }

    static void Fill(Element root, List<Element> content)
    {
        // The first slot in document order gets all the content; Expand removes any other.
        var holder = root.Descend().FirstOrDefault(element => element.Children.Exists(IsSlot));
        if (holder is null)
        {
            root.Children.AddRange(content);
            return;
        }
        int slot = holder.Children.FindIndex(IsSlot);
        holder.Children.RemoveAt(slot);
        holder.Children.InsertRange(slot, content);

        static bool IsSlot(Element element) => element.Tag == "Content";
    }

    static void FillParameters(Element root, Element use)
    {
        // Each attribute of a "param" declares a parameter, with its value as the default.
        var values = root.TakeChildren("param")
            .SelectMany(declaration => declaration.Attributes)
            .ToDictionary(parameter => parameter.Name, parameter => use.Take(parameter.Name) ?? parameter);
        if (values.Count > 0) Substitute(root, values);
    }

    static void Substitute(Element element, Dictionary<string, Element.Entry> values)
    {
        var written = element.Attributes.ToArray();
        element.Attributes.Clear();
        foreach (var entry in written)
        {
            var origin = entry.Origin;
            string value = Parameter().Replace(entry.Value, match =>
            {
                if (!values.TryGetValue(match.Groups["name"].Value, out var given)) return match.Value;
                // A mistake in the value is then reported where the value was given, not where it
                // was used.
                origin = given.Origin;
                return given.Value;
            });
            // An empty parameter leaves the field as it is.
            if (value != "" || entry.Value == "" || entry.Name is "if" or "unless")
                element.Attributes.Add(new Element.Entry(entry.Name, value, origin));
        }
        element.Children.ForEach(child => Substitute(child, values));
        // The single | makes both Takes run, so neither attribute stays on a child that is kept.
        // With if="$big" and an empty big, the child goes.
        element.Children.RemoveAll(child => IsOn(child.Take("if")) == false | IsOn(child.Take("unless")) == true);

        static bool? IsOn(Element.Entry? condition) => condition is null ? null : condition.Value is not ("" or "false");
    }

    /// <summary>
    /// Lays the named styles under the element's own attributes. A name that is no style stays, for a parameter or field "style".
    /// </summary>
    void ApplyStyles(Element element)
    {
        if (element.Take("style") is not { } named) return;

        var own = element.Attributes.ToArray();
        element.Attributes.Clear();
        // Lay does its work inside the filter, and ToArray makes it run for all names before the
        // own attributes return. Later names win over earlier ones.
        var unknown = named.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(name => !Lay(element, name, depth: 0)).ToArray();
        if (unknown.Length > 0) element.Override([named with { Value = string.Join(' ', unknown) }]);
        element.Override(own);
    }

    bool Lay(Element element, string name, int depth)
    {
        if (depth > DeepestNesting || files.Style(element.Tag, name)?.Clone() is not { } style) return false;

        foreach (string like in style.Take("like")?.Value.Split(' ') ?? [])
            if (!Lay(element, like, depth + 1)) Complain(style.Origin, $"{element.Tag} has no style \"{like}\"");
        // The styles named by "like" are already laid, so this style's attributes replace theirs
        // and its children come before theirs.
        element.Override(style.Attributes);
        element.Children.InsertRange(0, style.Children);
        return true;
    }

    Element? Complain(Origin origin, string what)
    {
        mistakes.Add(new TemplateMistake(origin, what));
        return null;
    }

    [GeneratedRegex(@"\$(?<name>\w+)|\$\{(?<name>\w+)\}")]
    private static partial Regex Parameter();
}
