using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>The renamed player, and the game data after the fee.</summary>
public sealed class ChangeNameData
{
    public DBPlayer? player;
    public DBGameData? game_data;
}
