namespace Gildrun.Meta.Social;

/// <summary>Knows the friends who joined with the player's code.</summary>
public sealed class ReferFriendManager
{
    static readonly ReferFriendManager s_Instance = new();

    public int m_CountReferredFriend => 0;

    public static ReferFriendManager getInstance() => s_Instance;
}
