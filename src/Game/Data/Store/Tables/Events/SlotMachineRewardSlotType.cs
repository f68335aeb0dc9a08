namespace Gildrun.Data.Store.Tables.Events;

/// <summary>A symbol on the slot machine's reels.</summary>
public enum SlotMachineRewardSlotType
{
    Random,
    Acorn,
    Clover,
    Seashell,
    Snowflakes,
    Bell,
    Envelope,
    Jackpot,
}
