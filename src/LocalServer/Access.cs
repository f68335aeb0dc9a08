namespace Gildrun.LocalServer;

/// <summary>What a request must show before its route hears of it.</summary>
enum Access
{
    Anybody,

    /// <summary>A player's token.</summary>
    Player,

    /// <summary>A player's token, and a hash that fits the body.</summary>
    Hashed,
}
