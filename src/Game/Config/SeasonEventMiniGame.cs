namespace Gildrun.Config;

/// <summary>The games that a season event can hold.</summary>
public enum SeasonEventMiniGame { LuckyWheel, Battle, Lottery, SlotMachine, WheelOfFortune }
