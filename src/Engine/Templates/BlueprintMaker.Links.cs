/*
 * Works out the steps that tie the parts of an instance together: child fields, members that refer
 * to others by name, and events with their handlers. Names are looked up among the blueprint's
 * nodes, so Make adds all of those first. The steps keep indexes into the array that Build
 * returns, and so serve any instance. An unknown name throws a FormatException, which Try records
 * as a mistake; BindChildren runs outside Try and reports through Complain.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using static Gildrun.Engine.Blueprint;

namespace Gildrun.Engine;

sealed partial class BlueprintMaker
{
    void BindChildren(Node owner, Part part)
    {
        foreach (var child in part.Kind.ChildFields)
        {
            string name = NameOf(child);
            var member = new Member(child);
            var itemType = Lists.ItemType(member.Type);
            var wanted = itemType ?? member.Type;
            // The owner counts as within itself, so a field may also find a component on its own
            // object.
            var called = m_Blueprint.Nodes.FindAll(node => node.IsCalled(name) && node.IsWithin(owner) && node.IndexOf(wanted) is not null);

            // A cell inside a popup has names of its own, which the popup must not take for its.
            var unclaimed = called.FindAll(node => !IsClaimedBelow(owner, node, name));
            // A list takes all that are left, even none, without complaint. A single field takes
            // the shallowest, and only one that may not be null complains when there is none.
            if (itemType is not null) AddStep(owner.Origin, Link(part, member, unclaimed));
            else if (unclaimed.MinBy(node => node.Depth) is { } nearest) AddStep(owner.Origin, Link(part, member, [nearest]));
            else if (!MayBeNull(child)) Complain(owner.Origin, $"{part.Kind.Type.Name} needs a {wanted.Name} called {name}");
        }
    }

    /// <summary>
    /// Looks strictly between the two. With the owner at depth 0 and the node at 3, a template's
    /// root at 1 or 2 claims the node if one of its parts has a child field of the same name.
    /// </summary>
    static bool IsClaimedBelow(Node owner, Node node, string name) => node.Upwards
        .Skip(1)
        .Where(between => between.Depth > owner.Depth && between.Template is not null)
        .Any(between => between.Parts.Exists(part => part.Kind.ChildFields.Any(child => NameOf(child) == name)));

    static string NameOf(FieldInfo child) => child.GetCustomAttribute<ChildAttribute>()!.Name ?? child.Name;

    /// <summary>
    /// A field without nullable annotations counts as required, since its state is then unknown.
    /// </summary>
    static bool MayBeNull(FieldInfo child) => new NullabilityInfoContext().Create(child).WriteState == NullabilityState.Nullable;

    /// <summary>A member that holds objects or components, given by their names.</summary>
    Action<Entity[]> Refer(Node from, Part part, Member member, string text)
    {
        var itemType = Lists.ItemType(member.Type);
        string[] names = itemType is null ? [text] : TemplateValues.Split(text);
        return Link(part, member, [.. names.Select(name => Nearest(from, name, itemType ?? member.Type))]);
    }

    /// <summary>
    /// Widens the search one ancestor at a time and takes the shallowest match in the first scope
    /// that has any. A label at depth 3 under the same parent thus beats one at depth 1 elsewhere.
    /// </summary>
    Node Nearest(Node from, string name, Type wanted)
    {
        var called = m_Blueprint.Nodes.FindAll(node => node.IsCalled(name) && node.IndexOf(wanted) is not null);
        return from.Upwards.Select(scope => called.Where(node => node.IsWithin(scope)).MinBy(node => node.Depth))
            .FirstOrDefault(node => node is not null)
            ?? throw new FormatException($"there is no {wanted.Name} called {name}");
    }

    /// <summary>
    /// Each node must have the wanted type, and a single member needs at least one node; the
    /// callers see to both.
    /// </summary>
    static Action<Entity[]> Link(Part part, Member member, List<Node> nodes)
    {
        var itemType = Lists.ItemType(member.Type);
        int[] indexes = [.. nodes.Select(node => node.IndexOf(itemType ?? member.Type)!.Value)];
        return itemType is null
            ? made => member.Set(made[part.Index], made[indexes[0]])
            : made => member.Set(made[part.Index], Lists.Make(member.Type, indexes.Select(index => made[index])));
    }

    /// <summary>An event and its handler: "Method", "Method(argument)" or "objectName.Method".</summary>
    Action<Entity[]> Tie(Node holder, Part source, Member happening, string text)
    {
        // "door.Open(3)" splits into door, Open and 3. In "Set(1.5)" the dot starts no object
        // name, because that may not contain a bracket. Empty brackets count as no argument.
        var call = HandlerCall().Match(text);
        if (!call.Success) throw new FormatException($"\"{text}\" is no call of a method");

        string name = call.Groups["method"].Value;
        string? argument = call.Groups["argument"] is { Length: > 0 } given ? given.Value : null;
        // A named object is searched alone; otherwise the search climbs from the holder to the
        // root. The first method that fits wins, so nearer objects come first. The event's own
        // part is left out.
        var holders = call.Groups["object"].Success ? [Nearest(holder, call.Groups["object"].Value, typeof(SceneObject))] : holder.Upwards;
        var candidates =
            from target in holders.SelectMany(node => node.Parts)
            where target != source
            from method in target.Kind.Type.GetMember(name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public)
            select (target.Index, (MethodInfo)method);
        foreach (var (target, method) in candidates)
        {
            if (!Fits(method, happening, argument, out var arguments)) continue;
            return made => new Handler(happening, (Component)made[target], method, arguments).TieTo((Component)made[source.Index]);
        }

        // A shared template leaves its handlers to those who use it.
        return template.IsShared ? _ => { } : throw new FormatException($"nothing here or above has a public method for {text}");
    }

    /// <summary>
    /// An event that tells one value suits a method with one parameter that accepts it; arguments
    /// then stays null, unlike the empty array for a method without parameters. Otherwise the
    /// written argument comes first and defaults fill the rest: "5" for (int amount, bool loud =
    /// false) gives 5 and false.
    /// </summary>
    static bool Fits(MethodInfo method, Member happening, string? argument, out object?[]? arguments)
    {
        arguments = null;
        var parameters = method.GetParameters();
        if (argument is null && parameters is [var only] && happening.Type.GenericTypeArguments is [var told]
            && only.ParameterType.IsAssignableFrom(told))
            return true;

        int given = argument is null ? 0 : 1;
        if (parameters.Length < given || !parameters.Skip(given).All(parameter => parameter.HasDefaultValue)) return false;
        arguments = [.. parameters.Select(
            (parameter, index) => index < given ? TemplateValues.Read(parameter.ParameterType, argument!)() : parameter.DefaultValue)];
        return true;
    }

    void Complain(Origin origin, string what) => mistakes.Add(new TemplateMistake(origin, what));

    [GeneratedRegex(@"^((?<object>[^.(]+)\.)?(?<method>\w+)(\((?<argument>.*)\))?$")]
    private static partial Regex HandlerCall();
}
