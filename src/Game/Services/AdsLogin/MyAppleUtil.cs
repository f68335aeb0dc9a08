using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Services;

/// <summary>The player whom this device knows by a name and a recovery code.</summary>
public sealed record AppleUserInfo(string m_AppleID = "", string m_AppleName = "");

/// <summary>The second way to prove an identity: a recovery code, together with the nonce whose digest the server was sent first.</summary>
public sealed class MyAppleUtil : SingletonObject<MyAppleUtil>
{
    const int NonceLength = 32;

    public static AppleUserInfo GetAppleUserInfo() =>
        new(GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_APPLE_ID), GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_APPLE_NAME));

    public static bool IsLoginApple() => GetAppleUserInfo().m_AppleID != "";

    public static void SaveAppleUserInfo(AppleUserInfo user)
    {
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_APPLE_ID, user.m_AppleID);
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_APPLE_NAME, user.m_AppleName);
    }

    /// <summary>The identity that the player has proven; null when he closed the form.</summary>
    public async Task<IdentityData?> DoLogin() => await PopupAccount.getInstance().ShowAsync(AccountForm.Recover);

    /// <summary>Each try has a nonce of its own.</summary>
    internal static async Task<SdkLoginResult> Prove(string name, string code)
    {
        string nonce = RawNonce.GenerateRandomString(NonceLength);
        string digest = RawNonce.GenerateSHA256NonceFromRawNonce(nonce);
        var (isHeard, errorCode, _) = await APIService.Awaited<BaseResponse>(answered => APIHelper.ChallengeIdentity(digest, answered));
        if (!isHeard) return new SdkLoginResult(null, errorCode);

        var answer = await LoginManager.DoLoginTask(answered => APIHelper.RecoverIdentity(name, code, nonce, answered));
        if (answer.firebaseUser is { } user) SaveAppleUserInfo(new AppleUserInfo(user.f_user_id, user.username));
        return answer;
    }
}
