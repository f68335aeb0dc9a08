using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>The ranking of one of the small games.</summary>
sealed class MiniEventRanking(MiniEventType type) : EventRanking
{
    static readonly Dictionary<MiniEventType, MiniEventRanking> s_All = [];

    protected override bool IsRunning => true;

    public static MiniEventRanking Of(MiniEventType type)
    {
        if (!s_All.TryGetValue(type, out var ranking)) s_All[type] = ranking = new MiniEventRanking(type);
        return ranking;
    }

    /// <summary>What the server calls a game's ranking.</summary>
    public static string NameOf(MiniEventType type) => $"{type}".ToLowerInvariant();

    // The digging board counts by itself all that was ever dug.
    protected override void FindTotal(int points, Action<long?> found)
    {
        if (type == MiniEventType.Graveyard) found(DBHelper.State.graveyard_total_mined);
        else
        {
            APIHelper.GetMiniEventRank(NameOf(type), (ok, _, response) =>
                found(ok && response is not null ? (long)points + (response.data?.rank_user is [var own, ..] ? own.total : 0) : null));
        }
    }

    protected override void Send(int total, Action<bool> sent) => APIHelper.UpdatePlayerMiniEventPoint(
        Json.Write(new Dictionary<string, object?> { ["type"] = NameOf(type), ["total"] = total }), (ok, _, _) =>
        {
            if (!ok) SimpleLog.Log("Mini Event Rank: unable to update player point");
            sent(ok);
        });

    [OnReset]
    static void Reset() => s_All.Clear();
}
