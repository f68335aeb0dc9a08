using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// Rewards that only have to be paid.
public static partial class APIHelper
{
    public static void WatchAdReward(string location, OfferData? offer, Answered<WatchAdRewardResponse>? callback) =>
        Tell(OfflineLogic.WatchAdReward(location, offer), callback);

    public static Task<BaseRewardResponse> ReceiveAchievement(DBAchievement achievement, int? multiplier = null) =>
        AtOnce(() => OfflineLogic.ReceiveAchievement(achievement, multiplier));

    /// <summary>Grants a mail's gift on the device; the mailbox then tells the server with <c>ClaimMail</c>.</summary>
    public static V2_MailReceiveRewardResponse ReceiveMailReward(DBMail mail) => OfflineLogic.ReceiveMailReward(mail);
}
