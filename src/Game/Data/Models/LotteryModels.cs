namespace Gildrun.Data;

/// <summary>One ticket of the lottery board, as it stands now; it has a reward once it is uncovered.</summary>
public sealed record SeasonEventLotteryTicketModel(string event_name, int slot_id)
{
    public string? reward_id => DBHelper.State.season_event_data.list_lottery_ticket.GetValueOrDefault(slot_id);

    public bool is_claimed => DBHelper.GetDBSeasonEventLotteryByNamecode(event_name, reward_id) is not null
        && DBHelper.State.season_event_data.IsLotteryTicketClaim(slot_id);
}

/// <summary>The reward of one line of the lottery board, as it stands now.</summary>
public sealed record SeasonEventLotteryRewardModel(string event_name, int slot_id)
{
    public string? reward_id => Board.list_lottery_reward.GetValueOrDefault(slot_id);

    public bool is_completed => HasReward && Board.IsLotteryRewardComplete(slot_id);

    public bool is_claimed => HasReward && Board.IsLotteryRewardClaim(slot_id);

    static SeasonEventData Board => DBHelper.State.season_event_data;

    bool HasReward => DBHelper.GetDBSeasonEventLotteryRewardByNamecode(event_name, reward_id) is not null;
}
