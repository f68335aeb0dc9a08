using Gildrun.Data.Access;
using Gildrun.Data.Store.State;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The reward of one line of the lottery board, as it stands now.</summary>
public sealed record SeasonEventLotteryRewardModel(string event_name, int slot_id)
{
    public string? reward_id => Board.list_lottery_reward.GetValueOrDefault(slot_id);

    public bool is_completed => HasReward && Board.IsLotteryRewardComplete(slot_id);

    public bool is_claimed => HasReward && Board.IsLotteryRewardClaim(slot_id);

    static SeasonEventData Board => DBHelper.State.season_event_data;

    bool HasReward => DBHelper.GetDBSeasonEventLotteryRewardByNamecode(event_name, reward_id) is not null;
}
