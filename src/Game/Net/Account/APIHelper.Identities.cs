using Gildrun.Services;

namespace Gildrun.Net;

/// <summary>An identity that the server has proven, ready for a sign-in. It holds a credential, so it is never logged.</summary>
public sealed class IdentityData
{
    public string ftoken = "";
    public string f_user_id = "";
    public string username = "";
    public string avatar_url = "";

    /// <summary>Only of a new identity, and never again.</summary>
    public string recovery_code = "";

    public LoginData ToLoginData(LoginProvider provider) => new()
    {
        ftoken = ftoken,
        f_user_id = f_user_id,
        username = username,
        avatar_url = avatar_url,
        login_provider = (int)provider,
    };
}

/// <summary>The answer to making or proving an identity.</summary>
public sealed class IdentityResponse : DataResponse<IdentityData>;

// Names with a password. A server that keeps none answers 404, which counts as no answer.
public static partial class APIHelper
{
    /// <param name="avatar">The name of a picture of the game's own.</param>
    public static void CreateIdentity(string name, string password, string avatar, Answered<IdentityResponse>? callback) =>
        Post("/identity/create", Json.Write(new { name, password, avatar }), callback);

    public static void EnterIdentity(string name, string password, Answered<IdentityResponse>? callback) =>
        Post("/identity/enter", Json.Write(new { name, password }), callback);

    /// <param name="digest">Of the nonce that <see cref="RecoverIdentity"/> will show.</param>
    public static void ChallengeIdentity(string digest, Answered<BaseResponse>? callback) =>
        Post("/identity/challenge", Json.Write(new { nonce = digest }), callback);

    public static void RecoverIdentity(string name, string code, string nonce, Answered<IdentityResponse>? callback) =>
        Post("/identity/recover", Json.Write(new { name, code, nonce }), callback);

    /// <summary>Gives an identity that was proven by its recovery code a new password, before it is signed in with.</summary>
    public static void RenewPassword(string ftoken, string password, Answered<BaseResponse>? callback) =>
        Post("/identity/renew", Json.Write(new { ftoken, password }), callback);

    /// <summary>The progress that an identity opens, without signing in to it.</summary>
    public static void FetchIdentityProgress(string ftoken, Answered<LoadAllGearsResponse>? callback) =>
        Post("/identity/progress", Json.Write(new { ftoken }), callback);

    /// <summary>Takes this device's proof back.</summary>
    public static void LeaveIdentity(string ftoken, Answered<BaseResponse>? callback) =>
        Post("/identity/leave", Json.Write(new { ftoken }), callback);
}
