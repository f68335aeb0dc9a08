using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One track's box on a rung of the growth fund. While it does not pay, a press tells what is in it.</summary>
[Requires(typeof(Button))]
public sealed class GrowthFundReward : Component
{
    [Child] ItemReward m_Reward = null!;
    [Child] SceneObject m_Lock = null!;
    [Child] SceneObject m_Again = null!;
    [Child] CountBadge m_Badge = null!;

    /// <summary>Whether it was claimed, and an ad would bring it a second time.</summary>
    public static bool PaysAgain(DBGrowthFund row, GrowthFundType type) =>
        GameConfigManager.getInstance().CF_GF_RECLAIM_AD && GrowthFundUtils.IsClaim(row, type) && GrowthFundUtils.CanReClaim(row, type);

    public void SetGfReward(DBGrowthFund row, GrowthFundType type, Action claim)
    {
        var reward = GrowthFundUtils.GetRewards(row, type).FirstOrDefault();
        Object.SetActive(reward is not null);
        if (reward is null) return;

        bool isReady = GrowthFundUtils.CanClaim(row, type);
        bool paysAgain = PaysAgain(row, type);
        var state = ClaimStates.Of(isReady, GrowthFundUtils.IsClaim(row, type));
        bool isPaidAndLocked = state == ClaimState.Locked && type != GrowthFundType.Free;

        var button = Object.GetOrAdd<Button>();
        button.Image.Picture = isPaidAndLocked ? Assets.Load<Picture>("Controls/row/night") : state.Ground();
        button.Click = isReady || paysAgain ? claim : m_Reward.ClickItem;
        m_Reward.SetData(reward.Clone());
        m_Reward.ShowChecked(state == ClaimState.Taken && !paysAgain);
        m_Lock.SetActive(state == ClaimState.Locked);
        m_Again.SetActive(paysAgain);
        m_Badge.SetCalling(isReady);
    }
}
