/*
 * Loads one clan and shows its profile, its members and a button to join. Show starts
 * DoGetClanInfo, which fills the labels through ShowClan and reveals the profile last. DoJoinClan
 * sends the wish to join, and the clan in the answer decides whether the player is in or has only
 * asked. OnJoinClanSuccessful closes the popup, whichever screen the join came from.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A clan as a stranger sees it, with its members and the way in.</summary>
public sealed class PopupClanJoinInfo : OneClanPopup<PopupClanJoinInfo>
{
    [Child] Label m_ClanName = null!;
    [Child] Label m_LeaderName = null!;
    [Child] Label m_ClanDesc = null!;
    [Child] Label m_ClanRequestType = null!;
    [Child] Label m_ClanLevelRequired = null!;
    [Child] Label m_ClanMemberNum = null!;
    [Child] Label m_ClanLevelText = null!;
    [Child] Button btnJoin = null!;
    [Child] ClanEmblem m_Emblem = null!;
    [Child] SceneObject m_Profile = null!;
    [Child] RecyclingList clanMemberInfoListAdapter = null!;

    public override void Show()
    {
        base.Show();
        // Hidden until everything is filled, so that nothing of a clan shown earlier is seen
        // meanwhile. If the read brings nothing, it stays hidden.
        m_Profile.Hide();
        DoGetClanInfo().Forget("Loading a clan");
    }

    public void OnClickJoinClan() => DoJoinClan().Forget("Joining a clan");

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnJoinClanSuccessful, Hide);
    }

    async Task DoGetClanInfo()
    {
        if (await ReadClan() is not { } found) return;

        if (found.clan is { } clan) ShowClan(clan, found.has_asked);
        if (found.clanAdmin is { } leader) m_LeaderName.Text = Texts.PlayerName(leader.username);
        clanMemberInfoListAdapter.SetItems(found.clanMembers, (ClanMemberInfo row, ClanMember member) => row.SetData(
            member, () => PopupClanMemberInfo.getInstance().Show(
                member.player_uid, m_ClanID, isMyself: false, ClanRoles.RoleOf(member), ClanRole.Member)));
        m_Profile.Show();
    }

    void ShowClan(ClanData clan, bool hasAsked)
    {
        m_ClanName.Text = Markup.Neutral(clan.clan_name);
        m_ClanDesc.Text = clan.Motto is { Length: > 0 } motto ? motto : Texts.Of("Clan/clan_desc_empty");
        m_ClanLevelText.SetNumber(clan.clan_level);
        m_ClanRequestType.Term = clan.request_type == 0 ? "Clan/clan_request_free" : "Clan/clan_request_approval";
        m_ClanLevelRequired.Text = $"{Texts.Of("Clan/clan_level_require")}: {clan.request_level}";
        m_ClanMemberNum.Text = $"{Texts.Of("Clan/members")}: {clan.clan_current_member}/{clan.clan_max_member}";
        m_Emblem.Show(clan);
        // The look needs both a free place and no earlier request: 29 of 30 members gives "go", 30
        // of 30 gives "off". The caption depends on the request alone, so a full clan still reads
        // "Clan/join".
        btnJoin.Look = !hasAsked && clan.clan_current_member < clan.clan_max_member ? "go" : "off";
        btnJoin.Caption?.Term = hasAsked ? "Clan/request_sent" : "Clan/join";
    }

    // An open clan takes the player in at once, the others ask their leader.
    async Task DoJoinClan()
    {
        if (!await ServerClock.IsKnown()) return;

        var answer = await Changing.Write<BaseClanResponse>(new { clan_id = m_ClanID }, APIHelper.PlayerJoinClan);
        if (answer?.data?.clan is not { } clan) return;

        // The type is taken from the answer and not from the profile, which may have been loaded
        // before the leader changed it. Welcome posts OnJoinClanSuccessful, and that closes this
        // popup, so this branch needs no Hide.
        if (clan.request_type == 0)
        {
            PopupJoinClan.Welcome();
            return;
        }
        PopupMessage.Show(Texts.Of("Clan/clan_request_join_sent"));
        // The player may have closed the popup while the answer was awaited.
        if (IsShowing()) Hide();
    }
}
