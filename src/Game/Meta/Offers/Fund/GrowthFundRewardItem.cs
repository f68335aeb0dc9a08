using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One rung of the growth fund: its level, and a box for each track.</summary>
public sealed class GrowthFundRewardItem : Component
{
    [Child] LadderStep m_Step = null!;
    [Child] GrowthFundReward[] m_Boxes = [];

    /// <param name="claim">Told of a press on a box that pays, for the first time or again.</param>
    public void SetGF(DBGrowthFund row, Action<DBGrowthFund, GrowthFundType> claim)
    {
        var rows = DBHelper.GetListDBGrowthFund();
        var state = GrowthFundUtils.OnEnableReward(row) ? ClaimState.Ready : ClaimState.Locked;
        var next = rows.ElementAtOrDefault(rows.IndexOf(row) + 1);
        m_Step.Show(row.level, state, next is null ? null : GrowthFundUtils.OnEnableReward(next));
        foreach (var (box, type) in m_Boxes.Zip(GrowthFundUtils.Tracks)) box.SetGfReward(row, type, () => claim(row, type));
    }
}
