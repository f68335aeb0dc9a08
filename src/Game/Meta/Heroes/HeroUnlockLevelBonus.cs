using Gildrun.Data;

namespace Gildrun.Meta.Heroes;

/// <summary>What one level of a hero opens.</summary>
public sealed class HeroUnlockLevelBonus : HeroBonusRow
{
    [Child] Label m_TxtLevel = null!;

    public void UpdateUI(HeroLevelBonusStat bonus, bool isUnlock)
    {
        m_TxtLevel.SetTerm("Common/level_number", bonus.level);
        Show(ForWhom(bonus.allHero, DescribeStat(bonus.stat_Type, bonus.stat_Value)), isUnlock);
    }
}
