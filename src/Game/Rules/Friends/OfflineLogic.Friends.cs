using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// The stamina that friends send one another. The server hands it out, and here it is counted.
public static partial class OfflineLogic
{
    const int UsualFriendStamina = 5;

    public static int FriendStamina => DBHelper.GetConfigInt("cf_friend_stamina", UsualFriendStamina);

    /// <summary>Stores a claim before it is sent: were its answer lost, nobody else would know whose the stamina is.</summary>
    public static void NoteFriendGifts(FriendGiftClaim claim) => Operation(gameData =>
    {
        Forget(gameData.data, claim);
        gameData.data.friend_gift_claims.Add(claim);
        return Done<BaseResponse>();
    });

    /// <summary>For a claim that the server has refused.</summary>
    public static void ForgetFriendGifts(FriendGiftClaim claim)
    {
        if (Forget(DBHelper.State, claim)) DBHelper.SaveGameData();
    }

    /// <summary>Pays what the server has handed out, once for each claim that was noted.</summary>
    public static BaseRewardResponse TakeFriendGifts(FriendGiftClaim claim) => Operation(gameData =>
    {
        if (!Forget(gameData.data, claim)) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        claim.senders.ForEach(sender => gameData.data.friend_claim_gift_list.AddOnce(sender));
        return Granted(new OfferData { stamina = claim.ids.Count * FriendStamina }, gameData, "friend_stamina");
    });

    static bool Forget(DBUserProperty state, FriendGiftClaim claim) =>
        state.friend_gift_claims.RemoveAll(noted => noted.GetRequestId() == claim.GetRequestId()) > 0;
}
