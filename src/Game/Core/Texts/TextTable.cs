using System.Collections.Concurrent;

namespace Gildrun.Core;

/// <summary>The files of texts, one a category, each read when it is first asked for.</summary>
static class TextTable
{
    public const string FirstLanguage = "en";

    static readonly ConcurrentDictionary<string, Dictionary<string, Dictionary<string, string>>> s_Categories = new();

    /// <summary>The text in a language, else in English, else null.</summary>
    public static string? Find(string category, string key, string language)
    {
        if (!s_Categories.GetOrAdd(category, Load).TryGetValue(key, out var translations)) return null;
        return Filled(translations.GetValueOrDefault(language)) ?? Filled(translations.GetValueOrDefault(FirstLanguage));
    }

    static string? Filled(string? text) => string.IsNullOrEmpty(text) ? null : text;

    static Dictionary<string, Dictionary<string, string>> Load(string category)
    {
        // Categories also come out of tables and mails: a name must not lead to another folder.
        if (!category.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')) return [];

        string path = Path.Combine(Folders.Assets, "texts", category + ".json");
        try
        {
            return File.Exists(path) ? Json.Read<Dictionary<string, Dictionary<string, string>>>(File.ReadAllText(path)) ?? [] : [];
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Error($"Reading the texts of {category}", failure);
            return [];
        }
    }
}
