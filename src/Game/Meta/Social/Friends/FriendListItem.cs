using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Which list a row stands in, and so which buttons it has.</summary>
public enum FriendListItemState
{
    Friend,
    RequestFriend,
    RequestList,
}

/// <summary>A friend, somebody who wants to be one, or somebody who could be asked. A tap opens his profile.</summary>
public sealed class FriendListItem : Component
{
    public Action? m_OnClickRequestFriend, m_OnClickClaimGift, m_OnClickSendGift, m_OnClickAccept, m_OnClickReject;

    [Child] Label m_FriendName = null!;
    [Child] Label m_FriendLevel = null!;
    [Child] Label m_FriendBestChapter = null!;
    [Child] Avatar m_Avatar = null!;
    [Child] SceneObject m_FriendMenu = null!;
    [Child] SceneObject m_RequestMenu = null!;
    [Child] Button btnAddFriend = null!;
    [Child] SceneObject m_IsFriend = null!;
    [Child] SceneObject m_IsAsked = null!;
    [Child] SceneObject m_ManageRequestMenu = null!;
    [Child] Button m_BtnClaimGift = null!;
    [Child] Button m_BtnSendGift = null!;
    [Child] SceneObject m_Sent = null!;

    public string m_FriendUID { get; private set; } = "";

    public FriendListItemState currentState { get; private set; }

    /// <summary>The chapter that a player has finished last, and 1 for whoever has finished none.</summary>
    public static int BestChapterOf(string bestWorld) => int.TryParse(bestWorld, out int world) ? Math.Max(1, world - 1) : 1;

    public void UpdateUI(FriendData? friendData)
    {
        m_FriendUID = friendData?.friend_uid ?? "";
        if (friendData is null) return;

        m_FriendName.Text = Texts.PlayerName(friendData.username);
        m_FriendLevel.SetTerm("Common/level_number", friendData.level);
        m_FriendBestChapter.Text = $"{Texts.Of("Common/best_chapter")}: {BestChapterOf(friendData.best_world)}";
        m_Avatar.LoadAvatar(friendData.avatar);
    }

    /// <summary>What taking his gifts would bring.</summary>
    public void SetStamina(int amount) => m_BtnClaimGift.Caption?.Text = $"+{amount}";

    public void SetButtonGiftState(bool canSendGift, bool canReceiveGift)
    {
        m_BtnClaimGift.Interactable = canReceiveGift;
        m_BtnSendGift.SetActive(canSendGift);
        m_Sent.SetActive(!canSendGift);
    }

    /// <param name="found">Whom a search has found: one who is a friend already, or has been asked, is not asked again.</param>
    public void SetState(FriendListItemState state, FriendData? found = null)
    {
        bool isFriend = Friendship.AreFriends(found), isAsked = Friendship.IsAsked(found);
        currentState = state;
        m_FriendMenu.SetActive(state == FriendListItemState.Friend);
        m_RequestMenu.SetActive(state == FriendListItemState.RequestFriend && !isFriend && !isAsked);
        btnAddFriend.Caption?.Term = Friendship.VerbFor(found);
        m_IsFriend.SetActive(state == FriendListItemState.RequestFriend && isFriend);
        m_IsAsked.SetActive(state == FriendListItemState.RequestFriend && isAsked);
        m_ManageRequestMenu.SetActive(state == FriendListItemState.RequestList);
    }

    public void OnClickGetDetail() => PopupFriendInfo.OpenFromList(m_FriendUID);

    public void OnClickRequestFriend() => m_OnClickRequestFriend?.Invoke();

    public void OnClickClaimGift() => m_OnClickClaimGift?.Invoke();

    public void OnClickSendGift() => m_OnClickSendGift?.Invoke();

    public void OnClickAccept() => m_OnClickAccept?.Invoke();

    public void OnClickReject() => m_OnClickReject?.Invoke();
}
