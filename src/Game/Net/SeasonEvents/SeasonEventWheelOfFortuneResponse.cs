namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to turning the wheel of fortune.</summary>
public sealed class SeasonEventWheelOfFortuneResponse : DataResponse<BaseRewardData>
{
    public string reward_id = "";
}
