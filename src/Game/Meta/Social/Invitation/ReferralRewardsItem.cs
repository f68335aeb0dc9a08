using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A rung of the ladder of invitations: how many friends must have joined, and what that is worth.</summary>
public sealed class ReferralRewardsItem : Component
{
    [Child] LadderStep m_Step = null!;
    [Child] Image m_Ground = null!;
    [Child] ItemReward itemReward = null!;
    [Child] Label m_Name = null!;
    [Child] SceneObject btnClaim = null!;
    [Child] SceneObject btnUnavailable = null!;
    [Child] SceneObject checkIcon = null!;

    Action<DBReferralRewardsConfig>? onClickClaim;

    public DBReferralRewardsConfig reward { get; private set; } = new();

    public static ClaimState StateOf(DBReferralRewardsConfig row) => ClaimStates.Of(
        row.goal <= ReferFriendManager.getInstance().m_CountReferredFriend, DBHelper.State.IsClaimedReferralReward(row.goal));

    /// <param name="next">The rung below it, if there is one.</param>
    public void SetReward(DBReferralRewardsConfig row, DBReferralRewardsConfig? next, Action<DBReferralRewardsConfig> claim)
    {
        reward = row;
        onClickClaim = claim;
        var state = StateOf(row);
        m_Step.Show(row.goal, state, next is null ? null : StateOf(next) != ClaimState.Locked);
        m_Ground.Picture = state.Ground();
        btnClaim.SetActive(state == ClaimState.Ready);
        btnUnavailable.SetActive(state == ClaimState.Locked);
        checkIcon.SetActive(state == ClaimState.Taken);

        // All entries are granted; the first stands for them.
        var first = row.rewards.FirstOrDefault()?.Clone();
        itemReward.SetActive(first is not null);
        if (first is not null) itemReward.SetData(first);
        m_Name.Text = first?.GetRewardName() ?? "";
    }

    public void OnClickClaim() => onClickClaim?.Invoke(reward);
}
