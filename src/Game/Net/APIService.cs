using System.Globalization;
using System.Net;
using Gildrun.Core;
using Gildrun.Services;

namespace Gildrun.Net;

/// <summary>The transport: builds the game server's requests, reads its envelope, and calls back once, on the main thread.</summary>
public static partial class APIService
{
    const int LoggedParts = 10;

    /// <summary>What a slow line carries in a second.</summary>
    const int SlowLine = 20_000;

    // Short, since a screen is held for as long when an answer is lost. Nobody watches the tables come, and there is much of them.
    public static int REQUEST_TIME_OUT => Math.Max(1, MyFirebase.GetRemoteConfigInt(MyFirebase.REQUEST_TIME_OUT, 5));
    public static int UPDATE_TIME_OUT => Math.Max(1, MyFirebase.GetRemoteConfigInt(MyFirebase.UPDATE_TIME_OUT, 20));

    public static string API_ENDPOINT => ServerLink.Current.Address;
    public static string ASSETS_ENDPOINT => ServerLink.Current.AssetsAddress;

    /// <summary>A path with its query, whose fields stand in the given order.</summary>
    public static string WithQuery(string path, params IEnumerable<(string Name, object Value)> fields) =>
        $"{path}?{string.Join('&', fields.Select(field => $"{Escape(field.Name)}={Escape(field.Value)}"))}";

    /// <summary>A GET. Without a token of its own, a request carries the stored one.</summary>
    public static void SendBaseRequest<T>(string path, Answered<T>? callback, string? token = null, int? timeout = null)
        where T : BaseResponse =>
        Send(new HttpRequest(API_ENDPOINT + path) { Headers = Headers(token), TimeOut = timeout ?? REQUEST_TIME_OUT }, callback).Forget();

    /// <summary>A POST of a JSON text.</summary>
    public static void SendBasePost<T>(string path, string body, Answered<T>? callback, string? token = null) where T : BaseResponse =>
        Post(path, body, Headers(token), callback);

    /// <summary>A POST with the digest of its body, by which the server tells that the body came whole.</summary>
    public static void V2_BaseUpdate<T>(string token, string path, string body, Answered<T>? callback, params (string, object)[] query)
        where T : BaseResponse =>
        Post(WithQuery(path, [("token", token), .. query]), body, [("hash", MyUtils.Md5Sum(body)), .. Headers(token)], callback);

    /// <summary>Makes any request that calls back awaitable.</summary>
    public static Task<(bool ok, int errorCode, T? response)> Awaited<T>(Action<Answered<T>> send) where T : BaseResponse
    {
        var answer = new Answer<(bool, int, T?)>();
        send((ok, errorCode, response) => answer.Give((ok, errorCode, response)));
        return answer.Task;
    }

    static string Escape(object value) => WebUtility.UrlEncode(Convert.ToString(value, CultureInfo.InvariantCulture)) ?? "";

    static (string, string)[] Headers(string? token) =>
    [
        ("token", token ?? APIHelper.GetPlayerToken()),
        ("_ql_platform", MyUtils.GetCurrentRuntimePlatform()),
        ("_ql_version", $"{Constants.CONFIG_VERSION}"),
    ];

    static void Post<T>(string path, string body, (string, string)[] headers, Answered<T>? callback) where T : BaseResponse
    {
        var request = new HttpRequest(API_ENDPOINT + path, body)
        {
            Headers = [("Content-Type", "application/json; charset=utf-8"), .. headers],
            TimeOut = REQUEST_TIME_OUT + body.Length / SlowLine,
        };
        Send(request, callback).Forget();
    }

    /// <summary>On a path whose codes have meanings of their own, the status tells that the token is no good, and the body why.</summary>
    static void LearnOfOtherDevice(HttpResponse? reply)
    {
        if (reply is { Status: (int)HttpStatusCode.Unauthorized })
            UpdateTaskMgr.getInstance().LearnFrom(Json.Read<BaseResponse>(reply.ReadText())?.error_code);
    }

    static async Task Send<T>(HttpRequest request, Answered<T>? callback) where T : BaseResponse
    {
        var reply = await Http.Send(request);
        var response = reply is { IsDelivered: true } ? await Workers.Run(() => Read<T>(reply)) : null;

        bool ok = response is { success: 1 };
        int errorCode = ok ? ErrorCode.NONE : response?.error_code ?? ErrorCode.NO_ANSWER;
        SimpleLog.Log("API", request, "status", reply?.Status, "ok", ok, "error_code", errorCode);
        LateWrite.Learn(response);
        LearnOfOtherDevice(reply);
        callback?.Invoke(ok, errorCode, response);
    }

    static T? Read<T>(HttpResponse reply) where T : BaseResponse
    {
        // What the reader says of a member may quote it, and answers hold tokens: so only its place is logged.
        List<string> skipped = [];
        var response = Json.Read(typeof(T), reply.ReadText(), skipped: _ => { }, skippedPath: skipped.Add) as T;
        if (skipped.Count > 0) Log.Warning($"Parts of a {typeof(T).Name} could not be read: {string.Join(", ", skipped.Take(LoggedParts))}");
        if (response is { success: 1 } && skipped.Exists(response.IsVital))
        {
            response.success = 0;
            response.error_code = ErrorCode.ANSWER_REFUSED;
        }
        return response;
    }
}
