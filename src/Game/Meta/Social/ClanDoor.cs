using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.Meta.Social;

/// <summary>The clan, which calls its leader when somebody asks to join.</summary>
static class ClanDoor
{
    public static HomeDoor Row => new(GameFeature.Clan, DoorPlace.Left, "btnClanMode")
    {
        Open = () => Enter().Forget("Entering the clan"),
        NeedsClock = true,
        Badge = () => CountRequests() is > 0 and var requests ? requests : ClanManager.getInstance().m_ClanBattleNotice,
    };

    static async Task Enter()
    {
        var call = new ServerCall { Retry = Retry.Ask, Errors = ErrorTexts.Clan };
        if (await call.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is not { } answer || SceneHome.instance is null) return;

        if (answer.data is { clan_max_member: > 0 }) SceneClan.Open(SceneConfig.SCENE_HOME);
        else PopupNewClanAction.Open();
    }

    static int CountRequests() =>
        DBHelper.State.clan_data is { clan_request_type: > 0, clan_role: (int)ClanRole.Leader } clan ? clan.request_count : 0;
}
