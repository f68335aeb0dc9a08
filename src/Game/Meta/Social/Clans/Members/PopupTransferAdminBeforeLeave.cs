using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Lets a leader who wants to leave pick the deputy who takes over.</summary>
public sealed class PopupTransferAdminBeforeLeave : OneClanPopup<PopupTransferAdminBeforeLeave>
{
    [Child] RecyclingList clanMemberInfoListAdapter = null!;

    public override void Show()
    {
        base.Show();
        clanMemberInfoListAdapter.Clear();
        Load();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnLeaveClan, Hide);
        Heed(NotificationKey.OnTransferRoleSuccess, Load);
    }

    void Load() => DoGetClanInfo().Forget("Loading the deputies");

    async Task DoGetClanInfo()
    {
        if (!await IsOnline()) return;
        var call = new ServerCall(this) { Errors = ErrorTexts.Clan };
        if (await call.Send<BaseClanResponse>(APIHelper.GetSubLeaderList) is not { data.clanMembers: { } deputies }) return;

        clanMemberInfoListAdapter.SetItems(deputies, (ClanMemberInfo row, ClanMember deputy) =>
            row.SetData(deputy, () => SelectTransferRole(deputy.player_uid)));
    }

    void SelectTransferRole(string playerUID) => PopupMessage.Show2Btns(
        Texts.Of("Clan/confirm_transfer_role"), Texts.Of("Common/yes").ToUpperInvariant(),
        () => DoTransferRole(playerUID).Forget("Handing the clan over"), Texts.Of("Common/no").ToUpperInvariant(), null, ButtonPosition.Right);

    async Task DoTransferRole(string playerUID)
    {
        if (!await IsOnline()) return;

        void GiveUp() => Messages.Post(NotificationKey.OnClanError, this);
        var call = Changing with { Declined = GiveUp };
        if (await call.Write<ClanAdminTransferRoleResponse>(new { player_uid = playerUID }, APIHelper.AdminTransferRole) is null) return;

        Messages.Post(NotificationKey.OnTransferRoleSuccess, this);
        if (await ClanLeaving.Leave(this, m_ClanID, ClanRole.Member, GiveUp) && IsShowing()) Hide();
    }
}
