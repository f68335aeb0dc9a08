/*
 * Lists the player's friends and lets him send and take the day's stamina. Load fetches friends
 * and gifts into friendDatas and listGift, and UpdateFriendListItem draws the rows, the counts and
 * the badge from these two without asking the server. While the popup is enabled, LookForNews
 * compares the server's lists with them and posts OnFriendUpdate when something is new, which
 * loads all again. What was sent or taken today is asked of FriendGifts, and a gift that went
 * through ends in Reload.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The player's friends, and the stamina that they send one another.</summary>
public sealed class PopupFriendList : FriendPopup<PopupFriendList>
{
    const int UsualMostFriends = 20;

    /// <summary>Somebody may say yes, or send stamina, while the list is open.</summary>
    const float LookEvery = 10;

    [Child] RecyclingList friendListAdapter = null!;
    [Child] Label m_TextFriendNum = null!;
    [Child] TimeLeft m_GiftTime = null!;
    [Child] Label txtSort = null!;
    [Child] CountBadge m_RequestBadge = null!;
    [Child] Button m_BtnClaimAndSendAll = null!;
    [Child] CountBadge m_GiftBadge = null!;
    [Child] SceneObject m_Nobody = null!;

    FriendSortType _sortType;
    List<FriendData> friendDatas = [];
    List<FriendGiftData> listGift = [];

    internal static int MostFriends => DBHelper.GetConfigInt("cf_max_friend", UsualMostFriends);

    public override void Show()
    {
        base.Show();
        _sortType = FriendSortType.Name;
        UpdateSortBtn();
        // Begins the new day's gifts before rows are drawn, if the date has changed since the last
        // check.
        FriendUtils.CheckFriendGiftTime();
        m_GiftTime.Format = seconds => $"{Texts.Of("Friend/gift_time_remain")}: {MyUtils.FormatTimeSecondsSimple(seconds)}";
        m_GiftTime.UntilNextDay();
        friendListAdapter.Clear();
        m_TextFriendNum.Text = "";
        m_GiftBadge.SetCount(0);
        m_Nobody.Hide();
        InitPopup();
    }

    /// <summary>Loads all of it anew.</summary>
    public void InitPopup() => Load(tellsWhoHasGone: false);

    public void ClickSort()
    {
        _sortType = _sortType == FriendSortType.Name ? FriendSortType.Level : FriendSortType.Name;
        UpdateSortBtn();
        // Sorts and draws what is already loaded, without a call to the server.
        UpdateFriendListItem();
    }

    public void OnClickAddFriend() => OpenSearch().Forget("Looking for friends");

    public void OnClickClaimAndSendAll() => ClaimAll().Forget("Taking and sending stamina");

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnFriendUpdate, InitPopup);
        Heed(NotificationKey.OnFriendCheckNotiStatus, CheckNotiFriendRequest);
    }

    protected override void OnEnable() => Run(IKeepUpToDate());

    /// <param name="tellsWhoHasGone">False where it may be the player himself who has ended a friendship.</param>
    void Load(bool tellsWhoHasGone)
    {
        DoGetFriendList(tellsWhoHasGone).Forget("Loading the friends");
        CheckNotiFriendRequest();
    }

    IEnumerator<Wait> IKeepUpToDate()
    {
        while (true)
        {
            // Waits before the first look, since Show has just started a full load.
            yield return Wait.RealSeconds(LookEvery);
            LookForNews().Forget("Looking for new friends and gifts");
        }
    }

    async Task LookForNews()
    {
        var call = new ServerCall(this) { IsQuiet = true };
        if (await call.Send<GetListFriendResponse>(APIHelper.GetListFriend) is not { data: { } friends }) return;
        // Told here, because the reload that the message below starts goes through InitPopup,
        // which does not tell it.
        TellWhoHasGone(friends);
        // Compared as sets, so order does not matter, but a friend gained and one lost both count:
        // A and B against A and C is news.
        bool isNews = !friends.Select(friend => friend.friend_uid).ToHashSet().SetEquals(friendDatas.Select(friend => friend.friend_uid));
        // Gifts are asked for just when the friends are the same, as a reload would fetch them
        // anyway. A gift with an unknown id is news; one that has vanished is not, nor is a failed
        // call.
        if (!isNews && friends.Count > 0)
        {
            var gifts = await call.Send<FriendListGiftGivenResponse>(APIHelper.GetListGift);
            isNews = gifts?.data?.Exists(gift => !listGift.Exists(known => known.id == gift.id)) == true;
        }
        if (isNews) Messages.Post(NotificationKey.OnFriendUpdate);
    }

    // With his row goes the stamina that he has sent.
    void TellWhoHasGone(List<FriendData> friends)
    {
        // Names the first one missing: if A, B and C were known and C is left, the toast tells of
        // A.
        if (friendDatas.Find(known => !friends.Exists(friend => friend.friend_uid == known.friend_uid)) is { } gone)
            Toast.Show(Texts.Of("Friend/friend_gone", Texts.PlayerName(gone.username)));
    }

    void CheckNotiFriendRequest() => m_RequestBadge.SetCalling(DBHelper.State.friend_have_request > 0);

    void UpdateSortBtn() => txtSort.SetTerm(_sortType == FriendSortType.Name ? "Equipment/by_name" : "Equipment/by_level");

    async Task DoGetFriendList(bool tellsWhoHasGone)
    {
        if (!await IsOnline()) return;

        await FriendGifts.Settle();
        if (await Asking.Send<GetListFriendResponse>(APIHelper.GetListFriend) is not { } friends) return;
        // Both answers are needed before anything is replaced, so a failure in either leaves the
        // old rows with their old gifts.
        if (await Asking.Send<FriendListGiftGivenResponse>(APIHelper.GetListGift) is not { } gifts) return;

        // Has to come before friendDatas is replaced, since it compares the new list with the old.
        if (tellsWhoHasGone) TellWhoHasGone(friends.data ?? []);
        friendDatas = friends.data ?? [];
        listGift = gifts.data ?? [];
        UpdateFriendListItem();
    }

    void UpdateFriendListItem()
    {
        friendDatas.Sort((one, other) => one.CompareTo(_sortType, other));
        friendListAdapter.SetItems(friendDatas, (FriendListItem row, FriendData friend) => Fill(row, friend));
        m_TextFriendNum.Text = $"{friendDatas.Count}/{MostFriends}";
        // Hands the count on to the other popup, which does not count friends itself.
        PopupAddFriend.CurrentFriendNum = friendDatas.Count;
        m_Nobody.SetActive(friendDatas.Count == 0);
        // Counts friends, not gifts: one who has sent two and still waits for his own adds 1. The
        // button for all can be pressed while this is above 0.
        int waiting = friendDatas.Count(friend => GiftsOf(friend).Count > 0 || !FriendGifts.WasSent(friend.friend_uid));
        m_GiftBadge.SetCount(waiting);
        m_BtnClaimAndSendAll.Interactable = waiting > 0;
    }

    void Fill(FriendListItem row, FriendData friend)
    {
        var gifts = GiftsOf(friend);
        row.UpdateUI(friend);
        // With 3 gifts the button shows three times FriendStamina; with none it shows what a
        // single gift would bring, though it can't be pressed.
        row.SetStamina(Math.Max(1, gifts.Count) * OfflineLogic.FriendStamina);
        row.SetButtonGiftState(canSendGift: !FriendGifts.WasSent(friend.friend_uid), canReceiveGift: gifts.Count > 0);
        // The button takes the very gifts whose amount the row shows, even if listGift is replaced
        // before the tap.
        row.m_OnClickClaimGift = () => OnClickReceiveGift(gifts);
        row.m_OnClickSendGift = () => OnClickSendGift(friend.friend_uid);
        row.SetState(FriendListItemState.Friend);
    }

    /// <summary>What can be taken from a friend now: all that he has sent, unless something was taken from him today.</summary>
    List<FriendGiftData> GiftsOf(FriendData friend) =>
        FriendGifts.WasTaken(friend.friend_uid) ? [] : listGift.FindAll(gift => gift.sender == friend.friend_uid);

    void OnClickReceiveGift(List<FriendGiftData> gifts) => DoReceiveGift(gifts, Reload);

    void OnClickSendGift(string friendUID) => DoSendGift(friendUID).Forget("Sending stamina");

    async Task DoSendGift(string friendUID)
    {
        // Tested from left to right: without an id or a connection nothing is sent, and the list
        // is loaded again only after a success.
        if (friendUID != "" && await IsOnline() && await FriendGifts.Send(friendUID)) Reload();
    }

    /// <param name="next">Asks the server, so it follows when the stamina has been seen: the busy sign would stand over it.</param>
    void DoReceiveGift(List<FriendGiftData> gifts, Action next) => new Sale(() => Price.Free, async _ =>
        gifts.Count > 0 && await IsOnline() ? await FriendGifts.Take(gifts) : null)
    { Changed = UpdateFriendListItem, Done = next }.Start(this);

    async Task ClaimAll()
    {
        if (!await IsOnline()) return;

        var gifts = listGift.FindAll(gift => !FriendGifts.WasTaken(gift.sender));
        // Taking comes first, and sending follows from Done, when the sale is through. The rows
        // have changed by then, hence the reload even if nobody is left to send to. With nothing
        // to take, a reload needs a successful sending.
        if (gifts.Count > 0) DoReceiveGift(gifts, () => SendAll(reload: true).Forget("Sending stamina to all"));
        else await SendAll(reload: false);
    }

    /// <param name="reload">The rows have changed, even if nobody is left to send to.</param>
    async Task SendAll(bool reload)
    {
        // Chosen at the moment of sending, so friends served while the gifts were being taken are
        // left out.
        var friends = friendDatas.Select(friend => friend.friend_uid).Where(friend => !FriendGifts.WasSent(friend)).ToList();
        bool isSent = friends.Count > 0 && await FriendGifts.SendAll(friends);
        if (isSent || reload) Reload();
    }

    void Reload()
    {
        // The server may answer after the popup has closed, and then nothing is loaded. Giving and
        // taking end no friendship, so whoever is missing has gone by himself and is told of.
        if (IsShowing()) Load(tellsWhoHasGone: true);
    }

    async Task OpenSearch()
    {
        // Without a connection the popup is not opened at all.
        if (!await IsOnline()) return;

        PopupAddFriend.Open();
    }
}
