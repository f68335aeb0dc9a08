using System.Globalization;
using System.Reflection;

namespace Gildrun.Engine;

/// <summary>Turns the text of an attribute into a value.</summary>
static class TemplateValues
{
    static readonly char[] s_Blanks = [' ', '\n', '\r', '\t'];

    /// <summary>
    /// What makes the value for each new object, so that no two objects share a list and assets are asked for when needed.
    /// </summary>
    /// <exception cref="FormatException">The text is no value of that type.</exception>
    public static Func<object?> Read(Type type, string text)
    {
        if (text == "" && type != typeof(string) && Lists.ItemType(type) is null
            && (!type.IsValueType || Nullable.GetUnderlyingType(type) is not null))
            return () => null;

        type = Nullable.GetUnderlyingType(type) ?? type;
        if (Assets.IsAsset(type))
            return Assets.Find(type, text) is null
                ? throw new FormatException($"there is no {type.Name} \"{text}\"")
                : () => Assets.Find(type, text);
        if (type != typeof(string) && text is ['{' or '[', ..]) return ReadJson(type, text);
        if (Lists.ItemType(type) is { } itemType)
        {
            var items = Array.ConvertAll(Split(text), item => Read(itemType, item));
            return () => Lists.Make(type, items.Select(item => item()));
        }
        object value = Parse(type, text);
        return () => value;
    }

    /// <summary>The items of a list: apart by commas, or, where there is none, by blanks.</summary>
    public static string[] Split(string text) =>
        text.Split(text.Contains(',') ? [','] : s_Blanks, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    static Func<object?> ReadJson(Type type, string text)
    {
        Json.Read(type, text, problem => throw new FormatException(problem));
        return () => Json.Read(type, text, Log.Error);
    }

    static object Parse(Type type, string text)
    {
        try
        {
            if (type == typeof(string)) return text;
            if (type.IsEnum) return Enum.Parse(type, string.Join(',', Split(text)), ignoreCase: true);
            if (type.IsPrimitive) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            if (type == typeof(Vector2)) return ParseVector(text);
            var parse = type.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public, [typeof(string)]) ?? throw new FormatException();
            return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;
        }
        catch (Exception failure) when (failure is FormatException or ArgumentException or OverflowException)
        {
            string choices = type.IsEnum ? $" ({string.Join(", ", Enum.GetNames(type).Take(12))})" : "";
            throw new FormatException($"\"{text}\" is no {type.Name}{choices}", failure);
        }
    }

    static Vector2 ParseVector(string text) => Array.ConvertAll(Split(text), part => float.Parse(part, CultureInfo.InvariantCulture)) switch
    {
        [var both] => new Vector2(both),
        [var x, var y] => new Vector2(x, y),
        _ => throw new FormatException(),
    };
}
