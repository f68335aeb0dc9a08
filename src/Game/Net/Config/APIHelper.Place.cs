namespace Gildrun.Net;

// When and where the player is.
public static partial class APIHelper
{
    public static void RequestDate(Answered<RequestServerTimeResponse>? callback) => APIService.SendBaseRequest("/v2/info", callback);

    /// <summary>Calls back with the country's code, which is empty after any failure.</summary>
    public static void RequestCountry(Action<string> callback) => AskCountry(callback).Forget();

    static async Task AskCountry(Action<string> callback)
    {
        var reply = await Http.Send(new HttpRequest(ServerLink.Current.CountryAddress));
        callback((reply is { Status: 200 or 304 } ? Json.Read<Whereabouts>(reply.ReadText())?.countryCode : null) ?? "");
    }

    sealed record Whereabouts(string? countryCode);
}
