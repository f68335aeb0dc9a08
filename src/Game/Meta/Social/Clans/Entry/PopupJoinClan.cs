/*
 * Searches for clans by name and kind, shows one page of results at a time and opens the clan
 * whose card is clicked. Show, the search button and the kind switch all start again at page 1,
 * while OnClickShowMore asks for the next page; both ways meet in DoSearch. DoAutoJoin leaves the
 * choice to the server. Each successful join ends in Welcome, whose message closes this popup.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Finds a clan by its name, page by page, or lets the server pick one.</summary>
public sealed class PopupJoinClan : ClanPopup<PopupJoinClan>
{
    /// <summary>
    /// The first two are sent as the kind to search for; HasClan is an error code that DoAutoJoin
    /// looks for in a refusal.
    /// </summary>
    const int Free = 0, ByRequest = 1, HasClan = 3;

    [Child] TextField m_SearchClanInputField = null!;
    [Child] Toggle m_RequestType = null!;
    [Child] Label m_TxtRequestType = null!;
    [Child] RecyclingList clanJoinInfoListAdapter = null!;
    [Child] SceneObject m_BtnShowMore = null!;
    [Child] SceneObject m_Nobody = null!;

    int currentPage = 1, totalPage = 1;

    public override void Show()
    {
        base.Show();
        m_SearchClanInputField.Text = "";
        m_BtnShowMore.Hide();
        m_Nobody.Hide();
        clanJoinInfoListAdapter.Clear();
        OnClickSearch();
    }

    public void OnClickSearch() => DoSearch(1).Forget("Searching for clans");

    public void OnSwitchRequestType(bool isOn) => OnClickSearch();

    // Another name has other pages.
    public void OnChangeInputText(string text) => m_BtnShowMore.Hide();

    public void OnClickShowMore()
    {
        // Goes round: with three pages the clicks lead from 1 to 2, to 3 and back to 1.
        currentPage = currentPage < totalPage ? currentPage + 1 : 1;
        DoSearch(currentPage).Forget("Leafing through the clans");
    }

    public void OnClickAutoJoin() => DoAutoJoin().Forget("Joining any clan");

    /// <summary>Tells the player that he is in, and takes him to his clan.</summary>
    internal static void Welcome()
    {
        PopupMessage.Show(Texts.Of("Clan/join_clan_success"));
        SceneClan.Open(SceneConfig.SCENE_HOME);
        // This also closes PopupClanJoinInfo, PopupCreateClan and PopupNewClanAction, which heed
        // the message with Hide.
        Messages.Post(NotificationKey.OnJoinClanSuccessful);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnJoinClanSuccessful, Hide);
    }

    async Task DoSearch(int page)
    {
        if (!await IsOnline()) return;

        // Name and kind are read before the call, so the label and the empty-result check below
        // fit what was searched for, even if the player types on meanwhile.
        string name = m_SearchClanInputField.Text;
        // On means Free here, the reverse of the forms for founding and settings, where on sends
        // request_type 1.
        int type = m_RequestType.IsOn ? Free : ByRequest;
        if (await Asking.Send<SearchClanResponse>(answered => Search(name, type, page, answered)) is not { data: { } found }) return;

        // Who names a clan finds it whatever its kind.
        m_TxtRequestType.Term = name.Trim().Length > 0 ? "Clan/clan_request_free_first" : "Clan/clan_request_free";
        currentPage = page;
        // The number of pages is taken from the first page's answer and kept while leafing through
        // the rest.
        if (page == 1) totalPage = found.totalPages;
        clanJoinInfoListAdapter.SetItems(found.clan, (ClanJoinInfo card, ClanData clan) => card.SetData(clan, OnOpenClanInfo));
        m_Nobody.SetActive(found.clan.Count == 0);
        // The cursor goes back to the field only when a name was searched for in vain; an empty
        // list without a name gives nothing to correct.
        if (found.clan.Count == 0 && name != "") m_SearchClanInputField.Edit();
        m_BtnShowMore.SetActive(totalPage > 1);
    }

    static void Search(string name, int type, int page, Answered<SearchClanResponse> answered)
    {
        // The first page has an overload of its own, which takes no page number.
        if (page == 1) APIHelper.SearchClan(name, type, answered);
        else APIHelper.SearchClan(name, type, page, answered);
    }

    async Task DoAutoJoin()
    {
        if (!await IsOnline()) return;

        // Who has a clan was let in by a first try, whose answer was lost.
        bool isIn = false;
        // The assignment is also the result of the lambda, so Refused returns true for HasClan and
        // false for other codes. The variable may be read only after Send has ended, as the
        // condition below does.
        var call = Changing with { Refused = answer => isIn = ErrorMgr.CodeOf(answer) == HasClan };
        if (await call.Send<BaseClanResponse>(APIHelper.AutoJoinClan) is { data.clan: not null } || isIn) Welcome();
    }

    async Task OpenClan(int clanID)
    {
        if (await IsOnline()) PopupClanJoinInfo.getInstance().Show(clanID);
    }

    void OnOpenClanInfo(int clanID) => OpenClan(clanID).Forget("Looking at a clan");
}
