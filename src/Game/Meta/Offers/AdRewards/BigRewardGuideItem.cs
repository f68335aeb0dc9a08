/*
 * Draws one chest of the guide: its background, the number of ads it takes, and its contents,
 * ticked once taken.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One of the day's chests in their list.</summary>
[Requires(typeof(Image))]
public sealed class BigRewardGuideItem : Component
{
    [Child] Label m_ObjectiveText = null!;
    [Child] SceneObject m_RewardHolder = null!;

    public void SetData(DBAdRewardsBig row)
    {
        var progress = AdRewardsManager.Progress;
        // Reaching the goal and having taken the chest are separate questions: the first goes by
        // ads watched, the second by order. With current_level_big_reward at 3, chests 1 and 2
        // count as taken.
        var state = ClaimStates.Of(progress.ad_watched_today >= row.goal, row.reward_id < progress.current_level_big_reward);
        Object.GetOrAdd<Image>().Picture = state.Ground();
        m_ObjectiveText.Text = Texts.Of("AdRewards/ad_rewards_big_goal", row.goal);
        foreach (var cell in OfferMgr.ShowReturnList(AdRewardsManager.GetBundle(row), m_RewardHolder))
            cell.ShowChecked(state == ClaimState.Taken);
    }
}
