using Gildrun.Meta.Social;

namespace Gildrun.DevTools;

sealed class ClanSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupNewClanAction>() with { World = 8 },
        Of<PopupJoinClan>() with { World = 8, Seconds = 2 },
        Of<PopupClanJoinInfo>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupCreateClan>() with { World = 8 },
        Of<PopupClanChooseAvatar>(popup => popup.Show("clan_icon_wolf")) with { World = 8 },
        Of<PopupClanJoinRequest>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupClanSettings>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupClanRename>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupPlayerClanInfo>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupClanMemberInfo>(popup => popup.Show("", 1, isMyself: false, ClanRole.Leader, ClanRole.Member)) with { World = 8, Seconds = 2 },
        Of<PopupClanManagement>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupTransferAdminBeforeLeave>(popup => popup.Show(1)) with { World = 8, Seconds = 2 },
        Of<PopupClanPerk>(popup => popup.Show(3)) with { World = 8 },
        Of<PopupClanContribute>(popup => popup.Show(1)) with { World = 8 },
        Of<PopupClanShop>() with { World = 8, Seconds = 2 },
        Of<PopupFriendInfo>(popup => popup.Show("")) with { World = 8, Seconds = 2 },
    ];
}
