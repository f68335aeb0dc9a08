namespace Gildrun.Meta.SeasonEvents;

/// <summary>What the slot machine does. The last three and the jackpot are the ways in which it tells of a result.</summary>
public enum SlotMachineState { Idle, Spinning, Reroll, Jackpot, ReceiveReward, ShowGoldEffect, ShowTokenEffect, ShowMoreTokenEffect }
