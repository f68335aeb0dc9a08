using System.Reflection;

namespace Gildrun.Engine;

/// <summary>Clears the static state of an assembly, so that one process can start the game many times.</summary>
public static class Statics
{
    const BindingFlags OwnStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Assembly, Action[]> s_Resets = [];

    /// <summary>Calls every method of the assembly that is marked <see cref="OnResetAttribute"/>.</summary>
    public static void Reset(Assembly assembly)
    {
        if (!s_Resets.TryGetValue(assembly, out var resets)) s_Resets[assembly] = resets = Find(assembly);
        foreach (var reset in resets) reset();
    }

    static Action[] Find(Assembly assembly) =>
    [
        .. assembly.GetTypes()
            .SelectMany(type => type.GetMethods(OwnStatic))
            .Where(method => method.IsDefined(typeof(OnResetAttribute)))
            .Select(method => method.CreateDelegate<Action>()),
    ];
}
