using Gildrun.Data;

namespace Gildrun.Meta.Talents;

/// <summary>A row of the quick lesson's result, which also tells the levels before and after.</summary>
public sealed class ItemUpgradeQuick : TalentChange
{
    [Child] Label m_LbLv = null!;
    [Child] Label m_LbLvChange = null!;

    public override void SetUpgrade(DBPlayerUpgrade talent, int oldLevel)
    {
        base.SetUpgrade(talent, oldLevel);
        m_LbLv.SetTerm("Common/level_number", oldLevel);
        m_LbLvChange.SetNumber(talent.level);
    }
}
