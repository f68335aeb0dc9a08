using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Gildrun.Engine;

/// <summary>Where labels get the words for their terms.</summary>
public static partial class Translation
{
    /// <summary>Set by the game: the text of a term in the present language, or null.</summary>
    public static Func<string, string?>? Find { get; set; }

    /// <summary>Set by the game: how the present language writes the numbers that fill a text.</summary>
    public static Func<IFormatProvider>? Numbers { get; set; }

    /// <summary>On in tests and switches, and kept by a reset. A player sees the key instead, and plays on.</summary>
    public static bool MissingIsError { get; set; }

    /// <summary>Notes that a term is shown for want of its text.</summary>
    public static void Miss(string term)
    {
        if (MissingIsError) Log.ErrorOnce($"There is no text \"{term}\"");
    }

    /// <summary>Has every label with a term ask again, after the language has changed.</summary>
    public static void Refresh()
    {
        foreach (var label in SceneObject.FindAll<Label>(includeHidden: true)) label.Translate();
    }

    /// <summary>
    /// Puts values into a text. {0} and {1} take theirs by number. A named gap ({x}, {TIMES}, [VALUE]) takes the value that is given as
    /// a pair with its name, or else the first. What a value itself holds is never taken for a gap.
    /// </summary>
    public static string Fill(string text, IReadOnlyList<object?> values) =>
        values.Count == 0 ? text : Gap().Replace(text, gap =>
            ValueFor(gap.Value[1..^1], values) is { } value ? Convert.ToString(value, NumbersNow) ?? "" : gap.Value);

    /// <summary>Whether a text has the form "Category/key".</summary>
    public static bool IsTerm(string text) => TermForm().IsMatch(text);

    static IFormatProvider NumbersNow => Numbers?.Invoke() ?? CultureInfo.InvariantCulture;

    static object? ValueFor(string gap, IReadOnlyList<object?> values)
    {
        if (values.OfType<ITuple>().LastOrDefault(pair => gap.Equals(pair[0])) is { } named) return named[1];

        object? value = values.ElementAtOrDefault(int.TryParse(gap, out int number) ? number : 0);
        return value is ITuple ? null : value;
    }

    [GeneratedRegex(@"\{\w+\}|\[VALUE\]")]
    private static partial Regex Gap();

    [GeneratedRegex(@"^[A-Z]\w+/[\w.-]+$")]
    private static partial Regex TermForm();

    [OnReset]
    static void Reset()
    {
        Find = null;
        Numbers = null;
    }
}
