using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The chests that the plays of a run fill, on a <see cref="MilestoneTrack"/>.</summary>
[Requires(typeof(MilestoneTrack))]
public sealed class MiniEventRewardProgressBar : Component
{
    /// <summary>The event whose chests they are.</summary>
    public MiniEventType EventType { get; set; }

    public void UpdateUI() => Object.GetOrAdd<MilestoneTrack>().Show(
        DBHelper.GetPlayerMiniEventRewardPoint(EventType), MiniEventUtils.GetProgressRewards(EventType).Select(GoalOf));

    TrackGoal GoalOf(DBMiniEventReward row) => new(
        row.goal, ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards),
        DBHelper.IsMiniEventRewardChestClaim(EventType, row.index), () => OnClickClaimChestReward(row.index))
    {
        ShowsReward = row.show_reward_item == 1,
    };

    void OnClickClaimChestReward(int index) => Claiming.Start(this, () => OfflineLogic.ClaimMiniEventChest(EventType, index));
}
