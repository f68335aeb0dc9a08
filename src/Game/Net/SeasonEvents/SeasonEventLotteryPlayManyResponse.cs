namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to several plays of the lottery, with the winning slots in order.</summary>
public sealed class SeasonEventLotteryPlayManyResponse : DataResponse<BaseRewardData>
{
    public List<int> reward_slot = [];
    public string reward_id = "";
}
