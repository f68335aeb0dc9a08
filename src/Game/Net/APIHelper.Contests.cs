/*
 * Pairs each call for endless mode, the arena and the event rankings with its path on the server.
 * Answers come either through a callback or, by way of APIService.Awaited, as a task with the same
 * values. Reads add the stored token to their query. Writes for endless mode and the arena go
 * through PostHashed, which sends an MD5 digest of the body as a header, while the event rankings
 * use the plain Post. When no answer is delivered, ok is false, the code is NO_ANSWER and the
 * response is null.
 */
namespace Gildrun.Net;

// Endless mode, the arena and the events' rankings. Each "data" is a JSON text that the calling screen has made.
public static partial class APIHelper
{
    /// <summary>
    /// Internal, so that other code in the assembly can name the very path that
    /// CreateEndlessModeMatch posts to.
    /// </summary>
    internal const string EndlessMatchPath = "/endless-mode/create-endless-mode-match";

    /// <summary>
    /// Days without a time. The capital MM stands for months; mm would put in minutes.
    /// </summary>
    const string RankingDay = "yyyy-MM-dd";

    /// <summary>
    /// Builds its query itself, with time_frame before the token, whereas Get puts the token first.
    /// </summary>
    public static void GetEndlessRank(string time_frame, Answered<GetRankEndlessResponse>? callback) =>
        APIService.SendBaseRequest(APIService.WithQuery("/v2/endless/get_rank", ("time_frame", time_frame), ("token", GetPlayerToken())),
            callback);

    public static void GetUserEndlessDetail(Answered<EndlessPlayerInfoResponse>? callback) => Get("/endless-mode/detail", callback);

    public static void CreateEndlessModePlayer(string data, Answered<CreateEndlessPlayerResponse>? callback) =>
        PostHashed("/endless-mode/create", data, callback);

    public static void CreateEndlessModeMatch(string data, Answered<BaseResponse>? callback) =>
        PostHashed(EndlessMatchPath, data, callback);

    /// <summary>
    /// The id goes into the path, and the token into the query that PostHashed builds.
    /// </summary>
    public static void EditTeamEndlessMode(int id, string data, Answered<BaseResponse>? callback) =>
        PostHashed($"/endless-mode/edit/{id}", data, callback);

    public static void EndlessGetCurrentRanking(Answered<GetEndlessCurrentRankData>? callback) =>
        Get("/endless-mode/current-ranking", callback);

    public static void EndlessGetMostRecentRanking(Answered<GetEndlessCurrentRankData>? callback) =>
        Get("/endless-mode/most-recent-ranking", callback);

    public static void EndlessGetCurrentSeasonInfo(Answered<EndlessSeasonInfoResponse>? callback) =>
        Get("/endless-mode/current-season", callback);

    /// <summary>
    /// Wraps the callback version and drops its error code, so a caller learns that the call failed
    /// but not why.
    /// </summary>
    public static async Task<(bool ok, EndlessSeasonInfoResponse? response)> EndlessGetCurrentSeasonInfoAsync()
    {
        var (ok, _, response) = await APIService.Awaited<EndlessSeasonInfoResponse>(EndlessGetCurrentSeasonInfo);
        return (ok, response);
    }

    /// <summary>
    /// The ranking travels as the query field "type".
    /// </summary>
    public static Task<(bool ok, int errorCode, ArenaListRankingResponse? response)> ArenaGetCurrentRanking(string ranking) =>
        GetAsync<ArenaListRankingResponse>("/pvp/current-ranking", ("type", ranking));

    public static Task<(bool ok, int errorCode, GetArenaSeasonResponse? response)> ArenaGetCurrentSeason() =>
        GetAsync<GetArenaSeasonResponse>("/pvp/current-season");

    public static Task<(bool ok, int errorCode, GetListCompetitorResponse? response)> ArenaGetListCompetitor() =>
        GetAsync<GetListCompetitorResponse>("/pvp/get-list-competitor");

    public static Task<(bool ok, int errorCode, GetListCompetitorResponse? response)> ArenaGetListRandomCompetitor() =>
        GetAsync<GetListCompetitorResponse>("/pvp/get-random");

    public static Task<(bool ok, int errorCode, CheckRankingResponse? response)> ArenaCheckLatestRanking() =>
        GetAsync<CheckRankingResponse>("/pvp/check-latest-ranking");

    public static Task<(bool ok, int errorCode, GetArenaRecordResponse? response)> ArenaGetHistoryRecord() =>
        GetAsync<GetArenaRecordResponse>("/pvp/match-history");

    /// <summary>
    /// PostHashed has no task of its own, so Awaited hands it a callback that completes one when
    /// the answer comes.
    /// </summary>
    public static Task<(bool ok, int errorCode, BaseResponse? response)> ArenaSavePVPMatch(string data) =>
        APIService.Awaited<BaseResponse>(done => PostHashed("/pvp/save-pvp-match", data, done));

    public static void GetMiniEventRank(string type, Answered<GetRankMiniEventResponse>? callback) =>
        Get("/ranking-event/ranking-mini-event", callback, ("type", type));

    public static void UpdatePlayerMiniEventPoint(string data, Answered<BaseResponse>? callback) =>
        Post("/ranking-event/update-ranking-mini-event", data, callback);

    /// <summary>
    /// Both ends are cut to their day and sent as they stand, without a change of time zone. Two
    /// times on one day thus give equal "from" and "to".
    /// </summary>
    public static void GetSeasonEventRank(string type, DateTime from, DateTime to, Answered<GetRankSeasonEventResponse>? callback) =>
        Get("/ranking-event/ranking-season-event", callback,
            ("type", type), ("from", from.ToString(RankingDay)), ("to", to.ToString(RankingDay)));

    public static void UpdatePlayerSeasonEventRank(string data, Answered<BaseResponse>? callback) =>
        Post("/ranking-event/update-ranking-season-event", data, callback);

    static Task<(bool, int, T?)> GetAsync<T>(string path, params (string, object)[] query) where T : BaseResponse =>
        APIService.Awaited<T>(done => Get(path, done, query));
}
