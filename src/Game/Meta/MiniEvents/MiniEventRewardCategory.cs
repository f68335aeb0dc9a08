namespace Gildrun.Meta.MiniEvents;

/// <summary>What earns a reward of a mini event: points on its bar, or the score of one game.</summary>
public enum MiniEventRewardCategory { Progress, WhackAMoleSmashPoint }
