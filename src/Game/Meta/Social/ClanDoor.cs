using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Social;

/// <summary>The clan, which calls its leader when somebody asks to join.</summary>
static class ClanDoor
{
    public static HomeDoor Row => new(GameFeature.Clan, DoorPlace.Left, "btnClanMode")
    {
        NeedsClock = true,
        Badge = () => CountRequests() is > 0 and var requests ? requests : ClanManager.getInstance().m_ClanBattleNotice,
    };

    static int CountRequests() =>
        DBHelper.State.clan_data is { clan_request_type: > 0, clan_role: (int)ClanRole.Leader } clan ? clan.request_count : 0;
}
