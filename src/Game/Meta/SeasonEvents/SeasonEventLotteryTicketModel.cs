using Gildrun.Data.Access;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>One ticket of the lottery board, as it stands now; it has a reward once it is uncovered.</summary>
public sealed record SeasonEventLotteryTicketModel(string event_name, int slot_id)
{
    public string? reward_id => DBHelper.State.season_event_data.list_lottery_ticket.GetValueOrDefault(slot_id);

    public bool is_claimed => DBHelper.GetDBSeasonEventLotteryByNamecode(event_name, reward_id) is not null
        && DBHelper.State.season_event_data.IsLotteryTicketClaim(slot_id);
}
