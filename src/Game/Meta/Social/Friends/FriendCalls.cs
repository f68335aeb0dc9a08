using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>What a profile can change between two players. A refusal is said in passing.</summary>
public static class FriendCalls
{
    const float ToastSeconds = 3;

    /// <returns>Whether the request has been sent.</returns>
    public static async Task<bool> AddFriend(Component screen, string uid)
    {
        string request = Json.Write(new { friend_uid = uid });
        var call = Call(screen, usedUp: () => Messages.Post(NotificationKey.OnFriendError));
        if (await call.Send<AddFriendResponse>(answered => APIHelper.AddFriend(request, answered)) is null) return false;

        Toast.Show(Texts.Of("Friend/friend_sent_request"), ToastSeconds);
        return true;
    }

    /// <returns>Whether the two are friends no more. An open list of friends loads anew.</returns>
    public static async Task<bool> RemoveFriend(Component screen, string uid)
    {
        if (await Call(screen).Send<BaseFriendResponse>(answered => APIHelper.RemoveFriend(uid, answered)) is null) return false;

        Messages.Post(NotificationKey.OnFriendUpdate);
        Toast.Show(Texts.Of("Friend/remove_friend_success"), ToastSeconds);
        return true;
    }

    static ServerCall Call(Component screen, Action? usedUp = null) => new(screen)
    {
        Retry = Retry.Ask,
        UsedUp = usedUp,
        Refused = answer =>
        {
            ErrorMgr.ShowErrorToast(answer);
            return true;
        },
    };
}
