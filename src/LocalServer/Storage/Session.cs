using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>One device's right to an account. Only a digest of its token is kept.</summary>
sealed class Session
{
    [PrimaryKey] public string Digest { get; set; } = "";
    [Indexed] public string Uid { get; set; } = "";

    /// <summary>Whether another device has written since this one last downloaded.</summary>
    public bool IsBehind { get; set; }
}
