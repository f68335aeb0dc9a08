/*
 * Builds the requests of endless mode and hands each answer to the caller's callback. Reads go
 * through Get and writes through PostHashed, except the rank by time frame, which calls APIService
 * directly. Only the season request also has an awaitable form, which wraps the callback one.
 */
namespace Gildrun.Net;

// The endless mode's teams, matches and ranks. Each "data" is a JSON text that the calling screen has made.
public static partial class APIHelper
{
    /// <summary>
    /// Internal, so code elsewhere in the assembly can name the same path that
    /// CreateEndlessModeMatch posts to.
    /// </summary>
    internal const string EndlessMatchPath = "/endless-mode/create-endless-mode-match";

    /// <summary>
    /// The player's token travels here as a query field beside the time frame.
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
    /// The id goes into the path, not into the data: 7 posts to "/endless-mode/edit/7".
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
    /// Check the response for null as well as ok, and then its data, which is nullable too.
    /// </summary>
    public static async Task<(bool ok, EndlessSeasonInfoResponse? response)> EndlessGetCurrentSeasonInfoAsync()
    {
        var (ok, _, response) = await APIService.Awaited<EndlessSeasonInfoResponse>(EndlessGetCurrentSeasonInfo);
        return (ok, response);
    }
}
