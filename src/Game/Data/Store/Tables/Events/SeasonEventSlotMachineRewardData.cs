/*
 * Holds three symbols in order and can copy itself; the fields are enum values, so the shallow
 * copy shares nothing with its source.
 */
namespace Gildrun.Data.Store.Tables.Events;

/// <summary>A line of three symbols.</summary>
public sealed class SeasonEventSlotMachineRewardData
{
    public SlotMachineRewardSlotType item1;
    public SlotMachineRewardSlotType item2;
    public SlotMachineRewardSlotType item3;

    public SeasonEventSlotMachineRewardData Clone() => (SeasonEventSlotMachineRewardData)MemberwiseClone();
}
