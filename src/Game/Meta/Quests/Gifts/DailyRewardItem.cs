using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One day of the login calendar.</summary>
public sealed class DailyRewardItem : Component
{
    [Child] Label txtDay = null!;
    [Child] Layout listItemReward = null!;
    [Child] Button btnClaim = null!;
    [Child] SceneObject m_Check = null!;
    [Child] SceneObject m_Lock = null!;

    /// <param name="day">Counted from the player's first day.</param>
    public void SetDailyReward(int day, Action<int> claimReward)
    {
        var gift = DBHelper.GetDBDailyRewardByDay(day);
        Object.SetActive(gift is not null);
        if (gift is null) return;

        var state = ClaimStates.Of(DBHelper.GetCurrentDailyRewardDay() >= day, DBHelper.IsDailyRewardClaimed(day));
        Object.GetOrAdd<Image>().Picture = state.Ground();
        txtDay.SetTerm("DailyReward/day_number", gift.day);
        listItemReward.SetItems(gift.rewards, (RewardSign sign, ItemRewardDataConfig reward) => sign.Show(reward.ConvertToOfferData()));
        listItemReward.Object.GetOrAdd<Group>().Grey = state == ClaimState.Taken ? 1 : 0;
        btnClaim.SetActive(state == ClaimState.Ready);
        btnClaim.Click = () => claimReward(day);
        m_Check.SetActive(state == ClaimState.Taken);
        m_Lock.SetActive(state == ClaimState.Locked);
    }
}
