using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>The game data after a revive was paid.</summary>
public sealed class UsingReviveData
{
    public DBGameData? game_data;
}
