using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Rules;

// The gift on coming back.
public static partial class OfflineLogic
{
    /// <summary>Pays once for each return.</summary>
    public static BaseRewardResponse ClaimComebackGift(OfferData gift) => Operation(gameData =>
    {
        if (!ComebackUtils.IsGiftDue) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        ComebackUtils.IsGiftDue = false;
        return Granted(gift, gameData, "comeback_gift");
    });
}
