using System.Text.RegularExpressions;

namespace Gildrun.Engine;

/// <summary>Where labels get the words for their terms.</summary>
public static partial class Translation
{
    /// <summary>Set by the game: the text of a term in the present language, or null.</summary>
    public static Func<string, string?>? Find { get; set; }

    /// <summary>Has every label with a term ask again, after the language has changed.</summary>
    public static void Refresh()
    {
        foreach (var label in SceneObject.FindAll<Label>(includeHidden: true)) label.Translate();
    }

    /// <summary>Whether a text has the form "Category/key".</summary>
    internal static bool IsTerm(string text) => TermForm().IsMatch(text);

    [GeneratedRegex(@"^[A-Z]\w+/[\w.-]+$")]
    private static partial Regex TermForm();

    [OnReset]
    static void Reset() => Find = null;
}
