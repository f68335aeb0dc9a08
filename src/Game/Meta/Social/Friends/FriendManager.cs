using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Knows whether friends wait for something: asked for by the home, and kept in the save for its door.</summary>
public sealed class FriendManager : SingletonObject<FriendManager>
{
    const int PageSize = 20;

    bool m_IsAsking;

    /// <summary>1 when somebody wants to be the player's friend.</summary>
    public static int m_PendingFriendRequest { get; set; }

    /// <summary>1 when a friend has not been sent today's stamina.</summary>
    public static int m_CanSendGift { get; set; }

    /// <summary>1 when stamina waits from a friend whose gifts were not taken today.</summary>
    public static int m_CanClaimGift { get; set; }

    static ServerCall Quiet => new() { IsQuiet = true };

    /// <summary>Begins to ask the server, unless it is being asked.</summary>
    public void UpdateDataFriend()
    {
        if (!m_IsAsking) Poll().Forget("Asking what friends wait for");
    }

    /// <summary>Begins to ask for the requests alone, which come at any moment.</summary>
    public void UpdateRequests()
    {
        if (!m_IsAsking && GameFeaturesUtils.IsUnlockedFeature(GameFeature.Friends)) LoadRequests().Forget("Asking who wants to be a friend");
    }

    /// <summary>Copies what is known into the save and to the home's door; what has not changed costs no writing.</summary>
    public void UpdateGameData()
    {
        if (DBHelper.GetGameData()?.data is not { } state) return;

        var now = (m_PendingFriendRequest, m_CanSendGift, m_CanClaimGift);
        if (now == (state.friend_have_request, state.friend_can_send_gift, state.friend_can_receive_gift)) return;

        (state.friend_have_request, state.friend_can_send_gift, state.friend_can_receive_gift) = now;
        DBHelper.SaveGameData();
        SceneHome.instance?.CheckGameFeaturesStatus();
        TaskCreator.AddTaskUpdateGameData();
        Messages.Post(NotificationKey.OnFriendCheckNotiStatus);
    }

    static int Flag(bool? isSet) => isSet == true ? 1 : 0;

    async Task Poll()
    {
        m_IsAsking = true;
        try
        {
            await Ask();
        }
        finally
        {
            m_IsAsking = false;
        }
        UpdateGameData();
    }

    static async Task Ask()
    {
        await FriendGifts.Settle();
        if (await Quiet.Send<GetListFriendResponse>(APIHelper.GetListFriend) is not { } answer)
        {
            m_PendingFriendRequest = 0;
            m_CanSendGift = 0;
            m_CanClaimGift = 0;
            return;
        }
        var friends = answer.data ?? [];
        m_CanSendGift = Flag(friends.Exists(friend => !FriendGifts.WasSent(friend.friend_uid)));

        // Who has no friends yet must hear of the first who asks.
        m_PendingFriendRequest = Flag((await AskForRequests())?.data?.friends.Count > 0);

        // The list has no row for somebody who has sent some and is no friend any more.
        var gifts = friends.Count > 0 ? await Quiet.Send<FriendListGiftGivenResponse>(APIHelper.GetListGift) : null;
        m_CanClaimGift = Flag(gifts?.data?.Exists(gift =>
            !FriendGifts.WasTaken(gift.sender) && friends.Exists(friend => friend.friend_uid == gift.sender)));
    }

    static Task<GetListFriendRequestResponse?> AskForRequests() =>
        Quiet.Send<GetListFriendRequestResponse>(answered => APIHelper.GetListFriendRequest(PageSize, 1, answered));

    async Task LoadRequests()
    {
        if (await AskForRequests() is not { data.friends.Count: var count }) return;

        m_PendingFriendRequest = Flag(count > 0);
        UpdateGameData();
    }

    [OnReset]
    static void Reset()
    {
        m_PendingFriendRequest = 0;
        m_CanSendGift = 0;
        m_CanClaimGift = 0;
    }
}
