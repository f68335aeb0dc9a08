namespace Gildrun.Meta.SeasonEvents;

/// <summary>Which of a season event's games a prize belongs to.</summary>
public enum SeasonEventItemType { Spin, LotteryTicket, LotteryReward, SlotMachineReward, WheelOfFortuneReward }
