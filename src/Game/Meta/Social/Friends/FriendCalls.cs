using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>What changes between two players. A refusal is said in passing.</summary>
public static class FriendCalls
{
    const int Several = 0, One = 1;
    const float ToastSeconds = 3;

    /// <returns>Whether the request has been sent, or accepted if the other has asked before.</returns>
    public static async Task<bool> AddFriend(Component screen, string uid)
    {
        if (!await IsReady(screen)) return false;

        string request = Json.Write(new { friend_uid = uid });
        if (await Call(screen, TellFailure).Send<AddFriendResponse>(answered => APIHelper.AddFriend(request, answered)) is not { } answer) return false;

        // Whoever asks somebody who has asked him says yes.
        bool areFriends = Friendship.AreFriends(answer.data);
        Toast.Show(Texts.Of(areFriends ? "Friend/friend_accepted" : "Friend/friend_sent_request"), ToastSeconds);
        if (areFriends) Messages.Post(NotificationKey.OnFriendUpdate);
        return true;
    }

    /// <param name="name">As the screen shows it.</param>
    /// <returns>Whether the two are friends no more. An open list of friends loads anew.</returns>
    public static async Task<bool> RemoveFriend(Component screen, string uid, string name)
    {
        if (!await IsReady(screen)) return false;
        if (!await PopupGiveUp.AskAsync(Texts.Of("Friend/ask_unfriend", name), Texts.Of("Friend/remove_friend"))) return false;
        if (await Call(screen).Send<BaseFriendResponse>(answered => APIHelper.RemoveFriend(uid, answered)) is null) return false;

        Messages.Post(NotificationKey.OnFriendUpdate);
        Toast.Show(Texts.Of("Friend/remove_friend_success"), ToastSeconds);
        return true;
    }

    /// <summary>Accepts or declines those who have asked. An open list of friends loads anew.</summary>
    /// <returns>Whether the requests should be loaded anew: the server has answered, if only that one of them is gone.</returns>
    public static async Task<bool> Answer(Component screen, IReadOnlyCollection<FriendData> players, bool isYes, bool isForAll)
    {
        string request = Json.Write(new
        {
            type = isForAll ? Several : One,
            friends = players.Select(player => new { player.id, player.friend_uid }),
        });
        Action<string, Answered<BaseFriendResponse>> path = isYes ? APIHelper.AcceptFriend : APIHelper.DeclineFriend;
        bool isRefused = false;
        var call = Call(screen, TellFailure, refused: () => isRefused = true);
        bool isDone = await call.Send<BaseFriendResponse>(answered => path(request, answered)) is not null;
        if (isDone) Toast.Show(Texts.Of(isYes ? "Friend/friend_accepted" : "Friend/friend_rejected"), ToastSeconds);
        if (isDone || isRefused) Messages.Post(NotificationKey.OnFriendUpdate);
        return isDone || isRefused;
    }

    static async Task<bool> IsReady(Component screen) => await ServerClock.IsKnown() && screen.IsLive;

    static void TellFailure() => Messages.Post(NotificationKey.OnFriendError);

    static ServerCall Call(Component screen, Action? usedUp = null, Action? refused = null) => new(screen)
    {
        Retry = Retry.Ask,
        UsedUp = usedUp,
        Refused = answer =>
        {
            ErrorMgr.ShowErrorToast(answer);
            refused?.Invoke();
            return true;
        },
    };
}
