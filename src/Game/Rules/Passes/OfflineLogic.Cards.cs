using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The monthly cards, and the gift for a first purchase.
public static partial class OfflineLogic
{
    public const string FirstPurchaseBox = "FirstPurchaseReward";

    /// <summary>Starts a card that does not run, and pays what it gives at once.</summary>
    public static BaseRewardResponse PurchaseMonthlyCard(PurchaseItemData? purchase, string name) => Operation(gameData =>
    {
        if (purchase is null) return Refuse<BaseRewardResponse>(ErrorCode.PURCHASE_FAIL);
        if (MonthlyCardUtils.IsRunning(name)) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_SOLD_OUT);

        MonthlyCardUtils.UnlockCustomCard(name);
        GameTracking.TrackPurchase(gameData, 1, name, purchase, (float)purchase.price);
        KeepReceipt(name, "monthly_card", purchase.iap_id);
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(MonthlyCardUtils.GetPurchasedReward(name));
        return Granted(bundle, gameData, $"claim_purchased_{name}");
    });

    public static BaseRewardResponse ClaimMonthlyCard(string name) => Operation(gameData =>
        MonthlyCardUtils.GetMonthlyCardByName(name) is { } card && MonthlyCardUtils.CanClaimDailyReward(card)
            ? PayCardDay(gameData, name, "claim", card.SetClaimTime())
            : Refuse<BaseRewardResponse>(ErrorCode.NONE));

    /// <summary>The day's second helping; the caller has shown the ad.</summary>
    public static BaseRewardResponse ReClaimMonthlyCard(string name) => Operation(gameData =>
        MonthlyCardUtils.GetMonthlyCardByName(name) is { } card && MonthlyCardUtils.CanReClaimDailyReward(name)
            ? PayCardDay(gameData, name, "reclaim", card.SetReClaimTime())
            : Refuse<BaseRewardResponse>(ErrorCode.NONE));

    public static BaseRewardResponse ClaimFirstPurchaseReward() => Operation(gameData =>
    {
        if (!DBHelper.CheckCanClaimFirstPurchaseReward()) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        gameData.data.claim_first_purchase_reward++;
        return Granted(GachaManager.OpenGachaBox(FirstPurchaseBox), gameData, FirstPurchaseBox);
    });

    static BaseRewardResponse PayCardDay(DBGameData gameData, string name, string verb, int day)
    {
        string location = $"{verb}_daily_{name}";
        var details = Details(($"day_{verb}", day));
        QLGameLog.LogEvent(location, details);
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(MonthlyCardUtils.GetDailyReward(name));
        return Granted(bundle, gameData, location, details);
    }
}
