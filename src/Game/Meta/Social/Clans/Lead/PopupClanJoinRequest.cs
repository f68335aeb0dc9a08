/*
 * Lists the players who want to join and sends the leader's answers. Load fills the list and
 * records in m_Shown whom it contains. AnswerOne answers a single row, while AnswerAll fetches the
 * list anew and answers only those who are also in m_Shown. Both end by way of Reload, which
 * refreshes an open popup and posts OnClanUpdateMember. OnClanRequests makes the list load again
 * when the known number of requests has changed.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Lets the leader answer those who ask to join, one by one or all at once.</summary>
public sealed class PopupClanJoinRequest : OneClanPopup<PopupClanJoinRequest>
{
    /// <summary>
    /// Sent to the server as the type of an answer.
    /// </summary>
    const int Reject = 0, Accept = 1;

    [Child] RecyclingList clanJoinRequestListAdapter = null!;
    [Child] SceneObject m_Nobody = null!;
    [Child] SceneObject m_Answers = null!;

    /// <summary>
    /// The ids in the list as last loaded. Each load puts a new set here instead of changing the
    /// old one, so a reference taken earlier keeps its contents.
    /// </summary>
    HashSet<string> m_Shown = [];

    public override void Show()
    {
        base.Show();
        m_Nobody.Hide();
        m_Answers.Hide();
        m_Shown = [];
        clanJoinRequestListAdapter.Clear();
        Load(Reading);
    }

    public void OnClickAcceptAllRequest() => AnswerAll(Accept).Forget("Accepting all requests");

    public void OnClickRejectAllRequest() => AnswerAll(Reject).Forget("Rejecting all requests");

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnClanRequests, LookForMore);
    }

    // Unasked, so that nothing waits for it.
    void LookForMore()
    {
        // Only a differing number triggers a load: with 3 rows and a count of 4 the list is
        // fetched, with 3 and 3 it is left alone.
        if (clanJoinRequestListAdapter.Count != ClanManager.getInstance().m_ClanRequestCount) Load(new ServerCall(this) { IsQuiet = true });
    }

    void Load(ServerCall call) => DoAPIGetListRequest(call).Forget("Loading the requests to join");

    void OnClickAcceptRequest(string playerUID) => AnswerOne(playerUID, Accept).Forget("Accepting a request");

    void OnClickRejectRequest(string playerUID) => AnswerOne(playerUID, Reject).Forget("Rejecting a request");

    async Task DoAPIGetListRequest(ServerCall call)
    {
        if (!await IsOnline()) return;
        // Without a list in the answer, the rows and m_Shown both stay as they were and still
        // match.
        if (await call.Send<GetListRequestJoinResponse>(APIHelper.AdminGetListJoinRequest) is not { data.listRequestJoin: { } requests }) return;

        clanJoinRequestListAdapter.SetItems(requests, (ClanJoinRequest row, ClanMember player) =>
            row.SetData(player, () => OnClickAcceptRequest(player.player_uid), () => OnClickRejectRequest(player.player_uid)));
        // Must be set together with the rows, since AnswerAll takes it for what the leader has
        // seen.
        m_Shown = [.. requests.Select(player => player.player_uid)];
        m_Nobody.SetActive(requests.Count == 0);
        m_Answers.SetActive(requests.Count > 0);
    }

    async Task AnswerOne(string playerUID, int type)
    {
        if (!await IsOnline()) return;

        var request = new { type, data = new { player_uid = playerUID, clan_id = m_ClanID } };
        var answer = await Changing.Write<GetListRequestJoinResponse>(request, APIHelper.AdminUpdateJoinRequest);

        // Also one that was refused, since whoever asked may have withdrawn.
        Reload();
        // Reload has run whatever the outcome, but the confirmation needs an answer.
        if (answer is not null) PopupMessage.Show(Texts.Of(type == Accept ? "Clan/accepted_request_join" : "Clan/rejected_request_join"));
    }

    // The list is asked for again first, since some may have withdrawn. Who has come meanwhile has not been seen, and waits on.
    async Task AnswerAll(int type)
    {
        // Taken before the first wait, because a load that ends meanwhile replaces m_Shown, and
        // players the leader had not seen at the click would then be answered too.
        var seen = m_Shown;
        if (!await IsOnline()) return;
        if (await Asking.Send<GetListRequestJoinResponse>(APIHelper.AdminGetListJoinRequest) is not { } waiting) return;
        if (waiting.data is not { listRequestJoin: { Count: > 0 } players })
        {
            PopupMessage.Show(Texts.Of("Clan/empty_list_requests"));
            return;
        }

        // With A and B shown and B and C now waiting, only B is left to be answered.
        players.RemoveAll(player => !seen.Contains(player.player_uid));
        // Nobody seen is still waiting, so nothing is sent, and the reload brings in whoever is
        // new.
        if (players.Count == 0)
        {
            Reload();
            return;
        }

        var request = new { type, data = players.Select(player => new { clan_id = m_ClanID, player.player_uid }) };
        var answer = await Changing.Write<GetListRequestJoinResponse>(request, APIHelper.AdminUpdateMultipleJoinRequest);
        if (answer is not null) PopupMessage.Show(Texts.Of(type == Accept ? "Clan/accepted_all_request_join" : "Clan/rejected_all_request_join"));
        Reload();
    }

    void Reload()
    {
        // The popup may have closed during the call. The list is then not loaded, but the message
        // is posted all the same.
        if (IsShowing()) Load(Reading);
        Messages.Post(NotificationKey.OnClanUpdateMember, this);
    }
}
