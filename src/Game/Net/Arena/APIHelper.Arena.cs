/*
 * Sends the arena's requests to the server and hands back their typed answers. The reads go
 * through GetAsync and give a tuple of success, error code and a response that may be null. Saving
 * a match is the one write here: it goes through PostHashed, in a callback form and in a task form
 * built upon it.
 */
namespace Gildrun.Net;

// The arena's seasons, rivals and matches. Each "data" is a JSON text that the calling screen has made.
public static partial class APIHelper
{
    public const string ArenaMatchPath = "/pvp/save-pvp-match";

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
    /// Awaited supplies the done callback for the overload below, so both forms send the match by
    /// the same path.
    /// </summary>
    public static Task<(bool ok, int errorCode, BaseResponse? response)> ArenaSavePVPMatch(string data) =>
        APIService.Awaited<BaseResponse>(done => ArenaSavePVPMatch(data, done));

    /// <summary>
    /// The callback may be null, for a caller that needs no outcome.
    /// </summary>
    public static void ArenaSavePVPMatch(string data, Answered<BaseResponse>? callback) => PostHashed(ArenaMatchPath, data, callback);
}
