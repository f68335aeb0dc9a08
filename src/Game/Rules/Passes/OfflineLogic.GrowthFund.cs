using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The growth fund.
public static partial class OfflineLogic
{
    public const string GF_IAP_1 = "growth_fund_iap_1", GF_IAP_2 = "growth_fund_iap_2";

    const string GrowthFund = "growth_fund";

    /// <summary>Pays a track of a rung, once. The screen has made sure that it is reached and owned.</summary>
    public static BaseRewardResponse ClaimGFReward(DBGrowthFund dbGrowth, GrowthFundType type) =>
        GrowthFundUtils.IsClaim(dbGrowth, type)
            ? Refuse<BaseRewardResponse>(ErrorCode.NONE)
            : Grant(FundBundle(dbGrowth, type), GrowthFund, markClaimed: _ => GrowthFundUtils.SetClaim(dbGrowth, type));

    /// <summary>Pays it once more, after an ad.</summary>
    public static BaseRewardResponse ReClaimGFReward(DBGrowthFund dbGrowth, GrowthFundType type) =>
        GrowthFundUtils.IsReClaim(dbGrowth, type)
            ? Refuse<BaseRewardResponse>(ErrorCode.NONE)
            : Grant(FundBundle(dbGrowth, type), "reclaim_growth_fund", markClaimed: _ => GrowthFundUtils.SetReClaim(dbGrowth, type));

    /// <summary>Records the purchase, and opens the fund that its product names.</summary>
    public static BaseRewardResponse PurchaseGFFund(PurchaseItemData? data) => Operation(gameData =>
    {
        if (data is null) return Refuse<BaseRewardResponse>(ErrorCode.PURCHASE_FAIL);

        var type = Array.Find(GrowthFundUtils.Tracks, track => GrowthFundUtils.GetGrowthFundIapId(track) == data.iap_id);
        GrowthFundUtils.SetPurchaseGF(type, isPurchased: true, gameData);
        GameTracking.TrackPurchase(gameData, 1, GrowthFund, data, GrowthFundUtils.GetPrice(type));
        QLGameLog.LogPurchaseEvent(QLGameLogCode.growth_fund_purchase_success, data);
        KeepReceipt(data.iap_id, GrowthFund, data.iap_id);
        return Done<BaseRewardResponse>();
    });

    static OfferData FundBundle(DBGrowthFund row, GrowthFundType type) =>
        ItemRewardDataConfig.ConvertListRewardConfigToOfferData(GrowthFundUtils.GetRewards(row, type));
}
