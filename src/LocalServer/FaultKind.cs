namespace Gildrun.LocalServer;

/// <summary>The ways in which a request can go wrong.</summary>
public enum FaultKind
{
    /// <summary>Nothing is done and nothing is answered.</summary>
    Silence,

    /// <summary>The work is done, but the reply is lost.</summary>
    LostReply,

    /// <summary>The work is done, and the reply comes late.</summary>
    Delay,

    Status500,
    ErrorCode,

    /// <summary>The work is done, and the reply, or the download, breaks off halfway.</summary>
    BrokenBody,

    /// <summary>A download stops halfway, and the line stays open.</summary>
    Stall,

    /// <summary>One byte of a download arrives wrong.</summary>
    Spoil,

    /// <summary>The request arrives twice.</summary>
    Twice,

    /// <summary>The server dies in the middle of the work, before it commits.</summary>
    Crash,
}
