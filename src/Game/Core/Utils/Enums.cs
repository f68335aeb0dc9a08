namespace Gildrun.Core;

/// <summary>Reads the enumeration members that rows hold as texts; what names no member is the value 0.</summary>
public static class Enums
{
    /// <summary>By the member's name alone: a number or a list of names is no name.</summary>
    public static T Named<T>(string? text, bool ignoreCase = false) where T : struct, Enum =>
        TryNamed(text, out T value, ignoreCase) ? value : default;

    public static T Named<T>(string? text, T otherwise) where T : struct, Enum => TryNamed(text, out T value) ? value : otherwise;

    public static bool TryNamed<T>(string? text, out T value, bool ignoreCase = false) where T : struct, Enum
    {
        value = default;
        return text is [var first, ..] && char.IsLetter(first) && !text.Contains(',') && Enum.TryParse(text, ignoreCase, out value);
    }

    public static T NamedOrNumbered<T>(string? text, bool ignoreCase = false) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase, out T value) ? value : default;
}
