using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// The login calendar and the week's gift.
public static partial class APIHelper
{
    public static Task<ClaimDailyRewardResponse> ClaimDailyReward(int day) => AtOnce(() => OfflineLogic.ClaimDailyReward(day));

    public static Task<ClaimDailyRewardChestResponse> ClaimDailyRewardChest(int day) =>
        AtOnce(() => OfflineLogic.ClaimDailyRewardChest(day));

    public static Task<ClaimDailyGiftResponse> ClaimDailyGift(DBDailyGift gift, bool x2) =>
        AtOnce(() => OfflineLogic.ClaimDailyGift(gift, x2));
}
