using Gildrun.Data.Store.Items;
using Gildrun.Data.Store.Tables.Events;

namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to playing the slot machine, with the symbols to show.</summary>
public sealed class SeasonEventSlotMachinePlayResponse : DataResponse<BaseRewardData>
{
    public OfferData? reward_offer_data;
    public string reward_id = "";
    public SeasonEventSlotMachineRewardData? slot_machine_rewards;
}
