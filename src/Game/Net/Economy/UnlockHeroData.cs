using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>A newly unlocked hero.</summary>
public sealed class UnlockHeroData
{
    public DBPlayerHero? player_hero;
}
