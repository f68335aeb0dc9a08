using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Sends friends their stamina and takes theirs. Both count whatever closes meanwhile.</summary>
static class FriendGifts
{
    const string Stamina = "stamina";
    const float ToastSeconds = 3;

    public static bool WasTaken(string friend) => DBHelper.State.friend_claim_gift_list.Contains(friend);

    public static bool WasSent(string friend) => DBHelper.State.friend_send_gift_list.Contains(friend);

    /// <summary>All that waits from somebody, also if something of his was taken today.</summary>
    public static async Task<List<FriendGiftData>> AllFrom(string friend)
    {
        var call = new ServerCall { IsQuiet = true };
        var gifts = await call.Send<FriendListGiftGivenResponse>(APIHelper.GetListGift);
        return gifts?.data?.FindAll(gift => gift.sender == friend) ?? [];
    }

    /// <returns>What it came to; null when the player has been told of a failure.</returns>
    public static async Task<BaseResponse?> Take(IReadOnlyCollection<FriendGiftData> gifts)
    {
        var claim = new FriendGiftClaim
        {
            ids = [.. gifts.Select(gift => gift.id)],
            senders = [.. gifts.Select(gift => gift.sender).Distinct()],
        };
        OfflineLogic.NoteFriendGifts(claim);
        var call = Call(refused: _ =>
        {
            OfflineLogic.ForgetFriendGifts(claim);
            return false;
        });
        return await call.Write<BaseFriendResponse>(RequestOf(claim), APIHelper.ClaimGift) is null ? null : OfflineLogic.TakeFriendGifts(claim);
    }

    /// <summary>Asks again for what never got an answer. The server gives its first one again, so nothing is handed out twice.</summary>
    public static async Task Settle()
    {
        foreach (var claim in DBHelper.State.friend_gift_claims.ToList())
        {
            string request = RequestOf(claim);
            var (ok, code, _) = await APIService.Awaited<BaseFriendResponse>(answered => APIHelper.ClaimGift(request, answered));
            if (ok) Claiming.Accept(OfflineLogic.TakeFriendGifts(claim));
            else if (code >= 0) OfflineLogic.ForgetFriendGifts(claim);
        }
    }

    /// <returns>Whether he has today's stamina.</returns>
    public static Task<bool> Send(string friend) => Send(GiftFor(friend), [friend]);

    /// <returns>Whether they have today's stamina.</returns>
    public static Task<bool> SendAll(IReadOnlyCollection<string> friends) => Send(new { friendGifts = friends.Select(GiftFor) }, friends);

    static async Task<bool> Send(object request, IReadOnlyCollection<string> friends)
    {
        // They have it from a request whose answer was lost.
        bool hadIt = false;
        var call = Call(refused: answer => hadIt = answer?.error_code == ErrorCode.FRIEND_GIFT_GIVEN);
        if (await call.Write<FriendGiveGiftResponse>(request, APIHelper.SendGift) is null && !hadIt) return false;

        foreach (string friend in friends) DBHelper.State.friend_send_gift_list.AddOnce(friend);
        DBHelper.SaveGameData();
        Toast.Show(Texts.Of("Friend/friend_sent_gift"), ToastSeconds);
        return true;
    }

    static ServerCall Call(Func<BaseResponse?, bool> refused) => new()
    {
        Retry = Retry.Ask,
        Refused = refused,
        UsedUp = () => Messages.Post(NotificationKey.OnFriendError),
    };

    static object GiftFor(string friend) => new { friend_uid = friend, gift = Stamina };

    static string RequestOf(FriendGiftClaim claim) =>
        Json.Write(new { type = claim.ids.Count == 1 ? 0 : 1, claim.ids, request_id = claim.GetRequestId() });
}
