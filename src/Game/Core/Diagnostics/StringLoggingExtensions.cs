namespace Gildrun.Core;

/// <summary>Wraps a text in the tags for colour, size and weight.</summary>
public static class StringLoggingExtensions
{
    public static string Colored(this string text, Colors color) => text.Colored(color.ToString());

    public static string Colored(this string text, string color) => $"<color={color}>{text}</color>";

    public static string Sized(this string text, int size) => $"<size={size}>{text}</size>";

    public static string Bold(this string text) => $"<b>{text}</b>";

    public static string Italics(this string text) => $"<i>{text}</i>";
}
