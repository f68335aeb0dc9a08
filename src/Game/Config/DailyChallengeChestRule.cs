namespace Gildrun.Config;

/// <summary>What earns the chests of the daily challenge.</summary>
public enum DailyChallengeChestRule { Round, ClearMap }
