using System.Net;

namespace Gildrun.LocalServer;

/// <summary>Serves a write that carries a "request_id" once: the same id again gets the first answer and changes nothing.</summary>
static class Repeats
{
    const string Id = "request_id", Kind = "answered_request";

    /// <summary>For each player: of some weeks, for a purchase without an answer is asked about when its shop next opens.</summary>
    const int MostKept = 1000;

    public static Reply ServeOnce(Route route, Call call)
    {
        bool mayHaveId = call.Request.Body.Contains($"\"{Id}\"", StringComparison.Ordinal);
        if (!mayHaveId || call.Body.Text(Id) is not { Length: > 0 } id) return route.Handle(call);

        string key = $"{route.Path} {id}";
        if (call.Records.Get(Kind, key) is { } first) return new Reply((int)HttpStatusCode.OK, first.ToJsonString());

        var reply = route.Handle(call);
        if (reply.Status != (int)HttpStatusCode.OK || JsonNode.Parse(reply.Body) is not JsonObject answer) return reply;

        answer[Id] = id;
        call.Records.Put(Kind, key, answer);
        call.Records.KeepNewest(Kind, MostKept);
        return reply with { Body = answer.ToJsonString() };
    }
}
