using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>One device's right to an account. Only a digest of its token is kept.</summary>
sealed class Session
{
    [PrimaryKey] public string Digest { get; set; } = "";
    [Indexed] public string Uid { get; set; } = "";

    /// <summary>Whether somebody has signed in to the account elsewhere since. Nothing that this device sends is taken then.</summary>
    public bool IsSentAway { get; set; }

    /// <summary>Whether another device has written since this one last downloaded.</summary>
    public bool IsBehind { get; set; }
}
