/*
 * Reads event leaderboards with Get, whose filters travel as name and value pairs, and reports the
 * player's points with Post, which sends the caller's JSON text as it stands.
 */
namespace Gildrun.Net;

// The events' rankings. Each "data" is a JSON text that the calling screen has made.
public static partial class APIHelper
{
    const string RankingDay = "yyyy-MM-dd";

    public static void GetMiniEventRank(string type, Answered<GetRankMiniEventResponse>? callback) =>
        Get("/ranking-event/ranking-mini-event", callback, ("type", type));

    public static void UpdatePlayerMiniEventPoint(string data, Answered<BaseResponse>? callback) =>
        Post("/ranking-event/update-ranking-mini-event", data, callback);

    /// <summary>
    /// Both ends are sent as bare days, so a time of day in from or to is lost, and no time zone is
    /// converted.
    /// </summary>
    public static void GetSeasonEventRank(string type, DateTime from, DateTime to, Answered<GetRankSeasonEventResponse>? callback) =>
        Get("/ranking-event/ranking-season-event", callback,
            ("type", type), ("from", from.ToString(RankingDay)), ("to", to.ToString(RankingDay)));

    public static void UpdatePlayerSeasonEventRank(string data, Answered<BaseResponse>? callback) =>
        Post("/ranking-event/update-ranking-season-event", data, callback);
}
