namespace Gildrun.Data;

/// <summary>The account of the local player; the table holds one row.</summary>
[PlayerTable]
public sealed class DBPlayer : CachableObject
{
    [Key] public string uid = "";
    public string username = "";
    public string game_id = "";
    public string email = "";
    public string auth_id = "";
    public string avatar = "";
    public string device_id = "";
    public string session_token = "";
    public string config_set_name = "";
    public string os_type = "";
    public string country_code = "";
    public int last_config;
    public int first_config;
    public string refer_code = "";

    /// <summary>The referral code that the player redeemed; while it is empty, one may still be redeemed.</summary>
    public string referral_by = "";

    public string getId() => uid;
}
