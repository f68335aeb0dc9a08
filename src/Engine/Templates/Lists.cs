using System.Collections;

namespace Gildrun.Engine;

/// <summary>Arrays and lists whose item type is known only at run time.</summary>
static class Lists
{
    /// <summary>The type of the items, or null when the type is neither an array nor a list.</summary>
    public static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0]
        : null;

    public static IList Make(Type type, IEnumerable<object?> items)
    {
        object?[] all = [.. items];
        var array = Array.CreateInstance(ItemType(type)!, all.Length);
        Array.Copy(all, array, all.Length);
        return type.IsArray ? array : (IList)Activator.CreateInstance(type, [array])!;
    }
}
