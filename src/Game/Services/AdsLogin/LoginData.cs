namespace Gildrun.Services;

/// <summary>A social identity as it is sent to the server. It holds a credential, so it is never logged.</summary>
public sealed class LoginData
{
    /// <summary>What proves the identity: once a sign-in has been accepted, until the player signs out on this device.</summary>
    public string ftoken = "";

    /// <summary>When the identity belongs to another account: 0 asks, 1 keeps this device's progress, 2 takes that account's.</summary>
    public int update_type;

    public string username = "";
    public string avatar_url = "";
    public string email = "";
    public string f_user_id = "";
    public int login_provider;

    /// <summary>Someone without a name is called by the first part of their address.</summary>
    public void Normalize()
    {
        if (username == "" && email.Contains('@')) username = email.Split('@')[0];
    }

    public string GetLoginProviderName() => $"{(LoginProvider)login_provider}";
}
