/*
 * Builds its buttons anew at each Show from the languages the remote configuration enables; a
 * click sets that language and closes the popup.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>A button for each enabled language, in that language; the one in use is golden.</summary>
public sealed class PopupLanguage : SingletonPopup<PopupLanguage>
{
    [Child] Layout listHolder = null!;

    /// <summary>
    /// A language without a configured name shows its code: with no lang_name_de, the button reads
    /// "de".
    /// </summary>
    public static string NameOf(string code) => DBHelper.GetConfigString($"lang_name_{code}", code);

    public override void Show()
    {
        base.Show();
        listHolder.SetItems(MyFirebase.GetEnableLanguages(), (Button button, string code) =>
        {
            button.Object.Name = $"btnLanguage_{code}";
            button.Caption?.Text = NameOf(code);
            // Decides the look on the next line, too.
            button.ComesFirst = code == LanguageUtils.CurrentLanguage;
            button.Look = button.ComesFirst ? "claim" : "calm";
            button.Click = () => OnClickActionButton(code);
        });
    }

    public void OnClickActionButton(string code)
    {
        LanguageUtils.SetLanguage(code);
        RemovePopup();
    }
}
