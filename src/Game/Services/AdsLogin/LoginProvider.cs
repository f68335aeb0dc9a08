namespace Gildrun.Services;

/// <summary>Who vouches for a social identity; the names are stored in the player's state.</summary>
public enum LoginProvider
{
    None,
    Facebook,
    IOS,
    PlayGameService,
    Google,
}
