using System.Globalization;

namespace Gildrun.DevTools;

/// <summary>The command line: plain words first, then options as "--name" or "--name value".</summary>
public sealed class Arguments(string[] all)
{
    static readonly string[] s_DateForms = ["yyyy-MM-dd", "yyyy-MM-dd HH:mm", "yyyy-MM-dd HH:mm:ss"];

    /// <summary>The plain word at an index; the first names the switch.</summary>
    public string? Word(int index) => all.TakeWhile(word => !IsOption(word)).ElementAtOrDefault(index);

    /// <summary>The options that were given, each with its dashes.</summary>
    public IEnumerable<string> Options => all.Where(IsOption);

    public bool Has(string option) => all.Contains($"--{option}");

    public string? Text(string option) =>
        all.SkipWhile(word => word != $"--{option}").ElementAtOrDefault(1) is { } value && !IsOption(value) ? value : null;

    /// <exception cref="UsageException">The option is missing.</exception>
    public string Required(string option) => Text(option) ?? throw new UsageException($"--{option} is missing");

    /// <exception cref="UsageException">The value is no number.</exception>
    public T Number<T>(string option, T fallback) where T : IParsable<T> =>
        !Has(option) ? fallback
        : T.TryParse(Text(option), CultureInfo.InvariantCulture, out var number) ? number
        : throw new UsageException($"--{option} takes a number, not \"{Text(option)}\"");

    /// <summary>A day with or without a time; null when the option is left out.</summary>
    /// <exception cref="UsageException">The value is no date.</exception>
    public DateTime? Date(string option) =>
        !Has(option) ? null
        : DateTime.TryParseExact(Text(option), s_DateForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date
        : throw new UsageException($"--{option} takes a date as \"2031-03-12 10:00\", not \"{Text(option)}\"");

    /// <summary>The names of an option's list, as in "--perks Axe:3,Magnet"; none when the option is left out.</summary>
    public List<Pick> Picks(string option) => Has(option) ? [.. Required(option).Split(',').Select(text => new Pick(text))] : [];

    static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
}
