using System.Globalization;

namespace Gildrun.DevTools;

/// <summary>The command line: plain words first, then options as "--name" or "--name value".</summary>
public sealed class Arguments(string[] all)
{
    /// <summary>The plain word at an index; the first names the switch.</summary>
    public string? Word(int index) => all.TakeWhile(word => !IsOption(word)).ElementAtOrDefault(index);

    public bool Has(string option) => all.Contains($"--{option}");

    public string? Text(string option) =>
        all.SkipWhile(word => word != $"--{option}").ElementAtOrDefault(1) is { } value && !IsOption(value) ? value : null;

    /// <exception cref="UsageException">The option is missing.</exception>
    public string Required(string option) => Text(option) ?? throw new UsageException($"--{option} is missing");

    /// <exception cref="UsageException">The value is no number.</exception>
    public T Number<T>(string option, T fallback) where T : IParsable<T> =>
        Text(option) is not { } text ? fallback
        : T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new UsageException($"--{option} takes a number, not \"{text}\"");

    /// <summary>The names of an option's list, as in "--perks Axe:3,Magnet"; none when the option is left out.</summary>
    public List<Pick> Picks(string option) => Has(option) ? [.. Required(option).Split(',').Select(text => new Pick(text))] : [];

    static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
}
