using Gildrun.Core;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Tells the server who invited the player. The code is noted before that, so that a lost answer costs no rubies.</summary>
static class ReferralCodes
{
    /// <returns>What it is worth; null when the player has been told of a failure.</returns>
    public static async Task<BaseResponse?> Redeem(string code)
    {
        OfflineLogic.NoteReferralCode(code);
        var call = new ServerCall
        {
            Retry = Retry.Ask,
            Refused = answer =>
            {
                OfflineLogic.NoteReferralCode("");
                PopupMessage.Show(answer?.error_code is ErrorCode.FRIEND_ONESELF or ErrorCode.FRIEND_OWN_GUEST
                    ? ErrorMgr.getErrorCodeString(answer.error_code)
                    : Texts.Of("InviteFriend/referral_code_not_valid"));
                return true;
            },
        };
        bool isEntered = await call.Send<BaseResponse>(answered => APIService.V2_EnterReferralCode(code, answered)) is not null;
        return isEntered ? OfflineLogic.EnterReferralCode(code) : null;
    }

    /// <summary>Asks again for what never got an answer; the server accepts the code that it has noted.</summary>
    public static async Task Settle()
    {
        string code = OfflineLogic.NotedReferralCode;
        if (code == "") return;

        var (ok, errorCode, _) = await APIService.Awaited<BaseResponse>(answered => APIService.V2_EnterReferralCode(code, answered));
        if (ok) await Claiming.Show(OfflineLogic.EnterReferralCode(code));
        else if (errorCode >= 0) OfflineLogic.NoteReferralCode("");
    }
}
