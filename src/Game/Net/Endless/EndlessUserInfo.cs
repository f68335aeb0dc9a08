namespace Gildrun.Net.Endless;

/// <summary>The wrapper in which the server sends the player's endless entry.</summary>
public sealed class EndlessUserInfo
{
    public EndlessUserInfoData? data;
}
