namespace Gildrun.Data;

/// <summary>Gifts of friends that the server was asked to hand out. It is kept until the answer has been counted.</summary>
public sealed class FriendGiftClaim
{
    public List<int> ids = [];
    public List<string> senders = [];

    /// <summary>The same for the same gifts, so that asking again is the same request.</summary>
    public string GetRequestId() => $"gifts {string.Join(' ', ids)}";
}
