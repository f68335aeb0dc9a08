/*
 * Copies in two passes: CopyTree builds the objects with bare components and notes the twin of
 * each original, then CopyMembers fills in the values, swapping references through those twins.
 * The root of the copy stays inactive until values, place and parent are set, so creation and
 * enable hooks run only in the last step.
 */
using System.Collections;
using System.Reflection;

namespace Gildrun.Engine;

/// <summary>Copies a live object: what a template could have set, with references into the original turned to the copy.</summary>
sealed class Copier
{
    static readonly Dictionary<Type, Member[]> s_Copied = [];

    readonly Dictionary<Entity, Entity> m_Twins = [];

    public static SceneObject Copy(SceneObject original, SceneObject? parent, bool keepPlace)
    {
        var copier = new Copier();
        var copy = copier.CopyTree(original, null, active: false);
        // Waits for the whole tree, since a component may refer to an object that is built after
        // it.
        foreach (var (from, to) in copier.m_Twins)
            if (from is Component component) copier.CopyMembers(component, (Component)to);

        // The copy has no parent yet, so these world values are stored as local ones; SetParent
        // then converts them.
        if (keepPlace)
        {
            copy.Position = original.Position;
            copy.Rotation = original.Rotation;
            copy.Scale = original.Scale;
        }
        copy.SetParent(parent, keepPlace);
        copy.SetActive(original.ActiveSelf);
        return copy;
    }

    SceneObject CopyTree(SceneObject original, SceneObject? parent, bool active)
    {
        var copy = new SceneObject(original.Name, parent, active)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            Template = original.Template,
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
        };
        m_Twins[original] = copy;
        // Attach runs no hooks and adds no required components, so each component gets one twin,
        // in the same order.
        foreach (var component in original.Components) m_Twins[component] = copy.Attach(component.Kind);
        foreach (var child in original.Children) CopyTree(child, copy, child.ActiveSelf);
        return copy;
    }

    void CopyMembers(Component from, Component to)
    {
        foreach (var member in CopiedMembers(from.Kind)) member.Set(to, Twin(member.Get(from)));
        foreach (var handler in from.Handlers ?? []) (handler with { Target = (Component)Twin(handler.Target)! }).TieTo(to);
    }

    /// <summary>
    /// A list of a copied child and an outside object becomes a new list of the child's twin and
    /// that same outside object.
    /// </summary>
    object? Twin(object? value) => value switch
    {
        Entity entity => m_Twins.GetValueOrDefault(entity, entity),
        IList list when Lists.ItemType(list.GetType()) is not null => Lists.Make(list.GetType(), list.Cast<object?>().Select(Twin)),
        _ => value,
    };

    static Member[] CopiedMembers(ComponentKind kind)
    {
        if (s_Copied.TryGetValue(kind.Type, out var members)) return members;
        // Events are left out here because CopyMembers ties their handlers to the copy separately.
        var settable = Member.AllOf(kind.Type)
            .Where(member => member.CanRead && !member.IsEvent && !member.Info.IsDefined(typeof(NotCopiedAttribute)));
        return s_Copied[kind.Type] = [.. settable.Concat(kind.ChildFields.Select(child => new Member(child)))];
    }
}
