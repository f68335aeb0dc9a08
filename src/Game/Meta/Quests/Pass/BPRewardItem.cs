using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One level of the pass, as a row of the ladder or a column of the strip: its rung, and a box for each track.</summary>
public sealed class BPRewardItem : Component
{
    [Child] LadderStep m_Step = null!;
    [Child] BPReward[] m_Boxes = [];

    DBBattlePassReward m_Level = null!;

    public static void Fill(RecyclingList list, List<DBBattlePassReward> levels) =>
        list.SetItems([.. levels.Index()], (BPRewardItem cell, (int Index, DBBattlePassReward Level) at) =>
            cell.SetBP(at.Level, levels.ElementAtOrDefault(at.Index + 1)));

    /// <param name="next">Null for the last level.</param>
    public void SetBP(DBBattlePassReward level, DBBattlePassReward? next)
    {
        m_Level = level;
        var state = ClaimStates.Of(BattlePassUtils.OnEnableReward(level), isTaken: false);
        m_Step.Show(level.rewardId, state, next is null ? null : BattlePassUtils.OnEnableReward(next));
        foreach (var (box, type) in m_Boxes.Zip(BattlePassUtils.Tracks)) box.SetBpReward(level, type);
    }

    /// <summary>Sells all the points that are missing to this level.</summary>
    public void ClickByPass() => PassSales.SkipTo(this, m_Level, offersAd: false).Forget("Skipping to a level");
}
