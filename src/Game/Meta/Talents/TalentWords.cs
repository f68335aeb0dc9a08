using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Talents;

/// <summary>How a talent and what it gives are written.</summary>
public static class TalentWords
{
    public static string Name(string talent) => LanguageUtils.GetLocalizeString(talent, talent, LanguageCategory.Talent);

    /// <summary>All that the talent gives at that level; null below the first, and where it gives no stat.</summary>
    public static DBStat? StatAt(string talent, int level) =>
        DBHelper.GetUpgradeAt(talent, level)?.stat is { type.Length: > 0 } stat ? stat : null;

    /// <summary>A share is stored as a ratio, and read in per cent; speed is read as its share of the hero's own.</summary>
    public static string Amount(DBStat kind, float value)
    {
        if (kind.type == nameof(ItemStatType.movement_speed)) return Math.Round(MyUtils.ShareOfSpeed(value), 3).percentValue();

        return kind.op == "percent" ? value.roundValue(5).percentValue() : NumberHelper.Plain(value.roundValue(3));
    }

    /// <summary>The stat of a talent whose description speaks of something else, such as "Also: Attack +2".</summary>
    public static string Extra(DBStat stat) => Texts.Of("Talent/extra", Texts.Of($"BonusLevelEvolve/{stat.type}", Amount(stat, stat.value)));

    public static string Tooltip(DBPlayerUpgrade talent)
    {
        if (StatAt(talent.upgrade_name, talent.level) is not { } stat) return talent.GetDesc();

        // The description of a special talent does not speak of its stat, so a bare number would mislead.
        return UpgradeUtils.IsSpecial(talent.upgrade_name)
            ? $"{talent.GetDesc()}\n{Extra(stat)}"
            : $"{talent.GetDesc()} +{Amount(stat, stat.value)}";
    }
}
