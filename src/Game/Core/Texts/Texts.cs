namespace Gildrun.Core;

/// <summary>The usual way to a text for the player. A label that shall follow the language takes the same by <see cref="Label.SetTerm"/>.</summary>
public static class Texts
{
    /// <summary>The name under which a player is stored until he gives himself one.</summary>
    public const string GuestName = "Guest";

    /// <summary>The text of "Category/key", with the values in its gaps: see <see cref="Translation.Fill"/>.</summary>
    public static string Of(string term, params object?[] values) => Translation.Fill(LanguageUtils.GetLocalizeShort(term), values);

    /// <summary>Reads words as a label does: "Category/key" is looked up, and anything else stands as it is.</summary>
    public static string OrPlain(string words) => Translation.IsTerm(words) ? Of(words) : words;

    /// <summary>A player's name for a label. A guest is one in every language.</summary>
    public static string PlayerName(string? username) => username == GuestName ? Of("Common/guest") : Markup.Neutral(username ?? "");
}
