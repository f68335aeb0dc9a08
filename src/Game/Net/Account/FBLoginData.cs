using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>
/// The account that a sign-in led to; when the identity belongs to another account, that one's level, experience and rubies.
/// </summary>
public sealed class FBLoginData
{
    public bool need_reload;
    public string device_id = "";
    public string player_id = "";
    public string token = "";
    public DBPlayer? player;
    public int update_type;
    public int slevel;
    public int sexp;
    public int sruby;
}
