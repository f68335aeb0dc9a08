/*
 * Draws one rung from its goal and the player's current level, and gives its button the sale that
 * the popup made for it.
 */
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One rung of the ladder of ad rewards; only the next one has a button.</summary>
public sealed class AdRewardsItem : Component
{
    [Child] LadderStep m_Step = null!;
    [Child] Image m_Ground = null!;
    [Child] ItemReward m_Reward = null!;
    [Child] Label m_Name = null!;
    [Child] PriceButton m_BtnClaim = null!;
    [Child] SceneObject m_Done = null!;
    [Child] SceneObject m_Lock = null!;

    public void SetReward(DBAdRewards row, Sale sale)
    {
        int current = AdRewardsManager.Progress.current_level;
        // At level 3, goal 2 is taken, goal 3 is ready and goal 4 is locked.
        var state = ClaimStates.Of(row.goal <= current, row.goal < current);
        // The last rung passes null instead of a yes or no, as no rung follows it.
        m_Step.Show(row.goal, state, row == AdRewardsManager.GetDBAdRewards()[^1] ? null : row.goal < current);
        m_Ground.Picture = state.Ground();
        m_Done.SetActive(state == ClaimState.Taken);
        m_Lock.SetActive(state == ClaimState.Locked);
        m_BtnClaim.SetActive(state == ClaimState.Ready);
        m_BtnClaim.Sell(sale);

        // A rung shows only its first reward; without one, the cell is hidden and the name left
        // empty.
        var reward = AdRewardsManager.CloneListRewards(row).FirstOrDefault();
        if (reward is null) m_Reward.Hide();
        else m_Reward.SetData(reward);
        m_Name.Text = reward?.GetRewardName() ?? "";
    }
}
