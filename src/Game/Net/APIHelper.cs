using Gildrun.Core;

namespace Gildrun.Net;

/// <summary>The calls to the server. What only passes on to the rules is an established name: screens ask OfflineLogic.</summary>
public static partial class APIHelper
{
    const string FirstConfigSet = "main";

    static string s_Token = "";

    /// <summary>The set of configuration tables that this client plays with.</summary>
    public static string CONFIG_SET_NAME { get; set; } = FirstConfigSet;

    /// <summary>The player's token; empty until the server has registered the player.</summary>
    public static string GetPlayerToken()
    {
        if (s_Token.Length == 0) s_Token = Preferences.GetString(GamePlayerPrefs.PREF_GAME_PLAYER_TOKEN);
        return s_Token;
    }

    /// <summary>
    /// Stores the token at once. What stands before its first bar becomes the player id, which decides whose save is read.
    /// </summary>
    public static void SetPlayerToken(string token)
    {
        s_Token = token;
        Preferences.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_TOKEN, token);
        Preferences.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, PlayerIdOf(token));
        Preferences.Flush();
        SpareToken.Keep(token);
    }

    public static void ClearPlayerToken()
    {
        s_Token = "";
        SpareToken.Discard();
        Preferences.Delete(GamePlayerPrefs.PREF_GAME_PLAYER_TOKEN);
        Preferences.Flush();
    }

    /// <summary>Whether a token has been loaded or set in this run.</summary>
    public static bool IsLoggedIn() => s_Token.Length > 0;

    internal static string PlayerIdOf(string token) => token.Split('|')[0];

    /// <summary>Hands an answer of the rules to a callback, in the shape in which the server's answers come.</summary>
    internal static void Tell<T>(T response, Answered<T>? callback) where T : BaseResponse =>
        callback?.Invoke(response.success > 0, response.error_code, response);

    /// <summary>Runs a rule within the call, and gives its answer or its failure as a finished task.</summary>
    internal static Task<T> AtOnce<T>(Func<T> rule)
    {
        try { return Task.FromResult(rule()); }
        catch (Exception failure) { return Task.FromException<T>(failure); }
    }

    static string WithToken(string path, params (string, object)[] query) =>
        APIService.WithQuery(path, [("token", GetPlayerToken()), .. query]);

    static void Get<T>(string path, Answered<T>? callback, params (string, object)[] query) where T : BaseResponse =>
        APIService.SendBaseRequest(WithToken(path, query), callback);

    static Task<(bool, int, T?)> GetAsync<T>(string path, params (string, object)[] query) where T : BaseResponse =>
        APIService.Awaited<T>(done => Get(path, done, query));

    static void Post<T>(string path, string body, Answered<T>? callback) where T : BaseResponse =>
        APIService.SendBasePost(WithToken(path), body, callback);

    static void PostHashed<T>(string path, string body, Answered<T>? callback, params (string, object)[] query) where T : BaseResponse =>
        APIService.V2_BaseUpdate(GetPlayerToken(), path, body, callback, query);

    [OnReset]
    static void Reset()
    {
        s_Token = "";
        CONFIG_SET_NAME = FirstConfigSet;
    }
}
