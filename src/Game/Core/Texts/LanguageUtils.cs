using System.Collections.Concurrent;
using System.Globalization;
using Gildrun.Services;

namespace Gildrun.Core;

/// <summary>Every text that a player reads, by category and key, in the language of their choice.</summary>
public static class LanguageUtils
{
    const string ErrorMarker = "#ERROR!";
    const string BareKeys = nameof(LanguageCategory.Default);

    static readonly ConcurrentDictionary<string, NumberFormatInfo> s_Numbers = new();

    public static string CurrentLanguage => GamePlayerPrefs.GetLocalize();

    /// <summary>How a player reads numbers in the present language. What is stored, sent or read back stays in the invariant culture.</summary>
    public static NumberFormatInfo Numbers => s_Numbers.GetOrAdd(CurrentLanguage, NumbersOf);

    /// <summary>Stores the choice and has every text on the screen follow it.</summary>
    public static void SetLanguage(string code)
    {
        if (code == CurrentLanguage) return;
        GamePlayerPrefs.SaveLocalize(code);
        Translation.Refresh();
        Messages.Post(GameEvent.EVENT_LOCALIZE_CHANGE);
    }

    /// <summary>Goes on to the next of the enabled languages.</summary>
    public static void SetNextLanguage()
    {
        var languages = MyFirebase.GetEnableLanguages();
        SetLanguage(languages[(languages.IndexOf(CurrentLanguage) + 1) % languages.Count]);
    }

    /// <summary>
    /// Takes the desktop's language at the first start, if that is switched on and the language is among the enabled ones.
    /// </summary>
    public static void CheckLanguage()
    {
        if (MyFirebase.GetRemoteConfigInt(MyFirebase.AUTO_CHECK_LANGUAGE) < 1) return;
        if (GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_MY_LOCALIZE) != "") return;

        string code = MyUtils.GetLanguageCode();
        if (MyFirebase.GetEnableLanguages().Contains(code)) SetLanguage(code);
    }

    /// <summary>The text of the key in its category, else of the bare key, else <paramref name="defaultText"/>.</summary>
    public static string GetLocalizeString(string? key, string defaultText, string? category)
    {
        if (string.IsNullOrEmpty(key)) return defaultText;

        string? text = (string.IsNullOrEmpty(category) ? null : TextTable.Find(category, key, CurrentLanguage)) ?? FindTerm(key);
        return text is null or ErrorMarker ? defaultText : text;
    }

    /// <inheritdoc cref="GetLocalizeString(string?, string, string?)"/>
    public static string GetLocalizeString(string? key, string defaultText, LanguageCategory category = LanguageCategory.Default) =>
        GetLocalizeString(key, defaultText, Enum.GetName(category));

    /// <summary>The text, or the key itself when there is none, which is an error in tests and switches.</summary>
    public static string GetLocalizeShort(string? key, string? category)
    {
        if (string.IsNullOrEmpty(key)) return "";
        if (GetLocalizeString(key, "", category) is { Length: > 0 } text) return text;

        Translation.Miss(category is null or BareKeys ? key : $"{category}/{key}");
        return key;
    }

    /// <inheritdoc cref="GetLocalizeShort(string?, string?)"/>
    public static string GetLocalizeShort(string? key, LanguageCategory category = LanguageCategory.Default) =>
        GetLocalizeShort(key, Enum.GetName(category));

    /// <summary>The text of "Category/key" or of a bare key; null when there is none.</summary>
    public static string? FindTerm(string term)
    {
        int slash = term.IndexOf('/');
        if (slash <= 0) return TextTable.Find(BareKeys, term, CurrentLanguage);

        string key = term[(slash + 1)..];
        return TextTable.Find(term[..slash], key, CurrentLanguage) ?? TextTable.Find(BareKeys, key, CurrentLanguage);
    }

    static NumberFormatInfo NumbersOf(string language)
    {
        string mark = TextTable.Find("Common", "decimal_mark", language) ?? ".";
        return new NumberFormatInfo { NumberDecimalSeparator = mark, NumberGroupSeparator = mark == "." ? "," : "." };
    }

    public static bool CheckExist(string key) => GetLocalizeString(key, "").Length > 0;

    public static string GetPurchaseSuccessMsg() =>
        GetLocalizeString("purchase_success_msg", "Purchase Successfully!", LanguageCategory.Shop);

    public static string GetPurchaseFailMsg() =>
        GetLocalizeString("purchase_fail_msg", "Purchase Failed. Please try again!", LanguageCategory.Shop);

    public static string GetNoInternetTitle() => GetLocalizeString("require_internet_title", "No internet connection!");

    public static string GetNoInternetMsg() =>
        GetLocalizeString("require_internet", "Please connect your device to internet and try again.");
}
