using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Reads what is between the player and another out of the server's record, which is null for nothing.</summary>
public static class Friendship
{
    const string Friends = "1", Asked = "2";

    public static bool AreFriends(FriendData? other) => other is { friend_uid.Length: > 0, status: Friends };

    public static bool IsAsked(FriendData? other) => other is { status: Asked };

    /// <summary>Also false for a request that is under way, which leaves nothing to press.</summary>
    public static bool MayAsk(FriendData? other) => other is not { friend_uid.Length: > 0 };
}
