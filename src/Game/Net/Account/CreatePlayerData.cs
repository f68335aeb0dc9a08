namespace Gildrun.Net.Account;

/// <summary>What the server is told about a guest that it is to register.</summary>
public sealed class CreatePlayerData
{
    public string uid = "";
    public string name = "";
    public string email = "";
    public string auth_id = "";
    public string avatar = "";
    public string country_code = "";
    public string config_set_name = "";
    public string os_type = "";
    public int last_config;
    public int first_config;
    public int client_version;
    public string ref_code = "";
}
