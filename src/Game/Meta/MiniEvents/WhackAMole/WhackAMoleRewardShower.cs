using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Shows over the yard what a match was worth.</summary>
public sealed class WhackAMoleRewardShower : Component
{
    [Child] Label txtPoint = null!;
    [Child] Label m_Thumped = null!;
    [Child] SceneObject x2RewardIcon = null!;
    [Child] Layout rewardGroup = null!;

    TaskCompletionSource? utcs;

    /// <summary>The task is complete when the player has closed the panel, or it went with its scene.</summary>
    /// <param name="kills">What the match adds to the page's chests, which do not go by the score.</param>
    public Task ShowShowAnimRevealAsync(int point, int kills, BaseRewardData? reward)
    {
        utcs = new TaskCompletionSource();
        Object.Show();
        x2RewardIcon.SetActive(MiniEventUtils.IsBoughtX2MiniEventOffer(MiniEventType.WhackAMole));
        txtPoint.SetTerm("MiniEvent/whack_a_mole_player_point", ("x", point));
        m_Thumped.SetTerm("MiniEvent/whackamole_thumped", kills);
        rewardGroup.SetItems(BaseRewardData.GetListItemRewardData(reward), (ItemReward cell, ItemRewardData won) => cell.SetData(won));
        return utcs.Task;
    }

    public void OnClickOK()
    {
        UIHeader.getInstance().Collect(rewardGroup.Object.GetAllInChildren<ItemReward>()).Forget("Taking in the prize of a match");
        Object.Hide();
    }

    protected override void OnDisable() => utcs?.TrySetResult();
}
