/*
 * Lets a departing leader choose a deputy, hands the clan to him and then leaves it. Load fills
 * the list with deputies, a tap on one asks for confirmation, and DoTransferRole makes the two
 * server calls in that order. A change of roles or members loads the list again, and leaving
 * closes the popup.
 */
using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Lets a leader who wants to leave pick the deputy who takes over.</summary>
public sealed class PopupTransferAdminBeforeLeave : OneClanPopup<PopupTransferAdminBeforeLeave>
{
    [Child] RecyclingList clanMemberInfoListAdapter = null!;
    [Child] SceneObject m_Nobody = null!;

    string m_ClanName = "";

    public void Show(ClanData clan)
    {
        // Kept for the question asked in SelectTransferRole, where just the deputy is at hand.
        m_ClanName = ClanLeaving.NameOf(clan);
        Show(clan.id);
    }

    public override void Show()
    {
        base.Show();
        clanMemberInfoListAdapter.Clear();
        // The note for an empty list stays hidden until an answer proves that there are no
        // deputies.
        m_Nobody.Hide();
        Load();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnLeaveClan, Hide);
        Heed(NotificationKey.OnTransferRoleSuccess, Load);
        Heed(NotificationKey.OnClanUpdateMember, Load);
    }

    void Load() => DoGetClanInfo().Forget("Loading the deputies");

    async Task DoGetClanInfo()
    {
        if (!await IsOnline()) return;
        var call = new ServerCall(this) { Errors = ErrorTexts.Clan };
        // A failed call and an answer without a list both end here. An empty list passes and
        // brings up the note.
        if (await call.Send<BaseClanResponse>(APIHelper.GetSubLeaderList) is not { data.clanMembers: { } deputies }) return;

        m_Nobody.SetActive(deputies.Count == 0);
        clanMemberInfoListAdapter.SetItems(deputies, (ClanMemberInfo row, ClanMember deputy) =>
            row.SetData(deputy, () => SelectTransferRole(deputy).Forget("Handing the clan over")));
    }

    async Task SelectTransferRole(ClanMember deputy)
    {
        string question = await ClanLeaving.WithFights(m_ClanID, Texts.Of("Clan/ask_leave_to", Texts.PlayerName(deputy.username), m_ClanName));
        if (await ClanLeaving.AskToLeave(question)) await DoTransferRole(deputy.player_uid);
    }

    async Task DoTransferRole(string playerUID)
    {
        if (!await IsOnline()) return;

        // Shared by both calls, so giving up on the transfer and giving up on leaving are reported
        // in the same way.
        void GiveUp() => Messages.Post(NotificationKey.OnClanError, this);
        var call = Changing with { Declined = GiveUp, Refused = ClanRoles.LookAgain };
        if (await call.Write<ClanAdminTransferRoleResponse>(new { player_uid = playerUID }, APIHelper.AdminTransferRole) is null) return;

        // Posted before leaving is tried: the new leader stands even if the second call fails, and
        // the screens that show roles must know.
        Messages.Post(NotificationKey.OnTransferRoleSuccess, this);
        if (await ClanLeaving.LeaveAtOnce(this, m_ClanID, GiveUp) && IsShowing()) Hide();
    }
}
