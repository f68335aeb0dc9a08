/*
 * Lists the clan popups as samples. InTown and AsLeader give a sample a world and an online
 * preparation: Join enters a clan that the server picks, Found creates one. Both hand the answer
 * to Meet, which keeps the clan's id in s_ClanID for the opener to read, so the preparation has to
 * be finished by then. A with clause behind the wrapper replaces its preparation, as with
 * FoundYesterday, which also moves the clock. The PopupGiveUp samples need no clan, since their
 * names and numbers are written out.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class ClanSamples : PopupSamples
{
    const string Motto = "We keep the lanterns lit, share our soup and fight the dragon every weekend. Bring a spoon, and be kind to the goats.";

    /// <summary>
    /// Written by Meet and read inside the openers, thus when a sample opens and not when the list
    /// is built. The samples share it, so the clan met last counts.
    /// </summary>
    static int s_ClanID;
    /// <summary>
    /// The player whom the PopupClanMemberInfo samples show. Join fills it with the uid of the
    /// leader of the clan it entered.
    /// </summary>
    static string s_Member = "";

    protected override Sample[] Samples =>
    [
        Of<PopupNewClanAction>() with { World = 8 },
        InTown(Of<PopupJoinClan>()),
        InTown(Of<PopupClanJoinInfo>(popup => popup.Show(s_ClanID))),
        Of<PopupCreateClan>() with { World = 8 },
        Of<PopupClanChooseAvatar>(popup => popup.Show("clan_icon_wolf")) with { World = 8 },
        AsLeader(Of<PopupClanJoinRequest>(popup => popup.Show(s_ClanID))) with { PrepareOnline = FoundYesterday },
        AsLeader(Of<PopupClanJoinRequest>(popup => popup.Show(s_ClanID))) with { Variant = "Empty" },
        AsLeader(Of<PopupClanSettings>(popup => popup.Show(s_ClanID))),
        AsLeader(Of<PopupClanRename>(popup => popup.Show(s_ClanID))),
        InTown(Of<PopupPlayerClanInfo>(popup => popup.Show(s_ClanID))),
        InTown(Of<PopupPlayerClanInfo>(popup => ShowToDeputy(popup).Forget())) with { Variant = "Deputy" },
        AsLeader(Of<PopupPlayerClanInfo>(ShowTools)) with { Variant = "Tools", ClosedByGame = true },
        InTown(Of<PopupClanMemberInfo>(popup => popup.Show(s_Member, s_ClanID, false, ClanRole.Leader, ClanRole.Member))),
        InTown(Of<PopupClanMemberInfo>(popup => popup.Show(s_Member, s_ClanID, false, ClanRole.SubLeader, ClanRole.Leader)))
            with { Variant = "Deputy" },
        Of<PopupGiveUp>(() => PopupGiveUp.AskAsync(AfterFights("Clan/ask_kick", "Benedita of the Hill"), Texts.Of("Clan/kick")))
            with { Variant = "Kick" },
        Of<PopupGiveUp>(() => ClanLeaving.AskToLeave(AfterFights("Clan/ask_leave_to", "Benedita of the Hill", "Parliament of Goats")))
            with { Variant = "Clan" },
        Of<PopupGiveUp>(() => PopupGiveUp.AskAsync(
            $"{AfterFights("Clan/ask_dissolve", "Parliament of Goats", 12, 27)} {Texts.Of("Clan/ask_gifts")}",
            Texts.Of("Clan/remove_clan"))) with { Variant = "End" },
        InTown(Of<PopupClanManagement>(popup => popup.Show(s_ClanID))),
        InTown(Of<PopupTransferAdminBeforeLeave>(popup => popup.Show(s_ClanID))) with { PrepareOnline = JoinWhereDeputiesAre },
        Of<PopupClanPerk>(popup => popup.Show(3)) with { World = 8 },
        Of<PopupClanContribute>(popup => popup.Show(1)) with { World = 8 },
        InTown(Of<PopupClanShop>()),
        InTown(Of<PopupClanChat>(popup => popup.Show(s_ClanID))),
        Of<PopupClanSendGift>(popup => popup.Show(s_ClanID)) with { World = 8 },
        InTown(Of<PopupClanReceiveGift>()) with { PrepareOnline = JoinYesterday },
        InTown(Of<PopupClanReceiveGift>()) with { Variant = "Empty" },
        AsLeader(Of<PopupMainClan>(popup => popup.Show(s_ClanID))),
        AsLeader(Of<PopupClanExpeditionPrepare>(popup => popup.Show(s_ClanID, ClanRole.Leader))),
        InTown(Of<PopupClanExpeditionPrepare>(popup => popup.Show(s_ClanID, ClanRole.Member))) with { Variant = "Member" },
        InTown(Of<PopupClanExpeditionNormalBattle>(popup => popup.Show(s_ClanID))),
        InTown(Of<PopupClanExpeditionBossBattle>(popup => popup.Show(s_ClanID))),
        InTown(Of<PopupClanExpeditionRanking>(popup => popup.Show(s_ClanID, difficulty: 1))),
        InTown(Of<PopupClanExpeditionMemberRanking>(popup => popup.Show(s_ClanID))),
    ];

    /// <summary>
    /// The names fill the first text only; the line about fights takes none and follows after a
    /// space.
    /// </summary>
    static string AfterFights(string question, params object[] names) => $"{Texts.Of(question, names)} {Texts.Of("Clan/ask_fights")}";

    /// <summary>As a member of a clan that the server picks.</summary>
    static Sample InTown(Sample sample) => sample with { World = 8, Seconds = 2, PrepareOnline = Join };

    /// <summary>As the leader of a new clan.</summary>
    static Sample AsLeader(Sample sample) => sample with { World = 8, Seconds = 2, PrepareOnline = Found };

    static async Task Join()
    {
        // The chat is set up and entered ahead of the request to join, so both steps are done when
        // the answer comes.
        var chat = ClanChatSocketManager.getInstance();
        chat.Init();
        chat.EnterClanChat();
        var (_, _, answer) = await APIService.Awaited<BaseClanResponse>(APIHelper.AutoJoinClan);
        Meet(answer);
        // When the answer is missing, or lists no leader, the earlier uid is kept instead of being
        // cleared.
        s_Member = answer?.data?.clanMembers.Find(member => member.role == (int)ClanRole.Leader)?.player_uid ?? s_Member;
    }

    static async Task JoinWhereDeputiesAre()
    {
        // The search result is followed by a detail request for one clan after another, as the
        // members' roles are read from the details. The first clan with a deputy is joined and the
        // search stops; if there is none, no clan is joined.
        var (_, _, open) = await APIService.Awaited<SearchClanResponse>(answered => APIHelper.SearchClan("", 0, answered));
        foreach (var clan in open?.data?.clan ?? [])
        {
            var (_, _, detail) = await APIService.Awaited<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(clan.id, answered));
            // With details missing the condition is null, which is not true either, so such a clan
            // is skipped like one without a deputy.
            if (detail?.data?.clanMembers.Exists(member => ClanRoles.RoleOf(member) == ClanRole.SubLeader) != true) continue;

            await APIService.Awaited<BaseClanResponse>(answered => APIHelper.PlayerJoinClan(Json.Write(new { clan_id = clan.id }), answered));
            return;
        }
    }

    static async Task Found()
    {
        // The names of these fields go into the JSON as they stand, so renaming one changes the
        // request.
        string clan = Json.Write(new
        {
            clan_name = "Lanterns",
            clan_desc = Motto,
            request_type = 1,
            request_level = 0,
            create_fee = 200,
            clan_avatar_namecode = "clan_icon_owl",
        });
        var (_, _, answer) = await APIService.Awaited<BaseClanResponse>(answered => APIHelper.CreateNewClan(clan, answered));
        Meet(answer);
    }

    // Others need some time to come to the door, or to give something away.
    static async Task FoundYesterday()
    {
        // The order matters: the clan is founded at the present time, and only then does the clock
        // go on by 20 hours. The other way round the clan would be brand new when the popup opens.
        await Found();
        Clock.Fake(Clock.UtcNow.AddHours(20));
    }

    static async Task JoinYesterday()
    {
        // Joining comes first, so that the 20 hours lie between entering the clan and opening the
        // popup.
        await Join();
        Clock.Fake(Clock.UtcNow.AddHours(20));
    }

    /// <summary>
    /// A missing answer or clan gives 0, so an id from an earlier sample does not outlive a failed
    /// request.
    /// </summary>
    static void Meet(BaseClanResponse? answer) => s_ClanID = answer?.data?.clan?.id ?? 0;

    static async Task ShowToDeputy(PopupPlayerClanInfo popup)
    {
        // The popup is shown twice: first by id, then with details in which this player has been
        // made a deputy. The role is changed in the answer received, and no request for it is
        // sent. Without details the first view stays.
        popup.Show(s_ClanID);
        var (_, _, detail) = await APIService.Awaited<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(s_ClanID, answered));
        if (detail?.data is not { } clan) return;

        // Nothing is assigned when the player is not among the members; the details are then shown
        // as they came.
        clan.clanMembers.Find(member => member.player_uid == DBHelper.GetPlayerId())?.role = (int)ClanRole.SubLeader;
        await popup.Show(clan);
    }

    static void ShowTools(PopupPlayerClanInfo popup)
    {
        // The tools are opened from within the clan's popup, so it has to be shown first.
        popup.Show(s_ClanID);
        popup.OnClickOpenManagementToolScreen();
    }
}
