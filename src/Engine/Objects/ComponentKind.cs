/*
 * Works out by reflection, once per class, what a component class requires and overrides. Of finds
 * or makes the kind of a type, and Make builds components that carry it. SceneObject adds what
 * Requires names before it attaches a component, and Copier uses the kind to build twins and find
 * their child fields.
 */
using System.Reflection;

namespace Gildrun.Engine;

/// <summary>What is looked up once for each class of component.</summary>
sealed class ComponentKind
{
    const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Hook[] s_ListedHooks =
    [
        Hook.Start, Hook.PhysicsStep, Hook.Frame, Hook.LateFrame,
        Hook.TriggerEnter, Hook.TriggerStay, Hook.TriggerExit, Hook.CollisionEnter, Hook.CollisionExit,
    ];
    static readonly Dictionary<Type, ComponentKind> s_Kinds = [];

    ComponentKind(Type type)
    {
        Type = type;
        Requires = [.. type.GetCustomAttributes<RequiresAttribute>().Select(requires => requires.Component)];
        // Hook.Frame leads to a search for OnFrame, so a hook method and its enum name must change
        // together.
        Hooks = s_ListedHooks.Where(hook => Overrides($"On{hook}")).Aggregate(Hook.None, (all, hook) => all | hook);
    }

    public Type Type { get; }
    public Type[] Requires { get; }

    /// <summary>Those of the listed hooks that the class overrides.</summary>
    public Hook Hooks { get; }

    /// <summary>The fields marked <see cref="ChildAttribute"/>, those of base classes too.</summary>
    public FieldInfo[] ChildFields => field ??= [.. Lineage.SelectMany(DeclaredChildFields)];

    IEnumerable<Type> Lineage
    {
        get
        {
            // Stops short of Component, whose own empty hooks would otherwise count as overrides.
            for (var type = Type; type != typeof(Component); type = type.BaseType!) yield return type;
        }
    }

    public static ComponentKind Of(Type type)
    {
        if (!s_Kinds.TryGetValue(type, out var kind)) s_Kinds[type] = kind = new ComponentKind(type);
        return kind;
    }

    /// <summary>Whether a class below <see cref="Component"/> overrides the hook of that name.</summary>
    public bool Overrides(string hook) =>
        Lineage.Any(type => type.GetMember(hook, MemberTypes.Method, AnyInstance | BindingFlags.DeclaredOnly).Length > 0);

    public Component Make(SceneObject owner)
    {
        // The constructor runs before Object and Kind are set, so it cannot use them.
        var component = (Component)Activator.CreateInstance(Type, nonPublic: true)!;
        component.Object = owner;
        component.Kind = this;
        return component;
    }

    /// <summary>
    /// Asked class by class, since reflection on a derived type leaves out the private fields of
    /// its bases.
    /// </summary>
    static IEnumerable<FieldInfo> DeclaredChildFields(Type type) =>
        type.GetFields(AnyInstance | BindingFlags.DeclaredOnly).Where(child => child.IsDefined(typeof(ChildAttribute)));
}
