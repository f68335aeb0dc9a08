/*
 * Searches for players to ask and lists those who have asked, on two tabs that share one set of
 * paging state. ShowTab empties both lists and searches anew; LoadPage picks the server call by
 * currentTab, and the answer passes IsPage before its rows are drawn. The buttons in the rows and
 * those that answer a whole page end in FriendCalls, while OnFriendUpdate loads the current page
 * again. The badge reads the save, so NoteRequests writes there through FriendManager before the
 * badge is drawn.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Finds players to befriend, and answers those who have asked.</summary>
public sealed class PopupAddFriend : FriendPopup<PopupAddFriend>
{
    /// <summary>The tabs, from left to right.</summary>
    public enum AddFriendTab { AddFriend, Request }

    const int m_PageSize = 20;

    /// <summary>
    /// Static, so that PopupFriendList can set it while this popup does not exist; Show then writes
    /// it on the label.
    /// </summary>
    static int currentFriendNum;

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] TextField m_SearchFriendInputField = null!;
    [Child] RecyclingList addFriendAdapter = null!;
    [Child] RecyclingList requestListAdapter = null!;
    [Child] SceneObject m_BtnShowMore = null!;
    [Child] SceneObject m_BtnShowMoreRequest = null!;
    [Child] SceneObject m_NobodyFound = null!;
    [Child] SceneObject m_NobodyAsks = null!;
    [Child] SceneObject m_Answers = null!;
    [Child] Label m_txtCurrentFriend = null!;

    AddFriendTab currentTab;
    /// <summary>
    /// The text of the last search. Further pages and reloads use it instead of the field, so text
    /// typed since then does not mix two searches.
    /// </summary>
    string m_Sought = "";
    int currentPage = 1, totalPage = 1;
    /// <summary>
    /// The requests on the page shown, which the buttons for all answer. It is empty from a change
    /// of tab until a page of requests has come.
    /// </summary>
    List<FriendData> currentPageFriendData = [];

    /// <summary>How many friends the player has, as his list knows.</summary>
    public static int CurrentFriendNum
    {
        set
        {
            currentFriendNum = value;
            instance?.ShowFriendNum();
        }
    }

    public override void Show()
    {
        base.Show();
        CheckNotiFriendRequest();
        ShowFriendNum();
        // Emptied before the tab is opened, because OnClickSearch takes its text from this field.
        m_SearchFriendInputField.Text = "";
        ShowPanelAddFriend();
    }

    public void ShowTab(int tab)
    {
        currentTab = (AddFriendTab)tab;
        currentPageFriendData = [];
        m_BtnShowMore.Hide();
        m_BtnShowMoreRequest.Hide();
        m_NobodyFound.Hide();
        m_NobodyAsks.Hide();
        m_Answers.Hide();
        addFriendAdapter.Clear();
        requestListAdapter.Clear();
        OnClickSearch();
    }

    public void ShowPanelAddFriend() => m_Tabs.OnClickTab((int)AddFriendTab.AddFriend);

    public void ShowPanelRequest() => m_Tabs.OnClickTab((int)AddFriendTab.Request);

    public void OnClickSearch()
    {
        m_Sought = m_SearchFriendInputField.Text;
        LoadPage(1);
    }

    // Another text has other pages.
    public void OnChangeInputText(string text) => m_BtnShowMore.Hide();

    /// <summary>
    /// Goes round: with 3 pages it leads from 1 to 2, to 3 and back to 1.
    /// </summary>
    public void OnClickShowMore() => LoadPage(currentPage < totalPage ? currentPage + 1 : 1);

    public void OnAcceptAllFriend() => AnswerAll(isYes: true);

    public void OnRejectAllFriend() => AnswerAll(isYes: false);

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnFriendCheckNotiStatus, TakeNews);
        // Keeps the page the player is on; if it is gone by now, IsPage turns back to the first.
        Heed(NotificationKey.OnFriendUpdate, () => LoadPage(currentPage));
    }

    void TakeNews()
    {
        CheckNotiFriendRequest();
        // Loads just when the tab says that nobody asks and the save knows better. Rows already
        // shown stay as they are, and the message that NoteRequests causes does not start another
        // load, since by then the sign and the save agree.
        bool isFirst = currentTab == AddFriendTab.Request && m_NobodyAsks.Active && DBHelper.State.friend_have_request > 0;
        if (isFirst) LoadPage(1);
    }

    void ShowFriendNum() => m_txtCurrentFriend.Text = $"{Texts.Of("Friend/friend_num")}: {currentFriendNum}/{PopupFriendList.MostFriends}";

    void CheckNotiFriendRequest() => m_Tabs[(int)AddFriendTab.Request].Badge.SetCalling(DBHelper.State.friend_have_request > 0);

    void LoadPage(int page) =>
        (currentTab == AddFriendTab.AddFriend ? DoGetFriendToAddList(page) : DoGetFriendRequestList(page)).Forget("Loading players");

    async Task DoGetFriendToAddList(int page)
    {
        if (!await IsOnline()) return;

        // Kept for the whole call, as m_Sought may change while the answer is awaited.
        string text = m_Sought;
        var answer = await Asking.Send<SearchFriendResponse>(answered => APIHelper.SearchFriend(text, m_PageSize, page, answered));
        if (answer?.data is not { } found || !IsPage(found, page)) return;

        string own = DBHelper.GetPlayerId();
        // The player can turn up in his own search. He is taken out after paging, so a page may
        // have fewer rows than m_PageSize, or none.
        var others = found.friends.FindAll(player => player.friend_uid != own);
        UpdateAddFriendListItem(others);
        // Leads back to the field when a text has found nobody; an empty search leaves it alone.
        if (others.Count == 0 && text != "") m_SearchFriendInputField.Edit();
        m_BtnShowMore.SetActive(totalPage > 1);
    }

    void UpdateAddFriendListItem(List<FriendData> players)
    {
        addFriendAdapter.SetItems(players, (FriendListItem row, FriendData player) =>
        {
            row.UpdateUI(player);
            // Assigned and not added, so a row filled again for another player drops the handler
            // of the former one.
            row.m_OnClickRequestFriend = () => OnRequestAddFriend(player);
            row.SetState(FriendListItemState.RequestFriend, player);
        });
        m_NobodyFound.SetActive(players.Count == 0);
    }

    async Task DoGetFriendRequestList(int page)
    {
        if (!await IsOnline()) return;

        var answer = await Asking.Send<GetListFriendRequestResponse>(answered => APIHelper.GetListFriendRequest(m_PageSize, page, answered));
        if (answer?.data is not { } asking || !IsPage(asking, page)) return;

        UpdateFriendRequestListItem(asking.friends);
        // An empty first page means that nobody asks, which a later page could not tell. It
        // follows the drawing of the rows, because TakeNews looks at m_NobodyAsks when the message
        // arrives.
        if (page == 1) NoteRequests(asking.friends.Count > 0);
        m_BtnShowMoreRequest.SetActive(totalPage > 1);
    }

    void UpdateFriendRequestListItem(List<FriendData> players)
    {
        currentPageFriendData = players;
        requestListAdapter.SetItems(players, (FriendListItem row, FriendData player) =>
        {
            row.UpdateUI(player);
            row.m_OnClickAccept = () => OnAcceptFriend(player);
            row.m_OnClickReject = () => OnRejectFriend(player);
            row.SetState(FriendListItemState.RequestList);
        });
        m_NobodyAsks.SetActive(players.Count == 0);
        m_Answers.SetActive(players.Count > 0);
    }

    /// <summary>Turns back to the first page when there are no longer as many.</summary>
    bool IsPage(Paged answer, int page)
    {
        totalPage = answer.totalPages;
        // With no pages at all, page 1 counts as there; otherwise an empty answer would load page
        // 1 again without end. If page 3 was asked for and 2 are left, page 1 is loaded instead
        // and the caller draws nothing.
        bool isThere = totalPage == 0 || page <= totalPage;
        currentPage = isThere ? page : 1;
        if (!isThere) LoadPage(1);
        return isThere;
    }

    void NoteRequests(bool areThere)
    {
        FriendManager.m_PendingFriendRequest = areThere ? 1 : 0;
        // Must come before the badge is drawn, which reads the save and not the flag set above.
        FriendManager.getInstance().UpdateGameData();
        CheckNotiFriendRequest();
        Messages.Post(NotificationKey.OnFriendCheckNotiStatus, this);
    }

    void OnRequestAddFriend(FriendData player) => DoAddFriend(player).Forget("Asking for a friend");

    async Task DoAddFriend(FriendData player)
    {
        if (await IsOnline()) await FriendCalls.AddFriend(this, player.friend_uid, Texts.PlayerName(player.username));
    }

    void OnAcceptFriend(FriendData player) => Answer([player], isYes: true, isForAll: false);

    void OnRejectFriend(FriendData player) => Answer([player], isYes: false, isForAll: false);

    /// <summary>
    /// Reaches no further than the page shown, so at most m_PageSize requests were asked for at
    /// once.
    /// </summary>
    void AnswerAll(bool isYes) => Answer(currentPageFriendData, isYes, isForAll: true);

    void Answer(List<FriendData> players, bool isYes, bool isForAll) =>
        DoAnswer(players, isYes, isForAll).Forget("Answering who wants to be a friend");

    async Task DoAnswer(List<FriendData> players, bool isYes, bool isForAll)
    {
        // The count is tested first, so an empty page does not even check the connection.
        if (players.Count > 0 && await IsOnline()) await FriendCalls.Answer(this, players, isYes, isForAll);
    }
}
