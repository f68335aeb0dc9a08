/*
 * Shows the player's own clan and opens the popups for managing, growing and leaving it. Opening
 * it draws the buttons from the role that ClanManager holds and then loads the clan; the answer
 * goes to Show(detail), which replaces the role, the clan's details, the member rows and the count
 * of join requests. Notifications about members or a new leader run the same load again, so
 * changes made in other popups arrive here without being passed directly. Leaving the clan closes
 * it.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The player's own clan: its members, its growth, and the leader's tools.</summary>
public sealed class PopupPlayerClanInfo : OneClanPopup<PopupPlayerClanInfo>
{
    [Child] Label m_ClanName = null!;
    [Child] Label m_ClanDesc = null!;
    [Child] Label m_ClanMemberNum = null!;
    [Child] Label m_ClanLevelText = null!;
    [Child] Label m_ClanDescEmpty = null!;
    [Child] Label txtClanExp = null!;
    [Child] ProgressBar clanExpBar = null!;
    [Child] ClanEmblem m_Emblem = null!;
    [Child] RecyclingList clanMemberInfoListAdapter = null!;
    [Child] SceneObject m_BtnManageTools = null!;
    [Child] SceneObject m_BtnDeputy = null!;
    [Child] SceneObject m_ClanManagementToolScreen = null!;
    [Child] CountBadge m_ToolsBadge = null!;
    [Child] CountBadge m_RequestBadge = null!;

    /// <summary>
    /// The role from the last answer that had one. The member rows and the request count read it,
    /// so it is set before either is brought up to date.
    /// </summary>
    ClanRole clanRole;

    public override void Show()
    {
        base.Show();
        m_ClanDesc.Text = "";
        // Gives the buttons a state at once, from the role already known; the server's answer
        // corrects it later.
        ShowRole(ClanManager.getInstance().m_ClanRole);
        Load();
    }

    public override void Hide()
    {
        // Closes the tools as well, so that they don't stand open at the next visit.
        OnClickCloseManagementToolScreen();
        base.Hide();
    }

    public void OnClickClanRequestList() => Enter(() => PopupClanJoinRequest.getInstance().Show(m_ClanID));

    public void OnClickClanSettings() => Enter(() => PopupClanSettings.getInstance().Show(m_ClanID));

    public void OnClickClanManagement() => Enter(() => PopupClanManagement.getInstance().Show(m_ClanID));

    public void OnClickClanRename() => Enter(() => PopupClanRename.getInstance().Show(m_ClanID));

    public void OnClickClanContribute() => Enter(() => PopupClanContribute.getInstance().Show(m_ClanID));

    public void OnClickClanLevelPerk() => Enter(() => DoOpenClanLevelPerk().Forget("Loading the clan's level"));

    public void OnClickDeputy() => PopupMessage.Show(Texts.Of("Clan/deputy_may"), Texts.Of("Clan/sub_leader"));

    public void OnClickLeaveBtn() => Enter(() => DoLeaveClan().Forget("Leaving the clan"));

    public void OnClickOpenManagementToolScreen() => m_ClanManagementToolScreen.Show();

    public void OnClickCloseManagementToolScreen() => m_ClanManagementToolScreen.Hide();

    /// <summary>The player first, then the leader, then the others as the server sent them.</summary>
    internal static List<ClanMember> InOrder(List<ClanMember> members, string own) =>
        [.. members.OrderBy(member => member.player_uid == own ? 0 : ClanRoles.RoleOf(member) == ClanRole.Leader ? 1 : 2)];

    public async Task Show(GetClanDetailData detail)
    {
        // The clan's details are drawn even when the player turns out not to be in it. The role
        // test below then stops before the stored role, the buttons and the rows are touched.
        if (detail.clan is { } clan) ShowClan(clan);
        if (ClanRoles.OwnRole(detail) is not { } role)
        {
            PopupMessage.Show(Texts.Of("Clan/player_not_in_clan"));
            Messages.Post(NotificationKey.OnClanError, this);
            return;
        }

        clanRole = role;
        ShowRole(role);
        // A leader who has just handed the clan over may still have the tools open, and they are
        // no longer his.
        if (role != ClanRole.Leader) OnClickCloseManagementToolScreen();
        UpdateClanMemberListItem(detail.clanMembers);
        await UpdateRequestNotice(detail.clan);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnLeaveClan, Hide);
        Heed(NotificationKey.OnClanUpdateMember, Load);
        Heed(NotificationKey.OnTransferRoleSuccess, Load);
        // This notification brings no load: the new count is taken from ClanManager directly.
        Heed(NotificationKey.OnClanRequests, () => ShowRequests(ClanManager.getInstance().m_ClanRequestCount));
    }

    void ShowRole(ClanRole role)
    {
        // The two buttons exclude each other, and a plain member sees neither.
        m_BtnManageTools.SetActive(role == ClanRole.Leader);
        m_BtnDeputy.SetActive(role == ClanRole.SubLeader);
    }

    void Load() => DoGetClanInfo().Forget("Loading the clan");

    async Task DoGetClanInfo()
    {
        if (await ReadClan() is { } detail) await Show(detail);
    }

    void ShowClan(ClanData clan)
    {
        m_ClanName.Text = Markup.Neutral(clan.clan_name);
        m_ClanDesc.Text = clan.Motto;
        m_ClanDescEmpty.SetActive(clan.clan_desc == "");
        m_ClanLevelText.SetNumber(clan.clan_level);
        m_ClanMemberNum.Text = $"{Texts.Of("Clan/members")}: {clan.clan_current_member}/{clan.clan_max_member}";
        m_Emblem.Show(clan);
        ClanGrowth.Show(clan, clanExpBar, txtClanExp);
    }

    void UpdateClanMemberListItem(List<ClanMember> members)
    {
        string own = DBHelper.GetPlayerId();
        // The role is read from the field when a row is tapped, not when the row is made. The
        // player's id and the member are those of this load.
        clanMemberInfoListAdapter.SetItems(InOrder(members, own), (ClanMemberInfo row, ClanMember member) => row.SetData(
            member, () => PopupClanMemberInfo.getInstance().Show(
                member.player_uid, m_ClanID, isMyself: member.player_uid == own, ClanRoles.RoleOf(member), clanRole)));
    }

    async Task UpdateRequestNotice(ClanData? clan)
    {
        // The count may need a wait, so the badges are touched only if the popup is still showing.
        int waiting = await ClanManager.CountRequests(clan, clanRole);
        if (IsShowing()) ShowRequests(waiting);
    }

    void ShowRequests(int waiting)
    {
        // Both badges carry the same number: one on the way to the tools, one on the list of
        // requests.
        m_ToolsBadge.SetCount(waiting);
        m_RequestBadge.SetCount(waiting);
    }

    async Task DoOpenClanLevelPerk()
    {
        // The level is asked for anew at each tap instead of being taken from the label, so the
        // perks match the clan's present level. Without an answer nothing opens.
        var call = new ServerCall(this) { Retry = Retry.Ask, Errors = ErrorTexts.Clan };
        var answer = await call.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(m_ClanID, answered));
        if (answer?.data?.clan is { } clan) PopupClanPerk.getInstance().Show(clan.clan_level);
    }

    async Task DoLeaveClan()
    {
        // The popup may already be hidden by the OnLeaveClan notification, hence the second test.
        if (await ClanLeaving.Leave(this, m_ClanID) && IsShowing()) Hide();
    }
}
