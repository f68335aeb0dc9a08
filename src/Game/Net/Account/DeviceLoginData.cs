using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>The account that a token belongs to.</summary>
public sealed class DeviceLoginData
{
    /// <summary>The server knows more than this device, which should download the player's data.</summary>
    public bool need_reload;

    /// <summary>The server took the token on trust and has no copy of the player, which this device should send.</summary>
    public bool need_upload;

    public string token = "";
    public DBPlayer? player;
    public DBGameData? game_data;
}
