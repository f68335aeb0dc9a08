namespace Gildrun.Meta.MiniEvents;

/// <summary>The fields of the dice board.</summary>
public enum MonopolySlotType { None, Start, Reward, Special, Lucky, Jackpot }
