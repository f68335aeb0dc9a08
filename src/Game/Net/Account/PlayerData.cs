using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>The player's row after a change.</summary>
public sealed class PlayerData
{
    public DBPlayer? player;
}
