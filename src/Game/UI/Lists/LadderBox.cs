using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>One track's reward on a rung of a ladder. While it does not pay, a press tells what it is.</summary>
[Requires(typeof(Button))]
public sealed class LadderBox : Component
{
    [Child] ItemReward m_Reward = null!;
    [Child] SceneObject m_Lock = null!;
    [Child] SceneObject m_Again = null!;
    [Child] CountBadge m_Badge = null!;

    /// <summary>Hides where there is no reward.</summary>
    /// <param name="isPaid">Its track costs money.</param>
    /// <param name="paysAgain">It is taken, and an ad would bring it a second time.</param>
    public void Show(ItemRewardDataConfig? reward, ClaimState state, bool isPaid, bool paysAgain, Action claim)
    {
        Object.SetActive(reward is not null);
        if (reward is null) return;

        var button = Object.GetOrAdd<Button>();
        button.Image.Picture = isPaid && state == ClaimState.Locked ? Assets.Load<Picture>("Controls/row/night") : state.Ground();
        button.Click = state == ClaimState.Ready || paysAgain ? claim : m_Reward.ClickItem;
        button.Costs = paysAgain ? Toll.Ad : Toll.None;
        button.ComesFirst = state == ClaimState.Ready;
        button.Tells = state != ClaimState.Ready && !paysAgain;
        m_Reward.SetData(reward.Clone());
        m_Reward.ShowChecked(state == ClaimState.Taken && !paysAgain);
        m_Lock.SetActive(state == ClaimState.Locked);
        m_Again.SetActive(paysAgain);
        m_Badge.SetCalling(state == ClaimState.Ready);
    }
}
