namespace Gildrun.Data;

/// <summary>The entries of the list of daily events.</summary>
public enum DailyEventCategory
{
    GoldRush, BossRaid, EndlessMode, Monopoly, WhackAMole, TileConnect, MatchThree, BounceWick, Graveyard, Arena,
}

/// <summary>How a run of the gold mine, a boss raid or a clan battle was paid for.</summary>
public enum DailyEventRunType { Free, Ruby, Ad }

/// <summary>What earns the chests of the daily challenge.</summary>
public enum DailyChallengeChestRule { Round, ClearMap }
