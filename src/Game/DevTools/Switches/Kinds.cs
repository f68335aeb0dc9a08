namespace Gildrun.DevTools;

/// <summary>Finds what features have added to the tools, so that no list has to name them.</summary>
static class Kinds
{
    /// <summary>A new one of each class that derives from it, in the order of their names.</summary>
    public static List<T> Of<T>() =>
    [
        .. typeof(T).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (T)Activator.CreateInstance(type)!),
    ];
}
