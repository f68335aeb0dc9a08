/*
 * Shows a class of heroes as a picture and a word in one colour; both public setters go through
 * Present, which finds the picture by its sign.
 */
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>The sign and the name of a class of heroes.</summary>
public sealed class UIHeroClass : Component
{
    [Child] Label txtClass = null!;
    [Child] Image imgClass = null!;

    public HeroClass hero_class { get; private set; } = HeroClass.None;

    public void UpdateClass(HeroClass heroClass, Color color)
    {
        hero_class = heroClass;
        // Lower-cased without regard to culture, since it forms both the picture's path and the
        // term's key.
        string name = $"{heroClass}".ToLowerInvariant();
        Present(name, LanguageUtils.GetLocalizeString($"class_{name}", "", LanguageCategory.Hero).ToUpperInvariant(), color);
    }

    /// <summary>
    /// Leaves hero_class at its last value.
    /// </summary>
    public void SetAllClass(string text) => Present("all", text, Color.White);

    void Present(string sign, string words, Color color)
    {
        imgClass.Picture = Assets.Find<Picture>($"Images/IconClass/ic_class_{sign}");
        txtClass.Text = words;
        imgClass.Color = txtClass.Color = color;
    }
}
