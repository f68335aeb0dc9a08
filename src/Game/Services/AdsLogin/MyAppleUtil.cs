using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Services;

/// <summary>The second way to prove an identity: a recovery code, together with the nonce whose digest the server was sent first.</summary>
public sealed class MyAppleUtil : SingletonObject<MyAppleUtil>
{
    const int NonceLength = 32;

    /// <summary>The identity that the player has proven; null when he closed the form.</summary>
    public async Task<IdentityData?> DoLogin() => await PopupAccount.getInstance().ShowAsync(AccountForm.Recover);

    /// <summary>Each try has a nonce of its own.</summary>
    internal static async Task<(int ErrorCode, IdentityData? Identity)> Prove(string name, string code)
    {
        string nonce = RawNonce.GenerateRandomString(NonceLength);
        string digest = RawNonce.GenerateSHA256NonceFromRawNonce(nonce);
        var (isHeard, errorCode, _) = await APIService.Awaited<BaseResponse>(answered => APIHelper.ChallengeIdentity(digest, answered));
        if (!isHeard) return (errorCode, null);

        var (ok, refusal, answer) = await APIService.Awaited<IdentityResponse>(answered => APIHelper.RecoverIdentity(name, code, nonce, answered));
        return (ok ? ErrorCode.NONE : refusal, answer?.data);
    }
}
