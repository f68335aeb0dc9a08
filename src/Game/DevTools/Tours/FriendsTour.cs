/*
 * Walks the friend screens in one chain, where each step starts on the popup that the one before
 * left open. Go opens the list and hands it to TakeAndSend and then FindFriends, closes it, and
 * lets Invite go in by More. The checks compare saved game data before and after a press, so a
 * popup that opens without paying or recording anything still fails the tour.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Social;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Looks at a friend, takes and sends stamina, finds another friend, answers who asks, invites, and enters a code.</summary>
public sealed class FriendsTour : TourArea
{
    internal const string OpenCode = "TOWNBELL";

    public override string Name => "friends";

    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupFriendList>("btnFriend");
        await tour.Open<PopupFriendInfo>(nameof(FriendListItem));
        await tour.Back();
        await TakeAndSend(tour);
        await FindFriends(tour);
        // FindFriends closes only its own popup, so this closes the list beneath it.
        await tour.Back();
        await Invite(tour);
    }

    /// <summary>
    /// Needs a state in which no gift has been claimed or sent yet, because both lists are expected
    /// to hold exactly one entry after one press.
    /// </summary>
    static async Task TakeAndSend(Tour tour)
    {
        var state = DBHelper.State;
        int stamina = DBHelper.CurrentGameData.stamina.value;
        // The filter passes over rows whose gift cannot be claimed.
        await tour.Press("m_BtnClaimGift", button => button.Interactable);
        await SeeReward<PopupFriendList>(tour);
        tour.Expect(DBHelper.CurrentGameData.stamina.value > stamina && state.friend_claim_gift_list.Count == 1, "one friend's stamina");

        await tour.Press("m_BtnSendGift");
        tour.Expect(state.friend_send_gift_list.Count == 1, "stamina sent to one");
        await tour.Press("m_BtnSort");
        await tour.Press("m_BtnClaimAndSendAll");
        await SeeReward<PopupFriendList>(tour);
        // Only live rows count, as the search can also return rows that are not in use.
        int friends = SceneObject.FindAll<FriendListItem>().Count(row => row.IsLive);
        tour.Expect(state.friend_send_gift_list.Count >= friends, "stamina sent to all");
    }

    static async Task FindFriends(Tour tour)
    {
        await tour.Open<PopupAddFriend>("m_AddFriendBtn");
        await tour.Press("btnAddFriend");
        await tour.Press("m_BtnShowMore");
        await tour.Press("tabRequest");

        // Not on every date does somebody ask.
        bool isAsked = SceneObject.FindAll<FriendListItem>().Exists(row => row is { IsLive: true, currentState: FriendListItemState.RequestList });
        // Noted either way, so the result shows whether the accept button was part of this run.
        tour.Line["asked"] = isAsked;
        if (isAsked) await tour.Press("btnAccept");
        await tour.Back();
    }

    static async Task Invite(Tour tour)
    {
        await tour.Open<PopupMore>("btnMore");
        await tour.Open<PopupReferFriend>("btnInviteFriend");
        await tour.Press("m_BtnInviteFriend");
        await tour.Open<PopupEnterReferralCode>("m_BtnEnterReferralCode");
        long rubies = DBHelper.CurrentGameData.ruby;
        Controls.Type(OpenCode);

        // The popup grows by the button.
        await Later.RealSeconds(0.5f);
        await tour.Press("m_BtnRedeem");
        await SeeReward<PopupReferFriend>(tour);
        tour.Expect(DBHelper.CurrentGameData.ruby > rubies, "rubies for a friend's code");
    }

    /// <summary>
    /// TPopup is the popup the chest opened over. The bot plays until it is the top dialog again,
    /// which the caller's next press or check relies on.
    /// </summary>
    static async Task SeeReward<TPopup>(Tour tour) where TPopup : Popup
    {
        await tour.See<PopupChestOpen2>();
        await tour.LetBotPlay($"the way back to {typeof(TPopup).Name}", () => Canvas.TopDialog?.Get<TPopup>() is not null);
        await Later.RealSeconds(1);
    }
}
