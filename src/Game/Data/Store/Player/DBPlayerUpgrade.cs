using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A talent that the player has levelled.</summary>
public sealed class DBPlayerUpgrade : PlayerRow
{
    public string upgrade_name = "";
    public int level;

    public string GetDesc() => LanguageUtils.GetLocalizeString(upgrade_name + "_desc", upgrade_name, LanguageCategory.Talent);
}
