using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Reads what is between the player and another out of the server's record, which is null for nothing.</summary>
public static class Friendship
{
    const string Friends = "1", Asked = "2", HasAsked = "3";

    public static bool AreFriends(FriendData? other) => other is { friend_uid.Length: > 0, status: Friends };

    public static bool IsAsked(FriendData? other) => other is { status: Asked };

    /// <summary>Also true for somebody who has asked the player, who says yes by asking; false while the player's own request waits.</summary>
    public static bool MayAsk(FriendData? other) => other is not { friend_uid.Length: > 0, status: not HasAsked };

    /// <summary>What the button says by which the player asks.</summary>
    public static string VerbFor(FriendData? other) => other is { status: HasAsked } ? "Friend/accept" : "Friend/add_friend";

    /// <summary>Shows that button in a profile, if there is anything to press.</summary>
    public static void Offer(Button ask, FriendData? other)
    {
        ask.SetActive(MayAsk(other));
        ask.Caption?.Term = VerbFor(other);
    }
}
