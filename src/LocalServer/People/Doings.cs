using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.People;

/// <summary>What the town does to a real player (attacks, gifts, requests) is worked out when he asks, and not before.</summary>
static class Doings
{
    const string Kind = "doings";

    static readonly TimeSpan s_Longest = TimeSpan.FromDays(3);

    /// <summary>
    /// The time for which something is still to be worked out: since the player last asked, three days at most, and nothing at his first
    /// request. Store what happened under a key of its moment, for a clock that was set back brings the same moments again.
    /// </summary>
    public static (DateTime From, DateTime To) Due(Shelf records, string what, DateTime now)
    {
        var last = (DateTime?)records.Get(Kind, what)?["until"] ?? now;
        records.Put(Kind, what, new JsonObject { ["until"] = now });
        return (last > now ? now : last < now - s_Longest ? now - s_Longest : last, now);
    }
}
