namespace Gildrun.Meta.ArenaEndless;

/// <summary>The entries of the list of daily events.</summary>
public enum DailyEventCategory
{
    GoldRush, BossRaid, EndlessMode, Monopoly, WhackAMole, TileConnect, MatchThree, BounceWick, Graveyard, Arena,
}
