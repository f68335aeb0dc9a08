using Gildrun.Rules;

namespace Gildrun.Net;

// Gift codes and a new name.
public static partial class APIHelper
{
    public static void RedeemGiftCode(string code, Answered<RedeemGiftCodeResponse>? callback) =>
        OfflineLogic.RedeemGiftCode(code, callback);

    /// <summary>Needs the server, so a player whom it does not know yet hears that there was no answer.</summary>
    public static void ChangeName(string name, Answered<ChangeNameResponse>? callback)
    {
        if (GetPlayerToken() is { Length: > 0 } token) OfflineLogic.CheckName(token, name, callback);
        else Tell(new ChangeNameResponse { error_code = ErrorCode.NO_ANSWER }, callback);
    }
}
