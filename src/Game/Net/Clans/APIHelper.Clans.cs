/*
 * Names the server's clan routes and ties each to the type of its answer. Reads go through Get
 * with their values as name and value pairs, changes through PostHashed with the caller's JSON
 * text. The methods return nothing: the result reaches only the callback, which may be null. The
 * routes cover membership, the leader's tasks, the expedition with its rankings, and the player's
 * clan tokens.
 */
namespace Gildrun.Net;

// Clans and their expeditions. Each "data" is a JSON text that the calling screen has made.
public static partial class APIHelper
{
    /// <summary>
    /// Public, unlike the other routes, so that code elsewhere can refer to these two; the update
    /// methods below send to the same constants.
    /// </summary>
    public const string ClanTokenPath = "/clan/update-player-clan-token", ClanFightPath = "/clan/update-player-clan-challenge-mode";

    /// <summary>
    /// Needs no clan id. ClanChatSocketManager sends it too, when the chat's line is broken, and
    /// shows its own toast only if an answer comes back.
    /// </summary>
    public static void CheckClanInfo(Answered<CheckClanInfoResponse>? callback) => Get("/clan/check-clan-info", callback);

    public static void CreateNewClan(string data, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/admin-create-clan", data, callback);

    public static void UpdateClan(string data, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/admin-update-clan", data, callback);

    public static void UpdateClanMemberInfo(string data, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/update-clan-member-info", data, callback);

    /// <summary>
    /// Sends no page at all, where the overload below adds one: a search for "Oak" with type 1
    /// carries just clan_name=Oak and request_type=1.
    /// </summary>
    public static void SearchClan(string clan_name, int request_type, Answered<SearchClanResponse>? callback) =>
        Get("/clan/search", callback, ("clan_name", clan_name), ("request_type", request_type));

    public static void SearchClan(string clan_name, int request_type, int page, Answered<SearchClanResponse>? callback) =>
        Get("/clan/search", callback, ("clan_name", clan_name), ("request_type", request_type), ("page", page));

    /// <summary>
    /// The key here is clanId, while the expedition's reads use clan_id; the two spellings are not
    /// interchangeable.
    /// </summary>
    public static void GetClanInfo(int clanId, Answered<GetClanDetailResponse>? callback) =>
        Get("/clan/get-detail-clan", callback, ("clanId", clanId));

    public static void PlayerJoinClan(string data, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/request-join-clan", data, callback);

    /// <summary>
    /// Has nothing to tell the server, so the data is an empty text and not an empty JSON object.
    /// </summary>
    public static void AutoJoinClan(Answered<BaseClanResponse>? callback) => PostHashed("/clan/auto-join", "", callback);

    public static void GetClanDetailMemberInfo(string playerUid, Answered<GetDetailMemberInfoResponse>? callback) =>
        Get("/clan/get-detail-member-info", callback, ("playerUid", playerUid));

    /// <summary>
    /// The answer is the clan with its members, as for other changes, plus slot_remain.
    /// </summary>
    public static void AdminKickMember(string data, Answered<AdminKickMemberResponse>? callback) =>
        PostHashed("/clan/admin-kick-member", data, callback);

    /// <summary>
    /// The id travels as a pair beside an empty data text, not inside the JSON as a caller of the
    /// neighbouring methods might expect.
    /// </summary>
    public static void PlayerLeaveClan(int clanId, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/leave-clan", "", callback, ("clanId", clanId));

    public static void AdminRemoveClan(Answered<BaseClanResponse>? callback) => PostHashed("/clan/admin-remove-clan", "", callback);

    public static void AdminGetListJoinRequest(Answered<GetListRequestJoinResponse>? callback) =>
        Get("/clan/admin-get-list-request-join", callback);

    /// <summary>
    /// Answers with the same type as the listing above, so one handler can take the requests from
    /// either call.
    /// </summary>
    public static void AdminUpdateJoinRequest(string data, Answered<GetListRequestJoinResponse>? callback) =>
        PostHashed("/clan/admin-update-request-join-clan", data, callback);

    /// <summary>
    /// Differs from the single update only in its route; what the JSON must hold is up to the
    /// calling screen.
    /// </summary>
    public static void AdminUpdateMultipleJoinRequest(string data, Answered<GetListRequestJoinResponse>? callback) =>
        PostHashed("/clan/admin-update-mutiple-request-join-clan", data, callback);

    /// <summary>
    /// There is no list type of its own: the answer has the shape of a clan with clanMembers, in
    /// which role 2 marks a sub-leader.
    /// </summary>
    public static void GetSubLeaderList(Answered<BaseClanResponse>? callback) => Get("/clan/admin-get-list-sub-leader", callback);

    public static void ClanAdminSetRoleSubLeader(string data, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/admin-set-role-sub-leader", data, callback);

    public static void ClanAdminDeleteSubLeader(string data, Answered<BaseClanResponse>? callback) =>
        PostHashed("/clan/admin-delete-sub-leader", data, callback);

    /// <summary>
    /// The answer holds only the new leader as clanAdmin, neither the clan nor its other members,
    /// so a screen that shows those has to get them by another call.
    /// </summary>
    public static void AdminTransferRole(string data, Answered<ClanAdminTransferRoleResponse>? callback) =>
        PostHashed("/clan/admin-transfer-role", data, callback);

    public static void GetCurrentClanChallengeSeason(Answered<ClanBattleSeasonResponse>? callback) =>
        Get("/clan/current-season", callback);

    /// <summary>
    /// Concerns the clan as a whole; GetCurrentPlayerClanChallengeMode takes the same id but asks
    /// for the player's own part, with another answer type.
    /// </summary>
    public static void GetCurrentClanChallengeMode(int clanId, Answered<ClanChallengeModeResponse>? callback) =>
        Get("/clan/current-clan-challenge-season", callback, ("clan_id", clanId));

    public static void AdminCreateClanChallengeMode(string data, Answered<ClanChallengeModeResponse>? callback) =>
        PostHashed("/clan/admin-create-clan-challenge-mode", data, callback);

    public static void AdminUpdateClanChallengeMode(string data, Answered<ClanChallengeModeResponse>? callback) =>
        PostHashed("/clan/admin-update-clan-challenge-mode", data, callback);

    public static void GetCurrentPlayerClanChallengeMode(int clanId, Answered<PlayerClanChallengeModeResponse>? callback) =>
        Get("/clan/current-player-clan-challenge-season", callback, ("clan_id", clanId));

    public static void CreatePlayerClanChallengeMode(string data, Answered<PlayerClanChallengeModeResponse>? callback) =>
        PostHashed("/clan/create-player-clan-challenge-mode", data, callback);

    public static void UpdatePlayerClanChallengeMode(string data, Answered<PlayerClanChallengeModeResponse>? callback) =>
        PostHashed(ClanFightPath, data, callback);

    public static void GetListPlayerClanChallengeMode(int clanId, Answered<ListPlayerClanChallengeModeResponse>? callback) =>
        Get("/clan/list-players-challenge-mode", callback, ("clan_id", clanId));

    /// <summary>
    /// Ranks the members within one clan, despite a route that speaks of the current player.
    /// </summary>
    public static void GetCurrentClanMemberRanking(int clanId, Answered<ClanMemberRankingResponse>? callback) =>
        Get("/clan/current-player-challenge-ranking", callback, ("clan_id", clanId));

    /// <summary>
    /// Ranks clans against each other, so it takes a difficulty and no clan id.
    /// </summary>
    public static void GetCurrentClanRanking(int difficulty, Answered<ClanRankingResponse>? callback) =>
        Get("/clan/current-clan-challenge-ranking", callback, ("difficulty", difficulty));

    public static void GetPlayerClanTokenData(Answered<PlayerClanResponse>? callback) => Get("/clan/player-clan-token", callback);

    /// <summary>
    /// Answers with the same type as the read above, so the tokens and the season's purchases can
    /// be refreshed from the reply without a second call.
    /// </summary>
    public static void UpdatePlayerClanTokenData(string data, Answered<PlayerClanResponse>? callback) =>
        PostHashed(ClanTokenPath, data, callback);
}
