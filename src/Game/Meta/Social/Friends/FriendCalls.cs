using Gildrun.Core;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>What changes between two players. A refusal is said in passing.</summary>
public static class FriendCalls
{
    const int Several = 0, One = 1;
    const float ToastSeconds = 3;

    /// <summary>So soon after his request the player hears that the other has asked him at the same moment.</summary>
    const float LookAfter = 1;

    /// <param name="name">As the screen shows it.</param>
    /// <returns>Whether the request has been sent, or accepted if the other has asked before. Open lists load anew.</returns>
    public static async Task<bool> AddFriend(Component screen, string uid, string name)
    {
        if (!await IsReady(screen)) return false;

        string request = Json.Write(new { friend_uid = uid });
        var call = Call(screen, TellFailure, refused: TellChange);
        if (await call.Send<AddFriendResponse>(answered => APIHelper.AddFriend(request, answered)) is not { } answer) return false;

        // Whoever asks somebody who has asked him says yes.
        bool areFriends = Friendship.AreFriends(answer.data);
        Toast.Show(Texts.Of(areFriends ? "Friend/friend_accepted" : "Friend/friend_sent_request", name), ToastSeconds);
        TellChange();
        if (!areFriends) LookForYes(uid, name).Forget("Looking whether a request was answered at once");
        return true;
    }

    /// <param name="name">As the screen shows it.</param>
    /// <returns>Whether the two are friends no more. An open list of friends loads anew.</returns>
    public static async Task<bool> RemoveFriend(Component screen, string uid, string name)
    {
        if (!await IsReady(screen)) return false;

        // With his row would go what he has sent.
        var gifts = await FriendGifts.AllFrom(uid);
        string question = Texts.Of("Friend/ask_unfriend", name);
        if (gifts.Count > 0) question += $" {Texts.Of("Friend/ask_unfriend_gifts", gifts.Count * OfflineLogic.FriendStamina)}";
        if (!await PopupGiveUp.AskAsync(question, Texts.Of("Friend/remove_friend"))) return false;
        if (gifts.Count > 0 && !(await FriendGifts.Take(gifts) is { } taken && Claiming.Accept(taken))) return false;

        // The other one may have ended it in the meantime.
        bool isOver = false;
        var call = Call(screen) with { Refused = answer => isOver = answer?.error_code == ErrorCode.FRIEND_NOT_ONE };
        if (await call.Send<BaseFriendResponse>(answered => APIHelper.RemoveFriend(uid, answered)) is null && !isOver) return false;

        TellChange();
        Toast.Show(Texts.Of("Friend/remove_friend_success"), ToastSeconds);
        return true;
    }

    /// <summary>Accepts or declines those who have asked. Open lists load anew, even if the server only says that one of them is gone.</summary>
    public static async Task Answer(Component screen, IReadOnlyCollection<FriendData> players, bool isYes, bool isForAll)
    {
        string request = Json.Write(new
        {
            type = isForAll ? Several : One,
            friends = players.Select(player => new { player.id, player.friend_uid }),
        });
        Action<string, Answered<BaseFriendResponse>> path = isYes ? APIHelper.AcceptFriend : APIHelper.DeclineFriend;
        var call = Call(screen, TellFailure, refused: TellChange);
        if (await call.Send<BaseFriendResponse>(answered => path(request, answered)) is null) return;

        Toast.Show(WordsFor(players, isYes), ToastSeconds);
        TellChange();
    }

    static string WordsFor(IReadOnlyCollection<FriendData> players, bool isYes)
    {
        if (!isYes) return Texts.Of("Friend/friend_rejected");
        return players.Count == 1
            ? Texts.Of("Friend/friend_accepted", Texts.PlayerName(players.First().username))
            : Texts.Of("Friend/friends_accepted");
    }

    // Of two who ask each other, the server tells only the second that they are friends.
    static async Task LookForYes(string uid, string name)
    {
        await Later.RealSeconds(LookAfter);
        var call = new ServerCall { IsQuiet = true };
        var answer = await call.Send<GetFriendDetailResponse>(answered => APIHelper.GetFriendDetail(uid, answered));
        if (!Friendship.AreFriends(answer?.data?.friend)) return;

        Toast.Show(Texts.Of("Friend/friend_accepted", name), ToastSeconds);
        TellChange();
    }

    static async Task<bool> IsReady(Component screen) => await ServerClock.IsKnown() && screen.IsLive;

    static void TellChange() => Messages.Post(NotificationKey.OnFriendUpdate);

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
