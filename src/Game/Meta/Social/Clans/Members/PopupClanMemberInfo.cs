/*
 * Shows one member's profile and offers leaving, dissolving, removing or befriending, depending on
 * who looks at whom. Show stores the two ids, sets the buttons from the roles it is given, blanks
 * the old profile and starts loading. The popup can be shown for another member while a call is
 * still running, so the loading and removing steps keep their own copy of the id and compare it
 * with playerID after a wait.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A member's profile, and what the player may do with him.</summary>
public sealed class PopupClanMemberInfo : ClanPopup<PopupClanMemberInfo>
{
    [Child] Avatar m_Avatar = null!;
    [Child] Label m_TextMemberName = null!;
    [Child] Label m_TextMemberID = null!;
    [Child] PlayerClan m_Clan = null!;
    [Child] SceneObject m_CrownLeader = null!;
    [Child] SceneObject m_DeputyMay = null!;
    [Child] SceneObject m_LeaveBtn = null!;
    [Child] SceneObject m_KickBtn = null!;
    [Child] SceneObject m_RetireClanBtn = null!;
    [Child] Button m_AddFriendBtn = null!;
    [Child] PlayerShowcase m_Showcase = null!;

    int clanID;
    string playerID = "";

    /// <param name="isMyself">The player looks at himself.</param>
    /// <param name="myRole">What the player is in this clan; to a stranger's he is a plain member.</param>
    public void Show(string playerUID, int clan, bool isMyself, ClanRole memberRole, ClanRole myRole)
    {
        // The ids must be set before loading starts, because DoGetMemberInfo and the button
        // handlers read them from these fields.
        playerID = playerUID;
        clanID = clan;
        Show();

        bool leads = myRole == ClanRole.Leader;
        m_CrownLeader.SetActive(memberRole == ClanRole.Leader);
        m_DeputyMay.SetActive(memberRole == ClanRole.SubLeader);
        // A leader who opens his own profile gets both leaving and dissolving. A leader who opens
        // a deputy's gets the deputy's mark and the removal button, and a deputy who opens
        // another's gets none of the three buttons.
        m_LeaveBtn.SetActive(isMyself);
        m_RetireClanBtn.SetActive(isMyself && leads);
        m_KickBtn.SetActive(!isMyself && leads);
        // Blanks the former member's details, which would otherwise stand under the new member's
        // buttons until the answer comes.
        Clear();
        DoGetMemberInfo().Forget("Loading a member");
    }

    public void OnClickKickBtn() => DoKickMember().Forget("Removing a member");

    public void OnClickLeaveBtn() => DoLeaveClan().Forget("Leaving the clan");

    public void OnClickRetireBtn() => DoRetireClan().Forget("Dissolving the clan");

    public void OnClickAddFriendBtn() => DoAddFriend().Forget("Asking for a friend");

    void Clear()
    {
        m_TextMemberName.Text = "";
        m_TextMemberID.Text = "";
        m_Avatar.LoadDefault();
        m_AddFriendBtn.Hide();
        m_Clan.Show(null);
        m_Showcase.Clear();
    }

    async Task DoGetMemberInfo()
    {
        if (!await IsOnline()) return;

        string uid = playerID;
        var answer = await Reading.Send<GetDetailMemberInfoResponse>(answered => APIHelper.GetClanDetailMemberInfo(uid, answered));
        // An answer that arrives after the popup has moved on to another member is dropped, so it
        // can't overwrite the newer profile.
        if (answer?.data is not { } profile || uid != playerID) return;

        m_TextMemberName.Text = Texts.PlayerName(profile.player?.username);
        m_TextMemberID.Text = UIUserInfo.IdText(profile.player?.game_id);
        m_Avatar.LoadAvatar(profile.player?.avatar);
        m_Clan.Show(profile.clan);
        m_Showcase.Show(profile);
        // The friend button was hidden by Clear and stays so on the player's own profile.
        if (uid != DBHelper.GetPlayerId()) Friendship.Offer(m_AddFriendBtn, profile.friend);
    }

    async Task DoKickMember()
    {
        if (!await IsOnline()) return;

        string uid = playerID;
        string question = await ClanLeaving.WithFights(clanID, Texts.Of("Clan/ask_kick", m_TextMemberName.Text), uid);
        // Building the question takes a wait, so the popup may be closed or show someone else by
        // now. The tests run from left to right, and in that case nothing is asked.
        if (!IsShowing() || uid != playerID || !await PopupGiveUp.AskAsync(question, Texts.Of("Clan/kick"))) return;

        // Uses the copied id, so the member named in the question is the one removed, even if
        // playerID has changed while it was open.
        var request = new { clan_id = clanID, player_uid = uid };
        var call = Changing with { Refused = ClanRoles.LookAgain };
        if (await call.Write<AdminKickMemberResponse>(request, APIHelper.AdminKickMember) is null) return;

        Messages.Post(NotificationKey.OnClanUpdateMember, this);
        PopupMessage.Show(Texts.Of("Clan/kick_member_success_msg"));
        // The popup may have been closed during the call.
        if (IsShowing()) Hide();
    }

    async Task DoLeaveClan()
    {
        if (await IsOnline() && await ClanLeaving.Leave(this, clanID)) Hide();
    }

    async Task DoRetireClan()
    {
        if (await IsOnline() && await ClanLeaving.Dissolve(this, clanID)) Hide();
    }

    async Task DoAddFriend()
    {
        if (await FriendCalls.AddFriend(this, playerID, m_TextMemberName.Text)) m_AddFriendBtn.Hide();
    }
}
