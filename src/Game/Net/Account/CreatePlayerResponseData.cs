using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>A newly registered account with its token.</summary>
public sealed class CreatePlayerResponseData
{
    public string device_id = "";
    public string player_uid = "";
    public string token = "";
    public DBPlayer? player;
    public bool is_new_user;
}
