using System.Text.Json.Nodes;
using Gildrun.Core;

namespace Gildrun.Net;

/// <summary>
/// A write that adds something, and whose tries brought no answer. The outbox goes on with it, under its old "request_id", so that a
/// server which knows such ids counts it once. Any other server may have counted it already, unless it never left.
/// </summary>
sealed class LateWrite
{
    const string EchoingServer = "echoing_server";

    public string path = "";
    public string body = "";
    public bool has_left;

    /// <summary>The clan, for a fight with its dragon whose number could not be asked for and is missing in the body.</summary>
    public int clan_id;

    /// <summary>Whether the server counts a write that comes again with its old id once.</summary>
    public static bool IsCountedOnce =>
        ServerLink.Current.Local is not null || GamePlayerPrefs.GetString(EchoingServer) == APIService.API_ENDPOINT;

    /// <summary>Remembers whether the server knows the ids of writes: it does when it sends one back.</summary>
    public static void Learn(BaseResponse? answer)
    {
        bool isEcho = answer?.request_id is { Length: > 0 };
        if (isEcho && !IsCountedOnce) GamePlayerPrefs.SetString(EchoingServer, APIService.API_ENDPOINT);
    }

    /// <summary>Whether it is done with: a server that answers at all has decided.</summary>
    public async Task<bool> Send(string token)
    {
        if (path.Length == 0 || (has_left && !IsCountedOnce)) return true;

        string whole = body;
        if (clan_id > 0)
        {
            var (_, unread, standing) = await APIService.Awaited<PlayerClanChallengeModeResponse>(
                done => APIHelper.GetCurrentPlayerClanChallengeMode(clan_id, done));
            if (unread == ErrorCode.NO_ANSWER) return false;
            if (standing?.data is not { id: > 0, slot_remain_phase3: var fights }) return true;

            var report = JsonNode.Parse(body)!.AsObject();
            report["slot_remain_phase3"] = fights + 1;
            whole = report.ToJsonString();
        }
        var (_, code, _) = await APIService.Awaited<BaseResponse>(done => APIService.V2_BaseUpdate(token, path, whole, done));
        return code != ErrorCode.NO_ANSWER || !IsCountedOnce;
    }
}
