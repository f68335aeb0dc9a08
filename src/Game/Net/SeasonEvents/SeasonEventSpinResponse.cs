namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to a lucky spin.</summary>
public sealed class SeasonEventSpinResponse : DataResponse<BaseRewardData>
{
    public string reward_id = "";
}
