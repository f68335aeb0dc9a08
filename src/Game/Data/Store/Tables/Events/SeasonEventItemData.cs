namespace Gildrun.Data.Store.Tables.Events;

/// <summary>A prize's weight, and the line of the slot machine that pays it.</summary>
public sealed class SeasonEventItemData
{
    public float spin_rate;
    public SeasonEventSlotMachineRewardData? slot_machine_rewards;
}
