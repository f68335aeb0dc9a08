/*
 * Shows one player's profile and lets him be asked or unfriended. OpenFromList waits for the
 * server's clock, then Show notes the id in playerID, empties the popup and loads. GetMemberInfo
 * serves both the first loading and the quiet one after OnFriendUpdate, and compares its id with
 * playerID before it draws.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Any player's profile, as it opens from the lists of friends and from every ranking.</summary>
public sealed class PopupFriendInfo : FriendPopup<PopupFriendInfo>
{
    [Child] Avatar m_Avatar = null!;
    [Child] Label m_TextMemberName = null!;
    [Child] Label m_TextMemberID = null!;
    [Child] SceneObject m_UnfriendBtn = null!;
    [Child] Button m_AddFriendBtn = null!;
    [Child] PlayerClan m_Clan = null!;
    [Child] PlayerShowcase m_Showcase = null!;

    string playerID = "";

    /// <summary>Opens a profile from a list, once the server's time is known. An empty id opens none.</summary>
    public static void OpenFromList(string uid)
    {
        if (uid != "") Enter(uid).Forget("Opening a profile");
    }

    public void Show(string friendID)
    {
        playerID = friendID;
        Show();
        // Takes away the former player's data and buttons, which would otherwise stand until the
        // answer comes.
        Clear();
        UpdateUI();
    }

    /// <summary>
    /// A refusal closes the popup, as there is nothing to show yet. The quiet call in OnCreate has
    /// no such handlers and leaves the profile standing if it gets no answer.
    /// </summary>
    public void UpdateUI() =>
        GetMemberInfo(new ServerCall(this) { Retry = Retry.Ask, Declined = Hide, UsedUp = Hide }).Forget("Loading a profile");

    public void OnClickUnfriend() => DoUnfriend().Forget("Unfriending");

    public void OnClickAddFriendBtn() => DoAddFriend().Forget("Asking for a friend");

    // One of the two may have asked, answered or gone while it is open.
    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnFriendUpdate, () => GetMemberInfo(new ServerCall(this) { IsQuiet = true }).Forget("Looking at a profile again"));
    }

    static async Task Enter(string uid)
    {
        if (await ServerClock.IsKnown()) getInstance().Show(uid);
        else Messages.Post(NotificationKey.OnClanError);
    }

    void Clear()
    {
        m_TextMemberName.Text = "";
        m_TextMemberID.Text = "";
        m_Avatar.LoadDefault();
        m_UnfriendBtn.Hide();
        m_AddFriendBtn.Hide();
        m_Clan.Show(null);
        m_Showcase.Clear();
    }

    async Task GetMemberInfo(ServerCall call)
    {
        if (!await ServerClock.IsKnown()) return;

        string uid = playerID;
        var answer = await call.Send<GetFriendDetailResponse>(answered => APIHelper.GetFriendDetail(uid, answered));
        // If A was asked for and B has been opened meanwhile, A's late answer is dropped, so it
        // can't fill B's profile.
        if (answer?.data is not { } profile || uid != playerID) return;

        m_TextMemberName.Text = Texts.PlayerName(profile.player?.username);
        m_TextMemberID.Text = UIUserInfo.IdText(profile.player?.game_id);
        m_Avatar.LoadAvatar(profile.player?.avatar);
        m_Clan.Show(profile.clan);
        m_Showcase.Show(profile);

        bool isOther = uid != DBHelper.GetPlayerId();
        m_UnfriendBtn.SetActive(isOther && Friendship.AreFriends(profile.friend));
        // In the player's own profile the button stays hidden, as Clear has left it.
        if (isOther) Friendship.Offer(m_AddFriendBtn, profile.friend);
    }

    async Task DoUnfriend()
    {
        // The name can be read from the label, because both buttons stay hidden until a profile
        // has filled it.
        if (await FriendCalls.RemoveFriend(this, playerID, m_TextMemberName.Text)) Hide();
    }

    async Task DoAddFriend()
    {
        if (await FriendCalls.AddFriend(this, playerID, m_TextMemberName.Text)) m_AddFriendBtn.Hide();
    }
}
