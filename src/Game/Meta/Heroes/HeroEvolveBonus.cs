using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Heroes;

/// <summary>What one star of a hero gives.</summary>
public sealed class HeroEvolveBonus : HeroBonusRow
{
    [Child] Rating m_Stars = null!;

    public void UpdateUI(HeroEvolveBonusStat bonus, int star, bool isEnable)
    {
        m_Stars.Value = star;
        Show(Describe(bonus, star), isEnable);
    }

    public static string Describe(HeroEvolveBonusStat bonus, int star)
    {
        if (bonus.empty_level > 0) return star == 1 ? Texts.Of("Hero/first_star") : "";
        return ForWhom(bonus.allHero, string.Join(", ", bonus.stats.Where(IsTold).Select(Describe)));
    }

    // The skill's growth has its own card.
    static bool IsTold(EvolveBonusStat stat) =>
        stat.ignore_des < 1 && !stat.stat_Type.Equals("skill_lv", StringComparison.OrdinalIgnoreCase);

    static string Describe(EvolveBonusStat stat) =>
        stat.is_ability >= 1 ? DescribeAbility(stat.stat_Type, stat.stat_Value) : DescribeStat(stat.stat_Type, stat.stat_Value);
}
