/*
 * Describes the clan's door on the home screen: a click asks the server whether the player has a
 * clan, then opens the clan scene or the popup for those without one.
 */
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
        Open = () => OnEnterClanAction().Forget("Entering the clan"),
        NeedsClock = true,
        Badge = CheckNotiFeature_Clan,
    };

    static async Task OnEnterClanAction()
    {
        var call = new ServerCall { Retry = Retry.Ask, Errors = ErrorTexts.Clan };
        // The home scene may be gone by the time the answer comes; then nothing opens.
        if (await call.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is not { } answer || SceneHome.instance is null) return;

        if (answer.data is { clan_max_member: > 0 }) SceneClan.Open(SceneConfig.SCENE_HOME);
        else PopupNewClanAction.Open();
    }

    /// <summary>
    /// A leader with 3 open requests sees 3; otherwise the expedition's notice decides.
    /// </summary>
    static int CheckNotiFeature_Clan() =>
        DBHelper.State.clan_data is { clan_request_type: > 0, clan_role: (int)ClanRole.Leader, request_count: > 0 } clan
            ? clan.request_count
            : ClanManager.getInstance().m_ClanBattleNotice;
}
