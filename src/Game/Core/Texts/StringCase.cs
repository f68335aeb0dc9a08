namespace Gildrun.Core;

/// <summary>Letter case for texts that a player reads.</summary>
public static class StringCase
{
    public static string FirstCharToUpper(this string? text) =>
        string.IsNullOrEmpty(text) ? "" : char.ToUpperInvariant(text[0]) + text[1..];
}
