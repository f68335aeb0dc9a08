using Gildrun.Net;
using Gildrun.UI;
using EventData = System.Collections.Generic.Dictionary<string, string>;

namespace Gildrun.Data;

// Clan tokens are kept by the server: these ask it for the change, and leave the game data alone.
public static partial class DBHelper
{
    const string ClanToken = "clan_token";

    public static void IncreaseClanToken(int value_change, string location, EventData? customData = null, int retry = 0) =>
        ChangeClanToken(Increase, value_change, location, customData, retry, (ok, _, response) =>
        {
            if (ok && response?.data is { } balance) UIHeader.instance?.UpdateClanTokenText(balance.clan_token);
        }).Forget();

    /// <summary>Answers the record after it; null when the server did not agree, of which the player has been told.</summary>
    /// <param name="callback">Hears of every answer, also of a failure after which the player is offered another try.</param>
    /// <param name="requestId">Of a purchase that may have to be made again, and is then counted once.</param>
    public static Task<PlayerClanResponse?> DecreaseClanToken(
        int value_change, string location, EventData? customData = null, Answered<PlayerClanResponse>? callback = null, int retry = 0,
        string? requestId = null) =>
        ChangeClanToken(Decrease, value_change, location, customData, retry, callback, requestId);

    static Task<PlayerClanResponse?> ChangeClanToken(
        string way, int amount, string location, EventData? customData, int retry, Answered<PlayerClanResponse>? callback,
        string? requestId = null)
    {
        long change = way == Increase ? amount : -(long)amount;
        string body = Json.Write(new { type = ClanToken, clan_token = change, request_id = requestId ?? PlayerRow.NewUid() });

        // What was won is the player's, also when the game ends now. What he wanted to spend bought nothing, and must not be taken later.
        bool isQueued = way == Increase && LateWrite.IsCountedOnce;
        if (isQueued) TaskCreator.AddLateWrite(new LateWrite { path = APIHelper.ClanTokenPath, body = body, has_left = true });
        var call = new ServerCall
        {
            Retry = Retry.Ask,
            Retried = retry,
            Errors = ErrorTexts.Clan,
            OutboxPath = way == Increase && !isQueued ? APIHelper.ClanTokenPath : "",
        };
        return call.Write<PlayerClanResponse>(body, Request);

        void Request(string stamped, Answered<PlayerClanResponse> answered) => APIHelper.UpdatePlayerClanTokenData(stamped, (ok, code, response) =>
        {
            if (ok && response?.data is { clan_token: var after })
                Report(new AssetChange(ClanToken, way, amount, after - change, after), location, customData);
            answered(ok, code, response);
            callback?.Invoke(ok, code, response);
        });
    }
}
