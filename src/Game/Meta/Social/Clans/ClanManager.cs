using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>
/// What this device knows of the player's clan: asked for on each arrival, and kept in the save for the battle and the home's door.
/// </summary>
public sealed class ClanManager : SingletonObject<ClanManager>
{
    public int m_JoinedClan { get; set; }
    public ClanRole m_ClanRole { get; set; }
    public int m_ClanLevel { get; set; }

    /// <summary>1 when joining needs the leader's approval.</summary>
    public int m_ClanRequestType { get; set; }

    public int m_ClanRequestCount { get; set; }

    /// <summary>1 when the expedition has a battle or a chest for the player. Not kept in the save.</summary>
    public int m_ClanBattleNotice { get; set; }

    static ServerCall Quiet => new() { IsQuiet = true };

    /// <summary>Refreshes membership, role, level and requests. A request without an answer changes nothing.</summary>
    public void UpdateDataClan()
    {
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.Clan)) LoadClan().Forget("Refreshing the clan");
    }

    /// <summary>Refreshes the requests to a leader, which come at any moment.</summary>
    public void UpdateRequests()
    {
        if (m_JoinedClan > 0 && m_ClanRole == ClanRole.Leader && m_ClanRequestType > 0)
            LoadRequests().Forget("Counting who wants to join the clan");
    }

    /// <summary>Refreshes whether the expedition calls.</summary>
    public void UpdateDataClan_Battle()
    {
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.Clan)) LoadBattleNotice().Forget("Refreshing the clan's expedition");
    }

    /// <summary>Copies what is known into the save; an unchanged clan costs no writing.</summary>
    public void UpdateGameData()
    {
        if (DBHelper.GetGameData()?.data is not { } state) return;

        var kept = state.clan_data ??= new PlayerClanData();
        var now = (m_JoinedClan, m_ClanLevel, m_ClanRequestCount, (int)m_ClanRole, m_ClanRequestType);
        if (now == (kept.is_joined_clan, kept.clan_level, kept.request_count, kept.clan_role, kept.clan_request_type)) return;

        (kept.is_joined_clan, kept.clan_level, kept.request_count, kept.clan_role, kept.clan_request_type) = now;
        GameUtils.CalcPowerHero(isNoti: false, doSaveGameData: false);
        DBHelper.SaveGameData();
        SceneHome.instance?.CheckGameFeaturesStatus();
        TaskCreator.AddTaskUpdateGameData();
    }

    /// <summary>How many ask to join, which only a leader is told, and only of a clan that wants to be asked.</summary>
    public static async Task<int> CountRequests(ClanData? clan, ClanRole role) =>
        role == ClanRole.Leader && clan is { request_type: > 0 }
        && await AskForRequests() is { data.listRequestJoin.Count: var count } ? count : 0;

    /// <summary>Keeps what the server has just told of the player's clan.</summary>
    public async Task Take(GetClanDetailData detail)
    {
        m_JoinedClan = 1;
        m_ClanLevel = detail.clan?.clan_level ?? 0;
        m_ClanRequestType = detail.clan?.request_type ?? 0;
        m_ClanRole = ClanRoles.OwnRole(detail) ?? m_ClanRole;
        m_ClanRequestCount = await CountRequests(detail.clan, m_ClanRole);
        UpdateGameData();
    }

    /// <summary>For a player who knows that he is in no clan any more.</summary>
    public void ForgetClan()
    {
        m_JoinedClan = 0;
        m_ClanRequestCount = 0;
        UpdateGameData();
    }

    static Task<GetListRequestJoinResponse?> AskForRequests() => Quiet.Send<GetListRequestJoinResponse>(APIHelper.AdminGetListJoinRequest);

    async Task LoadRequests()
    {
        if (await AskForRequests() is not { data.listRequestJoin.Count: var count }) return;

        m_ClanRequestCount = count;
        UpdateGameData();
        Messages.Post(NotificationKey.OnClanRequests);
    }

    async Task LoadClan()
    {
        if (await Quiet.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is not { } summary) return;

        if (summary.data is not { clan_max_member: > 0, id: var id })
        {
            ForgetClan();
            return;
        }

        if (await Quiet.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(id, answered)) is { data: { } detail }) await Take(detail);
    }

    async Task LoadBattleNotice()
    {
        var summary = await Quiet.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo);
        if (summary?.data is { clan_max_member: > 0, can_play_challenge: > 0, id: var id }) await UpdateBattleNotice(id);
        else m_ClanBattleNotice = 0;
        SceneHome.instance?.CheckGameFeaturesStatus();
    }

    async Task UpdateBattleNotice(int clanID)
    {
        var clan = await Quiet.Send<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(clanID, answered));
        if (clan?.data is not { } standing)
        {
            m_ClanBattleNotice = 0;
            return;
        }

        var own = await Quiet.Send<PlayerClanChallengeModeResponse>(answered => APIHelper.GetCurrentPlayerClanChallengeMode(clanID, answered));
        m_ClanBattleNotice = own?.data is { } record ? ExpeditionNotice.Of(standing, record) ?? m_ClanBattleNotice : 0;
    }
}
