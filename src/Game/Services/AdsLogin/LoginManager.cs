namespace Gildrun.Services;

/// <summary>Turns a social identity into the player's account on the server.</summary>
public static class LoginManager
{
    /// <summary>The identity last used in this run, if any.</summary>
    public static LoginData? m_LoginData { get; set; }

    /// <summary>The identity that this device signed in with, if any.</summary>
    public static LoginData? GetLoginData() => m_LoginData;

    [OnReset]
    static void Reset() => m_LoginData = null;
}
