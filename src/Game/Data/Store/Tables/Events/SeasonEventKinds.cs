namespace Gildrun.Data;

/// <summary>The themes that a season event can have.</summary>
public enum SeasonEventType { Acorn, Holiday, Pirate, Xmas, Winter, LunarNewYear, Halloween }

/// <summary>What the festival's two rankings go by.</summary>
public enum SeasonEventRankType { rank_by_token, rank_by_coin }

/// <summary>The games that a season event can hold.</summary>
public enum SeasonEventMiniGame { LuckyWheel, Battle, Lottery, SlotMachine, WheelOfFortune }

/// <summary>Which of a season event's games a prize belongs to.</summary>
public enum SeasonEventItemType { Spin, LotteryTicket, LotteryReward, SlotMachineReward, WheelOfFortuneReward }
