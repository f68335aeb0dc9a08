using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>What a line of the lottery's board pays, at the line's end.</summary>
public sealed class SeasonEventLotteryRewardItem : Component
{
    [Child] RewardSign itemReward = null!;
    [Child] Image m_Ground = null!;
    [Child] Group m_Prize = null!;
    [Child] SceneObject claimedMask = null!;
    [Child] CountBadge claimNoti = null!;

    SeasonEventLotteryPanel m_Panel = null!;
    SeasonEventLotteryRewardModel? lotteryRewardModel;

    public int Slot => lotteryRewardModel?.slot_id ?? 0;

    bool IsDue => lotteryRewardModel is { is_completed: true, is_claimed: false };

    /// <param name="line">Null for a line that pays nothing in this round.</param>
    public void SetReward(SeasonEventLotteryRewardModel? line, SeasonEventLotteryPanel panel)
    {
        m_Panel = panel;
        lotteryRewardModel = line;
        var prize = DBHelper.GetDBSeasonEventLotteryRewardByNamecode(line?.event_name, line?.reward_id);
        itemReward.Show(prize?.item_data);
        UpdateUI();
    }

    public void UpdateUI() => Show(ClaimStates.Of(lotteryRewardModel is { is_completed: true }, lotteryRewardModel is { is_claimed: true }));

    public void ShowTaken() => Show(ClaimState.Taken);

    /// <summary>Claims a full line; any other tells what it would pay.</summary>
    public void OnClick()
    {
        if (IsDue) m_Panel.ClaimLotteryReward(this);
        else itemReward.ClickRewards();
    }

    void Show(ClaimState state)
    {
        m_Ground.Picture = state.Ground();
        m_Prize.Grey = state == ClaimState.Taken ? 1 : 0;
        claimedMask.SetActive(state == ClaimState.Taken);
        claimNoti.SetCalling(state == ClaimState.Ready);
    }
}
