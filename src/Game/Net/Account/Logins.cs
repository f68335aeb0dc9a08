using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The account that a token belongs to.</summary>
public sealed class DeviceLoginData
{
    /// <summary>The server knows more than this device, which should download the player's data.</summary>
    public bool need_reload;

    /// <summary>The server took the token on trust and has no copy of the player, which this device should send.</summary>
    public bool need_upload;

    /// <inheritdoc cref="JointWrite.IsTaken"/>
    public bool takes_together;

    /// <summary>Of a token that is refused: its player has not been deleted.</summary>
    public bool plays_on;

    public string token = "";
    public DBPlayer? player;
    public DBGameData? game_data;
}

/// <summary>The answer to a login with the stored token.</summary>
public sealed class LoginResponse : DataResponse<DeviceLoginData>;

/// <summary>
/// The account that a sign-in led to; when the identity belongs to another account, how far that one is.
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
    public string sname = "";
    public string savatar = "";

    /// <summary>Its gold. A server need not tell it.</summary>
    public long? sgold;

    /// <inheritdoc cref="DBUserProperty.played_at"/>
    public long splayed_at;

    /// <summary>How many clans this game and the asking device's have between them. A server need not tell it.</summary>
    public int clans;
}

/// <summary>The answer to a sign-in with a social identity.</summary>
public sealed class FBLoginResponse : DataResponse<FBLoginData>;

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

/// <summary>A newly registered account with its token.</summary>
public sealed class CreatePlayerResponseData
{
    public string device_id = "";
    public string player_uid = "";
    public string token = "";
    public DBPlayer? player;
    public bool is_new_user;

    /// <inheritdoc cref="JointWrite.IsTaken"/>
    public bool takes_together;
}

/// <summary>The answer to the registration of a guest.</summary>
public sealed class V2_CreatePlayerResponse : DataResponse<CreatePlayerResponseData>;
