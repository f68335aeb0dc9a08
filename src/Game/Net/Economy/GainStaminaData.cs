using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>The game data after stamina was regained.</summary>
public sealed class GainStaminaData
{
    public DBGameData? game_data;
}
