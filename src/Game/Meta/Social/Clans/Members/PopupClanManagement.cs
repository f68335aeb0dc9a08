/*
 * Lists the clan's members with their role switches and carries out the changes that the rows ask
 * for. Load reads the clan and gives every row ChangeRole as its callback. ChangeRole picks the
 * server call by role and then posts a notification, which this popup heeds too: a changed deputy
 * loads the list again, while a handed over clan closes the popup.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Lets the leader name deputies, or hand the clan over to one.</summary>
public sealed class PopupClanManagement : OneClanPopup<PopupClanManagement>
{
    [Child] RecyclingList clanMemberRoleListAdapter = null!;

    public override void Show()
    {
        base.Show();
        // Rows from an earlier visit are removed before the new list is asked for.
        clanMemberRoleListAdapter.Clear();
        Load();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnTransferRoleSuccess, Hide);
        Heed(NotificationKey.OnClanUpdateMember, Load);
    }

    void Load() => DoGetClanInfo().Forget("Loading the roles");

    async Task DoGetClanInfo()
    {
        // A failed read leaves the list as it stands.
        if (await ReadClan() is not { } clan) return;
        clanMemberRoleListAdapter.SetItems(clan.clanMembers, (ClanMemberRole row, ClanMember member) => row.SetData(member, ChangeRole));
    }

    /// <summary>Makes a change that the leader has confirmed. The lists that show roles then load anew.</summary>
    /// <returns>Whether the server has agreed.</returns>
    async Task<bool> ChangeRole(string playerUID, ClanRole role)
    {
        if (!await IsOnline()) return false;

        var request = new { player_uid = playerUID };
        var call = Changing with { Refused = ClanRoles.LookAgain };
        // The request carries just the player's id, so the role is expressed by the choice of
        // call. Whatever is neither Leader nor SubLeader removes the deputy's rank.
        bool isDone = role switch
        {
            ClanRole.Leader => await call.Write<ClanAdminTransferRoleResponse>(request, APIHelper.AdminTransferRole) is not null,
            ClanRole.SubLeader => await call.Write<BaseClanResponse>(request, APIHelper.ClanAdminSetRoleSubLeader) is not null,
            _ => await call.Write<BaseClanResponse>(request, APIHelper.ClanAdminDeleteSubLeader) is not null,
        };
        if (!isDone) return false;

        // Posted only after the server has agreed, since the listeners read the clan again.
        Messages.Post(role == ClanRole.Leader ? NotificationKey.OnTransferRoleSuccess : NotificationKey.OnClanUpdateMember, this);
        PopupMessage.Show(Texts.Of(role switch
        {
            ClanRole.Leader => "Clan/msg_transfer_role_success",
            ClanRole.SubLeader => "Clan/msg_set_sub_leader_success",
            _ => "Clan/msg_delete_sub_leader_success",
        }));
        return true;
    }
}
