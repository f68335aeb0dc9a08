using System.Reflection;

namespace Gildrun.Engine;

/// <summary>The component classes that templates can name.</summary>
public static class ComponentTypes
{
    static readonly HashSet<Assembly> s_Assemblies = [typeof(Component).Assembly];
    static ILookup<string, Type>? s_ByName;

    static ILookup<string, Type> ByName => s_ByName ??= s_Assemblies
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
        .ToLookup(type => type.Name);

    internal static Assembly[] Assemblies => [.. s_Assemblies];

    /// <summary>Lets templates name the components of an assembly too.</summary>
    public static void Include(Assembly assembly)
    {
        if (s_Assemblies.Add(assembly)) s_ByName = null;
    }

    internal static bool Has(string name) => ByName[name].Any();

    /// <exception cref="FormatException">No class, or more than one, has that name.</exception>
    internal static Type Named(string name) => ByName[name].ToArray() switch
    {
        [var only] => only,
        [] => throw new FormatException($"{name} is neither a template nor a component"),
        var many => throw new FormatException($"{name} could be {string.Join(" or ", many.Select(type => type.FullName))}"),
    };
}
